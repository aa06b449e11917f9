/*
 * Moves the heroine from stop to stop at an even speed, calling step after each change of Place so
 * that the road can be drawn anew.
 */
using System.Numerics;

namespace Hemline;

/// The little heroine on a road.
public sealed class Walker(Vector2 place) : Scope
{
    const float UnitsASecond = 230;

    public Vector2 Place { get; private set; } = place;
    public bool IsWalking { get; private set; }
    public bool IsWalkingLeft { get; private set; }
    public string Picture => $"small/{Player.Me.CurrentShowCharacter.Row.SD}-{(IsWalking ? "walk" : "idle")}";

    /// Stitch by stitch. Whoever shows the road can follow each step.
    public async Task Walk(IEnumerable<Vector2> road, Action step)
    {
        IsWalking = true;
        foreach (var stop in road)
        {
            // A leg of 460 units takes 2 seconds; a stop where she already stands takes 0 and
            // skips the loop.
            var (from, seconds) = (Place, Vector2.Distance(Place, stop) / UnitsASecond);
            IsWalkingLeft = stop.X < from.X;
            for (var start = Clock.Time; Clock.Time - start < seconds;)
            {
                await Seconds(0);
                // Capped at 1, so that a late step doesn't carry her past the stop.
                Place = Vector2.Lerp(from, stop, Math.Min(1, (float)((Clock.Time - start) / seconds)));
                step();
            }
        }
        IsWalking = false;
    }
}
