namespace Hemline.GameServer;

/// A player in one season, for all to see. Others meet her in what she has dressed in for the topic.
[Stored("Season, Score, Player", "Season, Topic, Score, Player")]
public sealed record ArenaEntry([Key] int Season, [Key] string Player, int Score, int Topic, int RoleID, int[] Equips);

/// How many players have that score. So a place is a short sum, however many there are.
[Stored]
public sealed record ArenaStep([Key] int Season, [Key] int Score, int Players);

/// Who stands where in a season, strangers among the players.
public sealed class ArenaRanks(World world, int season)
{
    /// So many on either side are near, if their score is.
    const int Neighbours = 3, Reach = 150;

    readonly Rows<ArenaEntry> entries = world.Rows<ArenaEntry>();
    readonly Rows<ArenaStep> steps = world.Rows<ArenaStep>();

    /// Where the player of this call stood before it. Queries don't know yet what has changed.
    ArenaEntry? before;

    public int ScoreOf(PVPStrangerData stranger) => stranger.ScoreIn(PVPSeasonTemplate.Row(season), world.Now);

    /// Null before her first contest of the season.
    public ArenaEntry? Find(string player) => entries.Find(season, player);

    public void Move(ArenaEntry entry)
    {
        before = Find(entry.Player);
        if (before?.Score != entry.Score)
        {
            if (before != null) Count(before.Score, -1);
            Count(entry.Score, 1);
        }
        entries.Save(entry);
    }

    void Count(int score, int players)
    {
        var step = steps.Find(season, score) ?? new(season, score, 0);
        steps.Save(step with { Players = step.Players + players });
    }

    public int PlaceOf(ArenaEntry entry)
    {
        var better = steps.Sum(nameof(ArenaStep.Players), $"Season = {season} AND Score > {entry.Score}") - (before?.Score > entry.Score ? 1 : 0);
        return (int)better + PVPStrangerTemplate.All.Count(stranger => ScoreOf(stranger) > entry.Score) + 1;
    }

    public int Total => (int)steps.Sum(nameof(ArenaStep.Players), $"Season = {season}") + PVPStrangerTemplate.All.Count;

    public ArenaEntry[] Best(int count) => entries.Where($"Season = {season} ORDER BY Score DESC, Player DESC LIMIT {count}");

    /// Players beside her who have dressed for that topic.
    public ArenaEntry[] Near(string player, int score, int topic) =>
    [
        .. entries.Where($"""
            Season = {season} AND Topic = {topic} AND (Score, Player) > ({score}, {player}) AND Score <= {score + Reach}
            ORDER BY Score, Player LIMIT {Neighbours}
            """),
        .. entries.Where($"""
            Season = {season} AND Topic = {topic} AND (Score, Player) < ({score}, {player}) AND Score >= {score - Reach}
            ORDER BY Score DESC, Player DESC LIMIT {Neighbours}
            """),
    ];
}
