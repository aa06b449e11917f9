/*
 * Turns a few noted times into the pose of a piece at a given moment, with no state stepped from
 * frame to frame. Go, Vanish and Refresh only write down when something starts and how long it
 * lasts. PoseAt takes the place from Falls or Stands, then multiplies in the size changes for
 * appearing, changing, refreshing and vanishing. A fall also needs the Turn whose Steps hold its
 * path.
 */
namespace Hemline;

/// <summary>
/// Circle has no end of its own: the piece hovers until the next Go. The others come to rest on
/// Cell.
/// </summary>
enum Motion : byte { None, Swap, Fall, Circle, Fly }

/// How a piece is seen: the middle in cells, how much wider and higher than usual, how far it is turned.
readonly record struct Pose(float X, float Y, float Width, float Height, float Turn = 0);

/// A piece on the stage. Where it is follows from the time alone.
struct Actor
{
    public const double BounceSeconds = 0.4;
    const double AppearSeconds = 0.3, ChangeSeconds = 0.25;

    public bool IsThere;
    public PieceType Type;
    /// <summary>
    /// Way is where the path of a fall begins in Turn.Steps: the number of steps stands there, and
    /// the cells follow it.
    /// </summary>
    public int Color, Time, Cell, Way;
    public Motion Motion;
    public double Born, Changed;
    float fromX, fromY;
    double start, seconds, vanishes, vanishSeconds, refreshes, refreshSeconds;
    int into, nextColor;

    public static Actor At(int cell, PieceType type, int color, int time) =>
        new() { IsThere = true, Type = type, Color = color, Time = time, Cell = cell, fromX = Grid.X(cell), fromY = Grid.Y(cell), Way = -1 };

    /// <summary>
    /// A start time with a length of 0 counts too, and then the piece is gone at the next PoseAt.
    /// </summary>
    readonly bool IsVanishing => vanishSeconds > 0 || vanishes > 0;
    public readonly bool IsInAir => Motion is Motion.Circle or Motion.Fly;

    /// In the midst of a movement the next one begins where it is.
    public void Go(int cell, double at, double lasts, Motion motion)
    {
        (fromX, fromY) = Motion == Motion.Fall ? (Grid.X(Cell), Grid.Y(Cell)) : Middle(at);
        (Cell, start, seconds, Motion) = (cell, at, lasts, motion);
    }

    /// <summary>
    /// Moves the starting point of the current movement. Go sets that point itself, so this has to
    /// come after Go.
    /// </summary>
    public void PutAt(float x, float y) => (fromX, fromY) = (x, y);

    public void Vanish(double at, double lasts, int cell) => (vanishes, vanishSeconds, into) = (at, lasts, cell);
    public void Refresh(double at, double lasts, int color) => (refreshes, refreshSeconds, nextColor) = (at, lasts, color);

    readonly (float X, float Y) Middle(double now)
    {
        var (x, y) = ((float)Grid.X(Cell), (float)Grid.Y(Cell));
        if (Motion == Motion.None || now >= start + seconds && Motion != Motion.Circle) return (x, y);
        var done = (float)Math.Clamp((now - start) / seconds, 0, 1);
        switch (Motion)
        {
            case Motion.Circle:
                // Up and round, as if it looked for something.
                var (sin, cos) = MathF.SinCos(done * MathF.Tau);
                // Half way round it is 1 + 0.15 cells above its start; at the end 0.3 above, where
                // it stays.
                return (fromX + 0.9f * sin, fromY - 0.5f * (1 - cos) - 0.3f * done);
            case Motion.Fly:
                var eased = done * done * (3 - 2 * done);
                var arc = MathF.Sin(done * MathF.PI);
                // The arc lifts it 0.8 cells above the straight line at half time, and by nothing
                // at either end.
                return (fromX + (x - fromX) * eased, fromY + (y - fromY) * eased - 0.8f * arc);
            default:
                var smooth = done * done * (3 - 2 * done);
                return (fromX + (x - fromX) * smooth, fromY + (y - fromY) * smooth);
        }
    }

