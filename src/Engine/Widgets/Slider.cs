/*
 * Turns the finger's place along a track into a value between Min and Max, and draws that value
 * back as a filled track with a knob. Take and Follow run the same steps, so the first touch
 * already moves the knob. Draw works the place out anew from Value, so a value set from code shows
 * in the same way.
 */
using SkiaSharp;

namespace Hemline;

/// A value that the player sets by pushing a button along a line.
public sealed class Slider : Widget, IHeld
{
    const float TrackHeight = 12, Hole = 0.13f, HolesApart = 0.24f;

    readonly SKPaint paint = new() { IsAntialias = true };

    public float Min { get; set; }
    public float Max { get; set; } = 1;

    /// The values lie so far apart; 0 allows all.
    public float Step { get; set; }

    /// To set it from code tells nobody.
    public float Value { get; set => DrawAgain(ref field, value); }

    float Knob => Place.Height / 2;

    public void Take(SKPoint finger) => Follow(finger);

    public void Follow(SKPoint finger)
    {
        // The middle of the knob travels from Knob to Width - Knob: at 300 wide and 60 high, X =
        // 90 gives (90 - 30) / 240 = 0.25.
        var share = Math.Clamp((finger.X - Knob) / (Place.Width - 2 * Knob), 0, 1);
        var wanted = Min + share * (Max - Min);
        // Steps count from Min, and the last may overshoot: from 0 to 11 by 4, 11 rounds to 12 and
        // Max cuts it back.
        if (Step > 0) wanted = Math.Min(Max, Min + MathF.Round((wanted - Min) / Step) * Step);
        if (wanted == Value) return;
        Value = wanted;
        Change?.Invoke();
    }

    public override void Draw(SKCanvas canvas, SKRect place)
    {
        // Code may set Value outside the range, and equal ends would divide by zero.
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
