using SkiaSharp;

namespace Hemline;

/// A line whose letters jump one after another, as long as it is shown.
public sealed class Wave : Widget
{
    const float Jump = 25, LetterSeconds = 0.24f;

    readonly List<(SKTextBlob? Letter, float X)> letters = [];
    string cut = "";

    internal void Draw(SKCanvas canvas, SKRect place, SKPaint ink)
    {
        Screen.IsOld = true;
        var font = Fonts.For(Text, Type);
        if (cut != Text) Cut(font);

        var at = (float)(Clock.Time / LetterSeconds % letters.Count);
        for (var i = 0; i < letters.Count; i++)
        {
            // Up in the first half of its time, down in the second.
            var jump = (int)at == i ? 1 - Math.Abs(2 * (at - i) - 1) : 0;
            if (letters[i].Letter is { } letter)
                canvas.DrawText(letter, place.Left + PadLeft + letters[i].X, place.MidY + font.Metrics.CapHeight / 2 - Jump * jump, ink);
        }
    }

    void Cut(SKFont font)
    {
        cut = Text;
        letters.Clear();
        for (var i = 0; i < cut.Length; i++) letters.Add((SKTextBlob.Create(cut.AsSpan(i, 1), font), font.MeasureText(cut.AsSpan(0, i))));
    }
}
