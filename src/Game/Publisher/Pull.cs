using SkiaSharp;

namespace Hemline;

/// What hangs out of something that can be pulled: it says how far the finger has gone on, and how fast.
public sealed class Pull : Widget, IHeld
{
    const float Still = 16;
    const double Rests = 0.1;

    float first, last;
    double lastTime;

    public bool IsHeld { get; private set; }

    /// The finger has only touched it.
    public bool IsTap => !IsHeld && Math.Abs(last - first) < Still;

    /// Since the last time, to the right.
    public float Way { get; private set; }

    /// In units a second. A finger that has stopped has none.
    public float Speed { get; private set; }

    public void Take(SKPoint finger) => (first, last, lastTime, Speed, IsHeld) = (OnScreen(finger), OnScreen(finger), Clock.Time, 0, true);

    public void Follow(SKPoint finger)
    {
        var now = OnScreen(finger);
        Way = now - last;
        Speed = Way / (float)Math.Max(Loop.FrameSeconds, Clock.Time - lastTime);
        (last, lastTime) = (now, Clock.Time);
        Change?.Invoke();
    }

    public void LetGo()
    {
        IsHeld = false;
        if (Clock.Time - lastTime > Rests) Speed = 0;
        Change?.Invoke();
    }

    /// What is pulled comes along with the finger.
    float OnScreen(SKPoint finger) => finger.X + PlaceOnScreen.Left;
}
