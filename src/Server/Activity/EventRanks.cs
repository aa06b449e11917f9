/*
 * Keeps a stored score for each player and activity, and builds the ranking lists that the player
 * sees. Add raises her score; World, Friends and Own go through List, which merges their rows,
 * adds the numbers of TownInEvents to the counts and works out her own place.
 */
namespace Hemline.GameServer;

/// What a player has brought together of an event's currency, for all to see.
[Stored("Activity, Brought, Player")]
public sealed record EventScore([Key] int Activity, [Key] string Player, int Brought);

/// Who has brought most together in an event.
sealed class EventRanks(Account player, World world)
{
    const int Ranked = 100;

    readonly Rows<EventScore> scores = world.Rows<EventScore>();

    /// Only the event's own currency counts.
    public void Add(ActivityMainData? activity, IEnumerable<TemplateIDNumber> items)
    {
        if (activity == null) return;
        var brought = items.Where(item => item.templateid == activity.CollectTemplateID).Sum(item => item.num);
        // Saves the old total plus the new amount under the same key. When nothing counted, no row
        // is written, so the number of ranked players doesn't grow.
        if (brought > 0) scores.Save(new(activity.ID, player.Id, Brought(activity, player.Id) + brought));
    }

    public int Brought(ActivityMainData activity, string openid) => scores.Find(activity.ID, openid)?.Brought ?? 0;

    /// <summary>
    /// The query may already cut at 100, since whoever is below that among the players can't get
    /// into the first 100 once the town is merged. List sorts and cuts again.
    /// </summary>
    public GetExploreRankListResponseData World(ActivityMainData activity) => List(activity,
        scores.Where($"Activity = {activity.ID} ORDER BY Brought DESC, Player LIMIT {Ranked}").Select(Describe).Concat(TownInEvents.In(activity, world.Now)));

    public GetExploreRankListResponseData Friends(ActivityMainData activity)
    {
        var friends = player.Get<Friends>();
        return List(activity,
            friends.All.Append(player.Id).Select(id => scores.Find(activity.ID, id)).OfType<EventScore>().Select(Describe)
                .Concat(friends.Company().Select(neighbour => TownInEvents.Of(neighbour.OpenID, activity, world.Now))));
    }

    /// Where she stands herself, without the others.
    public GetExploreRankListResponseData Own(ActivityMainData activity) => List(activity, []);

    GetExploreRankListResponseData List(ActivityMainData activity, IEnumerable<ExploreRankListData> rows)
    {
        var mine = Brought(activity, player.Id);
        // Place 0 means that she has no score. Otherwise it is one more than those ahead: if Count
        // gives 2 and Better gives 3, she is 6th. Players with equal scores don't push each other
        // down.
        var place = mine == 0 ? 0 : 1 + scores.Count($"Activity = {activity.ID} AND Brought > {mine}") + TownInEvents.Better(mine, activity, world.Now);
        return new([.. rows.OrderByDescending(row => row.collect).Take(Ranked)], mine, scores.Count($"Activity = {activity.ID}") + TownInEvents.Total, place);
    }

    ExploreRankListData Describe(EventScore score)
    {
        var card = world.CardOf(score.Player);
        return new(score.Player, card.Nickname, card.Head, card.Exp, score.Brought, card.HeadFrame);
    }
}
