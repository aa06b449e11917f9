/*
 * Keeps a running total, per player and event, of the currency her dolls bring, and ranks it among
 * friends or everybody. Add raises the stored total; World and Friends each gather rows and hand
 * them to List, which sorts and cuts them and works out the player's own place. The town's rows
 * come from TownJourneys whenever a list is asked for. ActivityModule answers only for an event
 * that is open, and JourneyShop tells which shop belongs to it.
 */
namespace Hemline.GameServer;

/// What a player's dolls have brought in an event, for all to see.
[Stored("Activity, Brought, Player")]
public sealed record JourneyScore([Key] int Activity, [Key] string Player, int Brought);

sealed class JourneyRanks(Account player, World world)
{
    const int Ranked = 50;

    readonly Rows<JourneyScore> scores = world.Rows<JourneyScore>();

    /// Only the event's own currency counts.
    public void Add(IEnumerable<TemplateIDNumber> items)
    {
        if (ActivityMainTemplate.GetInShopTimeData(ActivityType.ActivityExplore, world.Now) is not { } activity) return;
        var brought = items.Where(item => item.templateid == activity.CollectTemplateID).Sum(item => item.num);
        // Bringing nothing writes no row, so counting an event's rows gives the players who have
        // brought something.
        if (brought > 0) scores.Save(new(activity.ID, player.Id, (scores.Find(activity.ID, player.Id)?.Brought ?? 0) + brought));
    }

    /// <summary>
    /// Fifty stored rows are enough: whoever stands lower can't reach the first fifty once the town
    /// is mixed in.
    /// </summary>
    public GetExploreRankListResponseData World(ActivityMainData activity) => List(activity,
        scores.Where($"Activity = {activity.ID} ORDER BY Brought DESC, Player LIMIT {Ranked}").Select(Describe).Concat(TownJourneys.In(activity, world.Now)));

    public GetExploreRankListResponseData Friends(ActivityMainData activity)
    {
        var friends = player.Get<Friends>();
        return List(activity,
            friends.All.Append(player.Id).Select(id => scores.Find(activity.ID, id)).OfType<JourneyScore>().Select(Describe)
                .Concat(friends.Company().Select(neighbour => TownJourneys.Of(neighbour, activity, world.Now))));
    }

    GetExploreRankListResponseData List(ActivityMainData activity, IEnumerable<ExploreRankListData> rows)
    {
        var (mine, town) = (scores.Find(activity.ID, player.Id)?.Brought ?? 0, TownJourneys.In(activity, world.Now));
        // Counts who has more, so equals share a place: with 30, two players and one neighbour
        // above her make 1 + 2 + 1 = 4. Zero means unranked.
        var place = mine == 0 ? 0 : 1 + scores.Count($"Activity = {activity.ID} AND Brought > {mine}") + town.Count(one => one.collect > mine);
        // Place and total concern the whole event, even when the rows are only friends.
        return new([.. rows.OrderByDescending(row => row.collect).Take(Ranked)], mine, scores.Count($"Activity = {activity.ID}") + town.Length, place);
    }

    ExploreRankListData Describe(JourneyScore score)
    {
        var other = world.Player(score.Player);
        var profile = other.Get<Profile>();
        return new(score.Player, profile.Nickname, profile.Head, other.Count(ItemID.Exp), score.Brought, other.HeadFrame);
    }
}

public sealed partial class ActivityModule
{
    public GetExploreRankListResponseData getActivityWorldRank(int activityid) => new JourneyRanks(player, world).World(Journeys(activityid));
    public GetExploreRankListResponseData getActivityFriendRank(int activityid) => new JourneyRanks(player, world).Friends(Journeys(activityid));

    ActivityMainData Journeys(int activity) =>
        ActivityMainTemplate.Row(activity) is { Type: ActivityType.ActivityExplore } row && row.IsOpenAt(world.Now) ? row : throw new Refused(ErrorCode.ActivityOver);
}

/// The counter at which the dolls' event sells.
public sealed class JourneyShop(Account player, World world) : IActivityState
{
    public int ShopOf(ActivityMainData activity, string? season) => activity.Type == ActivityType.ActivityExplore ? Cells.Parse<int>(activity.Param1) : 0;
    public object? StateOf(ActivityMainData activity) => ShopOf(activity, null) is > 0 and var shop ? new ActivityData(activity.ID, new ActivityShops(player, world).Tell(shop)) : null;
}
