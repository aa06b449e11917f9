using SkiaSharp;

namespace Hemline;

/// A bar that grows to its new value before the player's eyes.
public sealed class Progress : Widget, IMoving
{
    /// Of its whole length, in a second.
    const float Speed = 1.25f;

    int rounds;
    Action<int>? afterRound;
    bool isRunning, isNew = true;

    /// From 0 to 1. What has shrunk, and what another row shows now, is there at once.
    public float Done
    {
        get;
        set
        {
            if (field == value && !isNew) return;
            field = value;
            if (isNew || Motions.AreSkipped || value < Shown && rounds == 0) Shown = value;
            else Run();
            isNew = false;
            Screen.IsOld = true;
        }
    }

    internal float Shown { get; private set; }

    public override void Draw(SKCanvas canvas, SKRect place)
    {
        var round = place.Height / 2;
        if (Shown > 0) canvas.DrawRoundRect(place.Left, place.Top, place.Width * Math.Min(1, Shown), place.Height, round, round, Painter.Ink(CurrentSkin));
        base.Draw(canvas, place);
    }

    /// Fills it that many times before it goes on to its end, as when levels are passed, and faster the more there are.
    /// After each time it says how many are left.
    public void Fill(int times, float to, Action<int>? afterEach = null)
    {
        if (isRunning) Finish();
        (rounds, afterRound) = (times, afterEach);
        Done = to;
        Run();
    }

    void Finish()
    {
        (Shown, rounds) = (Done, 0);
        afterRound?.Invoke(0);
        afterRound = null;
    }

    void Run()
    {
        if (isRunning) return;
        isRunning = true;
        Motions.Add(this);
    }

    bool IMoving.Move(double seconds)
    {
        var end = rounds > 0 ? 1 : Done;
        Shown = Math.Min(end, Shown + Speed * Math.Max(1, rounds * rounds) * (float)seconds);
        if (Shown < end) return true;
        if (rounds == 0) return isRunning = false;

        Shown = 0;
        rounds--;
        afterRound?.Invoke(rounds);
        return true;
    }
}