    /// Null if there is nothing left to be seen.
    public Pose? PoseAt(double now, Turn turn, BoardLayout layout)
    {
        // The colour changes at half time, when the size below is just 0, so the switch isn't
        // seen. This writes to the actor, so callers need it by reference and not as a copy.
        if (refreshSeconds > 0 && now >= refreshes + refreshSeconds / 2) Color = nextColor;
        var pose = Motion == Motion.Fall ? Falls(now, turn, layout) : Stands(now);
        var size = 1f;
        // Springy runs from 0 to 1 and overshoots on the way: half way it is 1 - 0.3375 + 0.425 =
        // 1.0875.
        if (Born > 0 && now < Born + AppearSeconds) size *= Springy((float)((now - Born) / AppearSeconds));
        if (Changed > 0 && now < Changed + ChangeSeconds) size *= 1 + 0.25f * MathF.Sin((float)((now - Changed) / ChangeSeconds) * MathF.PI);
        if (refreshSeconds > 0 && now < refreshes + refreshSeconds) size *= (float)Math.Abs(1 - 2 * (now - refreshes) / refreshSeconds);
        if (IsVanishing)
        {
            var done = vanishSeconds > 0 ? (float)((now - vanishes) / vanishSeconds) : 1;
            if (done >= 1)
            {
                IsThere = false;
                return null;
            }
            // Joins sets a size of its own, so the factors gathered in size are dropped here.
            // Pieces in the air burst even if they have a cell to join.
            if (into != Grid.None && !IsInAir) return Joins(pose, done);
            // It swells before it bursts.
            size *= done < 0.4f ? 1 + 0.22f * done / 0.4f : 1.22f * (1 - (done - 0.4f) / 0.6f);
        }
        return pose with { Width = pose.Width * size, Height = pose.Height * size };
    }

    /// Into something better.
    readonly Pose Joins(Pose pose, float done)
    {
        // Squared, so it starts slowly: at half time it has gone a quarter of the way and is 0.875
        // large.
        var way = done * done;
        return new(pose.X + (Grid.X(into) - pose.X) * way, pose.Y + (Grid.Y(into) - pose.Y) * way, 1 - 0.5f * way, 1 - 0.5f * way);
    }

    readonly Pose Stands(double now)
    {
        var (x, y) = Middle(now);
        if (Motion == Motion.Swap && now < start + seconds)
        {
            var lifted = 1 + 0.1f * MathF.Sin((float)((now - start) / seconds) * MathF.PI);
            return new(x, y, lifted, lifted);
        }
        return IsInAir ? new(x, y, 1.25f, 1.25f, 8 * MathF.Sin((float)now * 9)) : new(x, y, 1, 1);
    }

    readonly Pose Falls(double now, Turn turn, BoardLayout layout)
    {
        // Motion stays Fall after the landing, so a piece at rest also comes through here.
        if (now >= start + seconds) return Lands((float)(now - start - seconds));
        var passed = (float)Falling.Passed(Math.Max(0, now - start));
        // Passed counts steps, with a fraction. For a path of 3, step stops at 2 and part at 1,
        // which holds the piece on the last cell instead of reading past the path.
        var step = Math.Min((int)passed, turn.Steps[Way] - 1);
        var part = Math.Min(1, passed - step);
        var to = turn.Steps[Way + 1 + step];
        // The first step starts from the noted point, which may lie off the grid's cells after
        // PutAt; later ones start from the cell reached before.
        var (x, y) = step == 0 ? (fromX, fromY) : (Grid.X(turn.Steps[Way + step]), Grid.Y(turn.Steps[Way + step]));
        var (toX, toY) = (Grid.X(to), Grid.Y(to));
        // Neighbouring cells are at most 1 apart, so a longer step leads through a pocket.
        if (Math.Abs(toX - x) > 1 || Math.Abs(toY - y) > 1) return ThroughPocket(x, y, to, part, layout);
        // Speed makes it slender.
        var stretch = Math.Min(0.08f, 0.02f * passed);
        return new(x + (toX - x) * part, y + (toY - y) * part, 1 - stretch, 1 + stretch);
    }

    /// It grows smaller into the one, and larger out of the other.
    static Pose ThroughPocket(float x, float y, int to, float part, BoardLayout layout)
    {
        var size = Math.Abs(1 - 2 * part);
        var isIn = part < 0.5f;
        // It sinks in along the gravity of the cell it leaves and comes out along that of the cell
        // it enters. At half time, where it jumps from one to the other, its size is 0.
        var (aside, down) = Grid.Step(layout.Gravity[isIn ? layout.Previous[to] : to]);
        return isIn ? new(x + aside * part, y + down * part, size, size)
            : new(Grid.X(to) - aside * (1 - part), Grid.Y(to) - down * (1 - part), size, size);
    }

    /// It has weight: it gives way, stands up again, and rests on its lower edge all the while.
    readonly Pose Lands(float since)
    {
        if (since > BounceSeconds) return new(Grid.X(Cell), Grid.Y(Cell), 1, 1);
        // Begins at 0.17 * sin(0.5), about 0.08, so it is already pressed flat on touching down.
        // The shift of 0.43 below is half a piece's usual 0.86, which keeps the lower edge still.
        var give = 0.17f * MathF.Exp(-9 * since) * MathF.Sin(since * 24 + 0.5f);
        return new(Grid.X(Cell), Grid.Y(Cell) + 0.43f * give, 1 + 0.8f * give, 1 - give);
    }

    /// A little too large at first.
    static float Springy(float done) => 1 + 2.7f * MathF.Pow(done - 1, 3) + 1.7f * MathF.Pow(done - 1, 2);
}
