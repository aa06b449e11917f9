namespace Hemline.GameServer;

public sealed partial class WorkModule : ILogin
{
    readonly TownWishes wishes = player.Get<TownWishes>();

    public void LogIn(LoginResponseData_Player login) => login.zyzyreward = [.. wishes.Paid];

    public ActivityClothingGuideRewardInfo getClothingGuideRewardInfo() => new([.. wishes.Paid]);

    public ActivityClothingGuideRewardData getactivityclothingguidereward(int activityid)
    {
        if (ActivityMainTemplate.GetData(activityid) is not { Type: ActivityType.ClothingGuide } activity || world.Now < activity.StartTime || world.Now >= activity.EndTime) throw new Refused(ErrorCode.ActivityOver);
        var wish = ActivityClothingGuideTemplate.Of(activityid) ?? throw new Refused(ErrorCode.NotOpen);
        if (wish.Targets.Any(piece => player.Count(piece) == 0) || !wishes.Paid.Add(activityid)) throw new Refused(ErrorCode.NothingToClaim);
        return new([.. wish.Reward.SelectMany(player.Give)], [.. wishes.Paid]);
    }
}

/// What the town has wished for, and a player has had.
public sealed class TownWishes
{
    /// The numbers of the activities that have paid her.
    public HashSet<int> Paid { get; set; } = [];
}
