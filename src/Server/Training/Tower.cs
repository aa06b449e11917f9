namespace Hemline.GameServer;

/// How far a player has climbed this season.
public sealed class Tower
{
    public int Season { get; set; }

    /// The highest floor of which every door is done.
    public int Level { get; set; }

    /// The medal of each door that she has passed.
    public Dictionary<int, TrainingHouseScoreType> Scores { get; set; } = [];

    /// The dressing door that she has opened and not yet left.
    public Riddle? Riddle { get; set; }

    /// The board that she has begun and not yet won, and when that was.
    public int Board { get; set; }
    public ulong Begun { get; set; }

    /// The help that lies ready on a board, by its guid. It is hers until it has been used.
    public long Boost { get; set; }

    /// The one that was used last.
    public long Spent { get; set; }

    /// Where she was before this season. A clock that was ahead comes back to it, and no door pays twice.
    public Climb? Before { get; set; }

    public void Enter(int season)
    {
        var (level, scores) = Before?.Season == season ? (Before.Level, Before.Scores) : (0, []);
        if (Scores.Count > 0) Before = new(Season, Level, Scores);
        (Season, Level, Scores, Riddle, Board, Boost) = (season, level, scores, null, 0, 0);
    }

    public int[] With(TrainingHouseScoreType score) => [.. Scores.Where(door => door.Value == score).Select(door => door.Key)];

    public void Pass(int door, TrainingHouseScoreType score)
    {
        Scores[door] = score;
        foreach (var floor in TrainingHouseStageTemplate.FloorsOf(Season).SkipWhile(floor => floor[0].Level <= Level).TakeWhile(floor => floor.All(stage => Scores.ContainsKey(stage.StageID))))
            Level = floor[0].Level;
    }
}

public sealed record Climb(int Season, int Level, Dictionary<int, TrainingHouseScoreType> Scores);

/// What a dressing door asks for, as far as she has found it.
public sealed class Riddle
{
    public int Stage { get; set; }
    public List<int> Worn { get; set; } = [];
    public List<int> Outlined { get; set; } = [];
    public Dictionary<int, int> Used { get; set; } = [];

    /// Friends who have offered to lend something, and what.
    public Dictionary<string, int[]> Lenders { get; set; } = [];

    public void PutOn(int piece)
    {
        Worn.Add(piece);
        Outlined.Remove(piece);
    }
}

/// What counts for one day only.
public sealed class TowerToday
{
    /// Where she stood when the day began.
    public int? Level { get; set; }
    public bool IsPaid { get; set; }

    /// Keys that Imani hands out every morning, and what is gone of them.
    public int KeysUsed { get; set; }
}

/// A player's place in one of the three rankings of a season, for all to see.
[Stored("Season, Category, Score, Level")]
public sealed record TowerScore([Key] int Season, [Key] int Category, [Key] string Player, int Score, int Count, int Level);

/// How a board is played, for whoever balances them. Of the last time also the special pieces that went off, and the help that was used.
[Stored("Door")]
public sealed record BoardPlays([Key] string Player, [Key] int Door, int Plays, int Wins, int[] LastCounts);
