using SkiaSharp;

namespace Hemline;

/// A piece by itself, as sharp as on whoever wears it. Jewellery is tiny there and gloves lie far apart, so they show their icon, as does all that nobody wears.
public sealed class Garment : Widget
{
    const float Tiny = 260;

    string[] parts = [];

    public int Item
    {
        get;
        set
        {
            if (field == value) return;
            DrawAgain(ref field, value);
            parts = PartsOf(value);
        }
    }

    /// The drawings of a piece, back to front. A pose brings arms, which belong to the heroine.
    public static string[] PartsOf(int item) =>
        EquipItemTemplate.GetData(item)?.EquipType == EquipType.ShouTao ? [] : [.. ItemPartTemplate.PartsOf(item).OrderByDescending(part => part.Depth).Select(part => part.Picture)
            .Where(picture => !picture.StartsWith("heroine/layers/pose", StringComparison.Ordinal))];

    public override void Draw(SKCanvas canvas, SKRect place)
    {
        var pictures = parts.Length > 0 && Pictures.AreHere(parts) ? Array.ConvertAll(parts, part => Pictures.Get(part)!) : [];
        var whole = pictures.Aggregate(SKRect.Empty, (all, picture) => all.IsEmpty ? Bounds(picture) : SKRect.Union(all, Bounds(picture)));
        if (Math.Max(whole.Width, whole.Height) < Tiny) DrawIcon(canvas, place);
        else
        {
            var scale = Math.Min(place.Width / whole.Width, place.Height / whole.Height);
            var (left, top) = (place.MidX - whole.MidX * scale, place.MidY - whole.MidY * scale);
            foreach (var picture in pictures)
            {
                var part = Bounds(picture);
                Painter.DrawImage(canvas, picture.Image, SKRect.Create(left + part.Left * scale, top + part.Top * scale, part.Width * scale, part.Height * scale));
            }
        }
        base.Draw(canvas, place);
    }

    void DrawIcon(SKCanvas canvas, SKRect place)
    {
        if (Pictures.Get(Items.IconPath(Item)) is { } icon) Painter.DrawImage(canvas, icon.Image, place.AspectFit(new(icon.Image.Width, icon.Image.Height)));
    }

    static SKRect Bounds(LoadedPicture picture) => SKRect.Create(picture.Corner, new(picture.Image.Width, picture.Image.Height));
}
