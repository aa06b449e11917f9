namespace Hemline;

/// A player's place in the ranking of a stage.
public sealed record StageRankItemInfo(int Rank, StageRank_Data Data, int StageID)
{
    /// Who it is, if she lives in the town. Otherwise it is a player.
    public NPCData? Neighbour { get; } = Townspeople.Find(Data.openid);

    public string Name => Contestants.NameOf(Data.openid, Data.name);
    public string HeadPath => Contestants.HeadOf(Data.openid, Data.hashkey);

    /// Best first; equal scores stay as the server sent them.
    public static StageRankItemInfo[] Order(IEnumerable<StageRank_Data> ranking, int stageID) =>
        [.. ranking.OrderByDescending(player => player.score).Select((player, index) => new StageRankItemInfo(index + 1, player, stageID))];

    /// The player and the friend below her, if there is one with fewer points.
    public static (StageRankItemInfo Self, StageRankItemInfo Friend)? PassedFriend(StageRank_Data[]? friends, int stageID)
    {
        var ranking = Order(friends ?? [], stageID);
        var own = Array.FindIndex(ranking, place => place.Data.openid == Player.Me.OpenId);
        if (own < 0 || own + 1 >= ranking.Length || ranking[own].Data.score <= ranking[own + 1].Data.score) return null;
        // The ranking may know her from before this contest.
        var self = ranking[own] with { Data = ranking[own].Data with { exp = Player.Me.Exp } };
        return (self, ranking[own + 1]);
    }
}
