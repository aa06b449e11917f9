/*
 * Hands out the rewards of a story's chapters in their order, and reports in the activity's state
 * which are heard under this activity and which in any year.
 */
namespace Hemline.GameServer;

public sealed partial class ActivityModule
{
    /// Each chapter opens when the one before has been heard, this year or in another.
    public GetFoolsDayReward getreward(int id, int index)
    {
        var activity = Enter(id, ActivityType.FoolsDay, ErrorCode.JokeIsOver);
        var (heard, rewards) = (player.Get<FoolsDayChapters>(), FoolsDay.Rewards(activity));
        // With chapters 0 and 1 heard in any year, index 2 passes and 3 is refused. A chapter
        // heard only under another year's activity can be claimed again under this one.
        if (index < 0 || index >= rewards.Length || index > heard.InAnyYear(id).Length || heard.Of(id).Contains(index)) throw new Refused(ErrorCode.NothingToClaim);
        heard.Add(id, [index]);
        return new($"{id}", index, [.. rewards[index].SelectMany(player.Give)]);
    }
}

public sealed class FoolsDayListener(Account player) : IActivityState
{
    FoolsDayChapters Chapters => player.Get<FoolsDayChapters>();

    public object? StateOf(ActivityMainData activity) => activity.Type == ActivityType.FoolsDay ? new FoolsDayData(Chapters.Of(activity.ID), Chapters.InAnyYear(activity.ID)) : null;
}

public sealed class FoolsDayChapters : ActivityPayments
{
    public int[] InAnyYear(int activity) => [.. All.Where(year => Edition.First(year.Key) == Edition.First(activity)).SelectMany(year => year.Value).Distinct()];
}
