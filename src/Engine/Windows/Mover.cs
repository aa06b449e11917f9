namespace Hemline;

/// Moves widgets, and ends with its window: the window itself, or whoever directs a part of it.
public abstract class Mover : Scope
{
    /// Moves a widget from where it is to where the named values say. Await it to go on when it has arrived.
    protected Task Move(Widget widget, float? x = null, float? y = null, float? scale = null, float? rotation = null, float? opacity = null,
        double seconds = 0.2, Ease ease = Ease.OutQuad)
    {
        void Start(Aspect what, float now, float? to)
        {
            if (to != null) Motions.Play(widget, [new(what, now, to, seconds, Ease: ease)]);
        }
        Start(Aspect.X, widget.OffsetX, x);
        Start(Aspect.Y, widget.OffsetY, y);
        Start(Aspect.Scale, widget.Scale, scale);
        Start(Aspect.Rotation, widget.Rotation, rotation);
        Start(Aspect.Opacity, widget.Opacity, opacity);
        return Seconds(seconds);
    }

    /// Any other number: await Change(0, 1, 0.5, part => controls.Star.Part = part);
    protected Task Change(float from, float to, double seconds, Action<float> set, Ease ease = Ease.OutQuad)
    {
        Motions.Change(this, from, to, seconds, ease, set);
        return Seconds(seconds);
    }

    /// Scrolls to the entry that has just unfolded, so that all of it is in sight. -1 is none.
    protected async void ShowUnfolded(ListView list, int entry)
    {
        // By then the list knows how high it is now.
        await Seconds(0);
        if (entry >= 0) list.ScrollTo(entry, Sight.Nearest, isSmooth: true);
    }

    /// To and fro, less and less.
    protected Task Shake(Widget widget, float units = 14, double seconds = 0.4)
    {
        const float Times = 4;
        return Change(1, 0, seconds, left => widget.OffsetX = units * left * MathF.Sin(left * Times * MathF.Tau), Ease.Linear);
    }
}
