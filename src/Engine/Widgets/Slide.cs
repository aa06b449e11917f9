namespace Hemline;

/// One direction in which something scrolls: pushed, gliding on, giving way past its ends and coming back.
sealed class Slide
{
    const float Friction = 3.2f, PullBack = 12, Approach = 9, Give = 0.4f, Slowest = 12, Fast = 150, Near = 0.5f;

    float speed;
    float? goal;

    public float Position { get; private set; }
    public (float First, float Last) Ends { get; private set; }

    /// Where it is going, or stands.
    public float Goal => goal ?? Position;

    public float Past => Position - Math.Clamp(Position, Ends.First, Ends.Last);

    /// What is pulled past an end stays there until it is let go.
    public void SetEnds(float first, float last)
    {
        var isPast = Past != 0;
        Ends = (first, Math.Max(first, last));
        if (!isPast) Position -= Past;
        if (goal is { } there) goal = Math.Clamp(there, Ends.First, Ends.Last);
    }

    public void Put(float position)
    {
        (goal, speed) = (null, 0);
        Position = Math.Clamp(position, Ends.First, Ends.Last);
    }

    /// What stands inside has grown or shrunk above the part in sight.
    public void Adjust(float by)
    {
        Position += by;
        goal += by;
    }

    public void GoTo(float position) => (goal, speed) = (Math.Clamp(position, Ends.First, Ends.Last), 0);

    /// The wheel turns faster than the list follows.
    public void Turn(float units) => GoTo(Goal + units);

    /// True if that has stopped it on its way.
    public bool Hold()
    {
        var wasFast = Math.Abs(speed) > Fast;
        (goal, speed) = (null, 0);
        return wasFast;
    }

    public void Push(float units)
    {
        goal = null;
        Position += Past * units > 0 ? units * Give : units;
    }

    /// Where it would come to rest by itself.
    public float RestAfter(float unitsPerSecond) => Position + unitsPerSecond / Friction;

    public void Glide(float unitsPerSecond) => (goal, speed) = (null, unitsPerSecond);

    /// False when it rests.
    public bool Move(float seconds)
    {
        if (goal is { } there) return Come(there, Approach, seconds);
        Position += speed * seconds;
        speed *= MathF.Exp(-(Past == 0 ? Friction : Friction * 6) * seconds);
        if (Past != 0) return Come(Position - Past, PullBack, seconds);
        if (Math.Abs(speed) >= Slowest) return true;
        speed = 0;
        return false;
    }

    bool Come(float there, float pace, float seconds)
    {
        Position += (there - Position) * (1 - MathF.Exp(-pace * seconds));
        if (Math.Abs(there - Position) > Near || Math.Abs(speed) >= Slowest) return true;
        Position = there;
        Hold();
        return false;
    }
}
