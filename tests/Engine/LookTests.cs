/*
 * Guards how windows look, in two ways: by reading all look.xml files for pale words and for looks
 * written twice, and by drawing panels and comparing them pixel by pixel. The contrast is worked
 * out by the three methods at the end, from the colour's parts to its brightness and then to the
 * ratio of two.
 */
using System.Xml.Linq;
using SkiaSharp;

namespace Hemline.Tests;

public class LookTests
{
    /// <summary>
    /// The lowest ratio that WCAG allows for normal text at level AA.
    /// </summary>
    const double Least = 4.5;

    /// What can't be used now, or isn't written yet, may be pale.
    static readonly string[] pale = ["disabled", "empty"];

    /// Every look that names an ink, on its outline, on its own ground, or on the palest and the darkest that panels have.
    [Fact]
    public void All_words_can_be_read()
    {
        Look.Load(GameStart.Sources);
        // The look itself counts as a state, and a state without its own ink, outline or fill
        // takes the look's. An outline replaces the ground, and only its first word is a colour. A
        // fill of two colours is checked twice, once against each.
        var faults =
            from file in Directory.EnumerateFiles(GameStart.Sources, "look.xml", SearchOption.AllDirectories)
            from look in XElement.Load(file).Elements()
            where look.Name.LocalName is "text" or "button" or "toggle" or "input"
            from state in look.Elements().Where(state => !pale.Contains(state.Name.LocalName)).Prepend(look)
            let ink = (state.Attribute("ink") ?? look.Attribute("ink"))?.Value
            where ink != null
            let outline = (state.Attribute("outline") ?? look.Attribute("outline"))?.Value.Split(' ')[0]
            let fill = outline ?? (state.Attribute("fill") ?? look.Attribute("fill"))?.Value ?? "porcelain linen"
            from ground in fill.Split(' ')
            let contrast = Contrast(Look.Colour(ink), Look.Colour(ground))
            where contrast < Least
            select $"<{look.Name} look=\"{look.Attribute("look")?.Value}\"> {state.Name}: {ink} on {ground} has {contrast:F1}";

        Assert.Empty(faults);
    }

    /// The later file would win, and the window of the other would change with it.
    [Fact]
    public void No_look_is_written_twice()
    {
        // Tag and look name together make the key, over all files. Two buttons without a look
        // share the empty name and count as twice.
        var twice =
            from file in Directory.EnumerateFiles(GameStart.Sources, "look.xml", SearchOption.AllDirectories)
            from look in XElement.Load(file).Elements()
            where look.Name.LocalName is not ("colours" or "type")
            group file by $"<{look.Name} look=\"{look.Attribute("look")?.Value}\">" into same
            where same.Count() > 1
            select $"{same.Key}: {string.Join(", ", same)}";

        Assert.Empty(twice);
    }

    /// Most of its columns aren't kept, and whoever looks at it doesn't see that.
    [Fact]
    public void A_wide_panel_ends_like_a_narrow_one()
    {
        // The compared columns include the 50 around the panel, so 80 of them reach 30 into it.
        // Unseen is the difference in green, of 255, that is let pass.
        const int Narrow = 300, Wide = 1000, Height = 200, End = 80, Unseen = 12;
        var skin = new Skin { Fill = new(SKColors.White, SKColors.Plum), Line = new(SKColors.Teal, 3), Radius = 40, Shadow = 2 };
        using var narrow = Panel(Narrow);
        using var wide = Panel(Wide);

        // Proves that the shortcut is taken at all: the kept image has to be narrower than 500 for
        // a panel of 1000.
        Assert.True(Surfaces.Get(skin, new(Wide, Height)).Image.Width < Wide / 2);
        for (var x = 0; x < End; x++)
        {
            AssertLooksLike(x, x);
            AssertLooksLike(narrow.Width - 1 - x, wide.Width - 1 - x);
            // Between its ends a panel looks the same in each column, so one from the narrow
            // middle stands for 80 of the wide one.
            AssertLooksLike(narrow.Width / 2, wide.Width / 3 + x);
        }

        // At round corners, edges are smoothed a little differently each time.
        void AssertLooksLike(int column, int ofWide)
        {
            for (var y = 0; y < wide.Height; y++) Assert.InRange(wide.GetPixel(ofWide, y).Green - narrow.GetPixel(column, y).Green, -Unseen, Unseen);
        }

        SKBitmap Panel(int width)
        {
            const int Around = 50;
            var panel = new Box { Width = width, Height = Height, Skin = skin, IsLayoutRoot = true };
            // Leaves room on each side, so that the shadow is compared too.
            panel.Arrange(SKRect.Create(Around, Around, width, Height));
            var drawn = new SKBitmap(width + 2 * Around, Height + 2 * Around);
            using var canvas = new SKCanvas(drawn);
            canvas.Clear(SKColors.White);
            Painter.Draw(canvas, panel, 0, 0);
            return drawn;
        }
    }

    static double Contrast(SKColor one, SKColor other)
    {
        var (a, b) = (Brightness(one), Brightness(other));
        // The brighter goes on top, so the order of the two doesn't matter. Black and white give
        // 1.05 / 0.05 = 21, equal colours 1.
        return (Math.Max(a, b) + 0.05) / (Math.Min(a, b) + 0.05);
    }

    /// <summary>
    /// The weights add up to 1, so white has brightness 1 and black 0.
    /// </summary>
    static double Brightness(SKColor colour) => 0.2126 * Linear(colour.Red) + 0.7152 * Linear(colour.Green) + 0.0722 * Linear(colour.Blue);

    /// <summary>
    /// Undoes the sRGB curve, which is straight near black and a power above. A part of 128 is a
    /// share of 0.502 and gives about 0.216, not half.
    /// </summary>
    static double Linear(byte part)
    {
        var share = part / 255.0;
        return share <= 0.04045 ? share / 12.92 : Math.Pow((share + 0.055) / 1.055, 2.4);
    }
}
