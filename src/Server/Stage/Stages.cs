namespace Hemline.GameServer;

/// The stages that a player has cleared, and her best grade in each: 1 is A, 2 S, 3 SS.
public sealed class Stages
{
    public Dictionary<int, int> Grades { get; set; } = [];

    /// Stage 0 is no stage: whatever names it is open to all.
    public bool IsCleared(int stage) => stage == 0 || Grades.GetValueOrDefault(stage) > 0;
}
