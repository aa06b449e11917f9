using System.Text.Json.Serialization;

namespace Hemline.GameServer;

public sealed partial class WorkModule : ILogin, IHeartbeat
{
    readonly TownWishes wishes = player.Get<TownWishes>();

    public void LogIn(LoginResponseData_Player login) => login.zyzyreward = wishes.Thanked;

    public ActivityClothingGuideRewardInfo getClothingGuideRewardInfo() => new(wishes.Thanked);

    public ActivityClothingGuideRewardData getactivityclothingguidereward(int activityid)
    {
        if (ActivityMainTemplate.GetData(activityid) is not { Type: ActivityType.ClothingGuide } activity || !world.IsOpen(activity)) throw new Refused(ErrorCode.ActivityOver);
        if (ActivityClothingGuideTemplate.Of(activityid) == null) throw new Refused(ErrorCode.NotOpen);
        var waiting = Waiting(activity);
        wishes.Add(activityid, [.. waiting.Select(thanks => thanks.Id)]);
        return new([.. waiting.SelectMany(thanks => thanks.Items).SelectMany(player.Give)], wishes.Thanked);
    }

    /// Whoever has all that the town would like to see is thanked once.
    (int Id, TemplateIDCount[] Items)[] Waiting(ActivityMainData activity) =>
        ActivityClothingGuideTemplate.Of(activity.ID) is { } wish && wishes.Of(activity.ID).Length == 0 && Array.TrueForAll(wish.Targets, piece => player.Count(piece) > 0)
            ? [(wish.SuitID, wish.Reward)] : [];

    public void Beat() => wishes.Settle(player, world, ActivityType.ClothingGuide, "ClothingGuide.Over", Waiting);
}

/// What the town has wished for, and a player has had.
public sealed class TownWishes : ActivityPayments, IJsonOnDeserialized
{
    /// The activities that have paid her, as they were kept at first.
    public HashSet<int> Paid { get; set; } = [];

    internal int[] Thanked => [.. All.Keys];

    void IJsonOnDeserialized.OnDeserialized()
    {
        foreach (var activity in Paid) All.TryAdd(activity, [0]);
        Paid.Clear();
    }
}
