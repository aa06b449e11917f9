namespace Hemline;

/// How far she is with a goal, and so what its row may show.
public readonly record struct GoalState(MissionStatus Status, int Done, int Count, bool LeadsSomewhere)
{
    /// Whoever has done more than was asked has done just that.
    public int Value => Math.Clamp(Done, 0, Count);

    public bool IsDone => Status == MissionStatus.Complete;
    public bool IsPaid => Status == MissionStatus.GotAward;

    /// What happens by itself has no way, and waits to be claimed.
    public bool HasWay => Status == MissionStatus.InProgress && LeadsSomewhere;
    public bool IsToClaim => !HasWay && !IsPaid;
}
