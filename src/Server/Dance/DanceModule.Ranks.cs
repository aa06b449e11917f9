namespace Hemline.GameServer;

/// Who has danced most together at a ball.
public sealed partial class DanceModule
{
    const int Ranked = 100;

    /// What the best dancer of the town has together after a day.
    const float BestADay = 260;

    readonly Rows<DanceScore> scores = world.Rows<DanceScore>();

    void SaveRank() => scores.Save(new(dances.Ball, player.Id, dances.Collected));

    /// The best, with the townspeople among them, and how many there are in all. What this call has changed no query knows yet.
    (DanceScore[] Best, int Better, int Total) RanksIn(ActivityMainData ball)
    {
        DanceScore[] neighbours = [.. PVPStrangerTemplate.All.Select(neighbour => ScoreOf(neighbour, ball)).Where(row => row.Score > 0)];
        var (mine, id) = (dances.Collected, ball.ID);
        var best = scores.Where($"Dance = {id} AND Player <> {player.Id} ORDER BY Score DESC, Player LIMIT {Ranked}").Concat(neighbours);
        var others = scores.Count($"Dance = {id} AND Player <> {player.Id}") + neighbours.Length;
        var better = scores.Count($"Dance = {id} AND Player <> {player.Id} AND Score > {mine}") + neighbours.Count(row => row.Score > mine);
        return ([.. (mine > 0 ? best.Append(new(id, player.Id, mine)) : best).OrderByDescending(row => row.Score).Take(Ranked)], better, mine > 0 ? others + 1 : others);
    }

    int PlaceIn((DanceScore[] Best, int Better, int Total) ranks) => dances.Collected > 0 ? ranks.Better + 1 : 0;

    public GetDanceRankListResponseData get_dance_world_rank(int danceid)
    {
        var ranks = RanksIn(Enter(danceid));
        return new([.. ranks.Best.Select(SeenIn)], dances.Collected, ranks.Total, PlaceIn(ranks));
    }

    /// She and her friends.
    public GetDanceRankListResponseData get_dance_friend_rank(int danceid)
    {
        var ball = Enter(danceid);
        var ranks = RanksIn(ball);
        var friends = player.Get<Friends>().Everybody().Select(friend => PVPStrangerTemplate.Find(friend) is { } neighbour ? ScoreOf(neighbour, ball) : scores.Find(danceid, friend));
        var own = dances.Collected > 0 ? new DanceScore(danceid, player.Id, dances.Collected) : null;
        return new([.. friends.Append(own).OfType<DanceScore>().Where(row => row.Score > 0).OrderByDescending(row => row.Score).Select(SeenIn)], dances.Collected, ranks.Total, PlaceIn(ranks));
    }

    /// They dance every day, as well as they dress.
    DanceScore ScoreOf(PVPStrangerData neighbour, ActivityMainData ball)
    {
        var days = (Math.Min(world.Now, ball.EndTime) - ball.StartTime) / (float)Calendar.DaySeconds;
        return new(ball.ID, neighbour.OpenID, (int)(days * BestADay * (float)neighbour.Skill));
    }

    DanceRankListData SeenIn(DanceScore row)
    {
        if (PVPStrangerTemplate.Find(row.Player) is { } neighbour) return new(row.Player, "", "", neighbour.Exp, row.Score, neighbour.Frame);
        var other = world.Player(row.Player);
        var profile = other.Get<Profile>();
        return new(row.Player, profile.Nickname, profile.Head, other.Count(ItemID.Exp), row.Score, other.HeadFrame);
    }

    /// In what she has danced last, or as she is at home. Nobody is shown who doesn't stand in the ranking.
    public PlayerViewData getplayerview(string openid, int danceid)
    {
        if (PVPStrangerTemplate.Find(openid) is { } neighbour) return neighbour.AtHome(world.Now);
        if (openid != player.Id && scores.Find(danceid, openid) == null) throw new Refused(ErrorCode.NotRanked);
        var (other, hers) = (world.Player(openid), world.Player(openid).Get<Dances>());
        return hers.Role == 0 ? new UserModule(player, world).getplayerview(openid) : other.SeenAs(hers.Role, hers.Outfit);
    }
}

[Stored("Dance, Score")]
public sealed record DanceScore([Key] int Dance, [Key] string Player, int Score);
