using SkiaSharp;

namespace Hemline;

/// A line whose letters jump one after another, as long as it is shown.
public sealed class Wave : Widget
{
    const float Jump = 25, LetterSeconds = 0.24f;

    readonly List<(SKTextBlob? Letter, float X)> letters = [];
    string cut = "";

    public override void Draw(SKCanvas canvas, SKRect place)
    {
        var ink = Painter.Ink(CurrentSkin);
        if (Text == "") return;
        Screen.IsOld = true;
        var (size, weight) = Fonts.Read(Type);
        if (cut != Text) Cut(size, weight);

        var at = (float)(Clock.Time / LetterSeconds % letters.Count);
        var y = place.MidY + Fonts.Of(size, weight).Metrics.CapHeight / 2;
        for (var i = 0; i < letters.Count; i++)
        {
            // Up in the first half of its time, down in the second.
            var jump = (int)at == i ? 1 - Math.Abs(2 * (at - i) - 1) : 0;
            if (letters[i].Letter is { } letter) canvas.DrawText(letter, place.Left + Pad.Left + letters[i].X, y - Jump * jump, ink);
        }
    }

    void Cut(float size, int weight)
    {
        cut = Text;
        letters.Clear();
        var x = 0f;
        for (var i = 0; i < cut.Length; i++)
        {
            var font = Fonts.Of(size, weight, cut[i]);
            letters.Add((SKTextBlob.Create(cut.AsSpan(i, 1), font), x));
            x += font.MeasureText(cut.AsSpan(i, 1));
        }
    }
}
