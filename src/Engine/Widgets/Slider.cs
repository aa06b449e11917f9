using SkiaSharp;

namespace Hemline;

/// A value that the player sets by pushing a button along a line.
public sealed class Slider : Widget
{
    const float TrackHeight = 12, Hole = 0.13f, HolesApart = 0.24f;

    readonly SKPaint paint = new() { IsAntialias = true };

    public float Min { get; set; }
    public float Max { get; set; } = 1;

    /// The values lie so far apart; 0 allows all.
    public float Step { get; set; }

    /// To set it from code tells nobody.
    public float Value { get; set => DrawAgain(ref field, value); }

    public override void Set(string attribute, string value)
    {
        switch (attribute)
        {
            case "min": Min = Look.Number(value); break;
            case "max": Max = Look.Number(value); break;
            case "step": Step = Look.Number(value); break;
            default: base.Set(attribute, value); break;
        }
    }

    float Knob => Place.Height / 2;

    /// The finger, counted from the left side of the widget.
    internal void Follow(float x)
    {
        var share = Math.Clamp((x - Knob) / (Place.Width - 2 * Knob), 0, 1);
        var wanted = Min + share * (Max - Min);
        if (Step > 0) wanted = Math.Min(Max, Min + MathF.Round((wanted - Min) / Step) * Step);
        if (wanted == Value) return;
        Value = wanted;
        Change?.Invoke();
    }

    internal void Draw(SKCanvas canvas, SKRect place)
    {
        var share = Max > Min ? Math.Clamp((Value - Min) / (Max - Min), 0, 1) : 0;
        var (left, right) = (place.Left + Knob, place.Right - Knob);
        var x = left + share * (right - left);
        var top = place.MidY - TrackHeight / 2;
        paint.Color = Look.FindColour("hairline") ?? SKColors.LightGray;
        canvas.DrawRoundRect(left, top, right - left, TrackHeight, TrackHeight / 2, TrackHeight / 2, paint);
        paint.Color = CurrentSkin.Ink;
        canvas.DrawRoundRect(left, top, x - left, TrackHeight, TrackHeight / 2, TrackHeight / 2, paint);
        canvas.DrawCircle(x, place.MidY, Knob, paint);
        paint.Color = SKColors.White;
        canvas.DrawCircle(x, place.MidY, Knob * 0.78f, paint);
        // The knob is a sewing button.
        paint.Color = CurrentSkin.Ink;
        foreach (var (aside, down) in (ReadOnlySpan<(int, int)>)[(-1, -1), (1, -1), (-1, 1), (1, 1)])
            canvas.DrawCircle(x + aside * HolesApart * Knob, place.MidY + down * HolesApart * Knob, Hole * Knob, paint);
    }
}
