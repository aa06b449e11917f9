/*
 * Shows a burst where the screen is pressed and a trail that follows the pointer. A press places
 * both and counts a tap, a movement carries the trail along, and a release ends the dragging.
 * Presses and releases both raise press, by which a waiting Burst knows whether its own press
 * still lasts.
 */
using SkiaSharp;

namespace Hemline;

public partial class UI_ClickEffect
{
    /// Whoever takes a picture of the screen switches it off meanwhile.
    public static readonly Event<bool> ClickEffectEnableEvent = new("ClickEffectEnableEvent");

    const double IsLongAfter = 0.1;

    bool isEnabled = true, isDragging;
    int taps, press;

    protected override void RegisterEvents()
    {
        Listen(ClickEffectEnableEvent, enabled => (isEnabled, taps, isDragging) = (enabled, 0, false));
        Listen(Pointer.PressedEvent, Burst);
        Listen(Pointer.MovedEvent, point => Put(controls.Trail, point));
        Listen(Pointer.ReleasedEvent, () => (press, isDragging) = (press + 1, false));
    }

    async void Burst(SKPoint point)
    {
        if (!isEnabled) return;
        Put(controls.Tap, point);
        Put(controls.Trail, point);
        taps++;
        var mine = ++press;
        await Seconds(IsLongAfter);
        // If mine is 5 and the finger has left within 0.1 seconds, press is 6 and no dragging
        // begins.
        isDragging = press == mine;
    }

    /// <summary>
    /// Centres the effect on the point: one 40 wide goes to x 80 for a touch at 100.
    /// </summary>
    static void Put(Widget effect, SKPoint point) =>
        (effect.OffsetX, effect.OffsetY) = (point.X - effect.Place.Width / 2, point.Y - effect.Place.Height / 2);
}
