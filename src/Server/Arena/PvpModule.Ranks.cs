/*
 * Merges stored entries and template strangers into contest rank lists by turning both into the
 * same kind of line, and shows one competitor up close.
 */
namespace Hemline.GameServer;

public sealed partial class PvpModule
{
    const int Ranked = 100;

    /// <summary>
    /// A hundred entries are enough to fetch, since strangers can only push players down: whoever
    /// is 101st among the players can't be in the merged first hundred.
    /// </summary>
    public GetPVPRankListResponseData get_world_ranklist() =>
        new([.. Ranks.Best(Ranked).Select(Rank).Concat(PVPStrangerTemplate.All.Select(Rank)).OrderByDescending(line => line.score).Take(Ranked)]);

    /// She among them, if there are any.
    public GetPVPRankListResponseData get_friend_ranklist()
    {
        var friends = player.Get<Friends>();
        // Find gives null for a friend without a contest this season, and OfType drops her.
        PVPRankListData[] others = [.. friends.All.Select(Ranks.Find).OfType<ArenaEntry>().Select(Rank), .. friends.Company().Select(Rank)];
        return new([.. others.Length > 0 && Ranks.Find(player.Id) is { } own ? others.Append(Rank(own)).OrderByDescending(line => line.score) : others.OrderByDescending(line => line.score)]);
    }

    PVPRankListData Rank(ArenaEntry entry)
    {
        var card = world.CardOf(entry.Player);
        return new(entry.Player, card.Nickname, card.Head, entry.Score, card.Exp, card.HeadFrame);
    }

    PVPRankListData Rank(PVPStrangerData stranger) => new(stranger.OpenID, "", "", Ranks.ScoreOf(stranger), stranger.Exp, stranger.Frame);

    /// Only of those who compete. Without a role she hasn't yet.
    public PlayerViewData getplayerview(string openid)
    {
        // A stranger is dressed afresh for the topic and the day, while a player appears in the
        // role and clothes that her entry has kept.
        if (PVPStrangerTemplate.Find(openid) is { } stranger) return stranger.In(PVPStrangerTemplate.Dress(stranger, Topic, Calendar.Today(world.Now)), world.Now);
        if (Ranks.Find(openid) is { } entry) return world.Player(openid).SeenAs(entry.RoleID, entry.Equips);
        return openid == player.Id ? player.SeenAs(0, []) : throw new Refused(ErrorCode.NotRanked);
    }
}
