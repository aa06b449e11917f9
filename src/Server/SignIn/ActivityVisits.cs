namespace Hemline.GameServer;

/// How often a player has come by for each activity.
public sealed class ActivityVisits
{
    public Dictionary<int, ActivityVisit> All { get; set; } = [];

    internal ActivityDailycheckin Of(int activity, ulong now) => All.GetValueOrDefault(activity) is { } visits
        ? new(visits.Count, DailyGifts.StatusAfter(visits.LastDay, now), activity)
        : new(0, Dailycheckin.Waiting, activity);

    /// Whoever has never come for one doesn't need to be told.
    internal ActivityDailycheckin[] Tell(ulong now) => [.. All.Keys.Select(activity => Of(activity, now))];
}

public sealed record ActivityVisit(int Count, long LastDay);
