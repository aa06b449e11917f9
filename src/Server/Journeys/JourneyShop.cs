/*
 * Answers a client who asks for the rankings of an exploring event, refusing with ActivityOver
 * unless the activity is of that type and open now, and tells which shop the event has and what it
 * holds.
 */
namespace Hemline.GameServer;

public sealed partial class ActivityModule
{
    public GetExploreRankListResponseData getActivityWorldRank(int activityid) => new EventRanks(player, world).World(Journeys(activityid));
    public GetExploreRankListResponseData getActivityFriendRank(int activityid) => new EventRanks(player, world).Friends(Journeys(activityid));

    ActivityMainData Journeys(int activity) =>
        ActivityMainTemplate.GetData(activity) is { Type: ActivityType.ActivityExplore } row && row.IsOpenAt(world.Now) ? row : throw new Refused(ErrorCode.ActivityOver);
}

/// The counter at which the dolls' event sells.
public sealed class JourneyShop(Account player, World world) : IActivityState
{
    public int ShopOf(ActivityMainData activity, string? season) => activity.Type == ActivityType.ActivityExplore ? Cells.Parse<int>(activity.Param1) : 0;
    /// <summary>
    /// Zero stands for no shop, and then there is no state to tell either.
    /// </summary>
    public object? StateOf(ActivityMainData activity) => ShopOf(activity, null) is > 0 and var shop ? new ActivityData(activity.ID, new ActivityShops(player, world).Tell(shop)) : null;
}
