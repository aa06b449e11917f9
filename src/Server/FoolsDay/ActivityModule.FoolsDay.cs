namespace Hemline.GameServer;

public sealed partial class ActivityModule
{
    /// Each chapter opens when the one before has been heard.
    public GetFoolsDayReward getreward(int id, int index)
    {
        var activity = Enter(id, ActivityType.FoolsDay, ErrorCode.JokeIsOver);
        var (heard, rewards) = (player.Get<FoolsDayChapters>(), FoolsDay.Rewards(activity));
        if (index != heard.Of(id).Length || index >= rewards.Length) throw new Refused(ErrorCode.NothingToClaim);
        heard.Add(id, [index]);
        return new($"{id}", index, [.. rewards[index].SelectMany(player.Give)]);
    }
}

public sealed class FoolsDayListener(Account player) : IActivityState
{
    public object? StateOf(ActivityMainData activity) => activity.Type == ActivityType.FoolsDay ? new FoolsDayData(player.Get<FoolsDayChapters>().Of(activity.ID)) : null;
}

public sealed class FoolsDayChapters : ActivityPayments;
