namespace Hemline;

public enum CueKind
{
    /// A piece goes to a neighbouring cell, or comes back from it.
    Move,

    /// A piece comes into being: made by a match, or at the edge, from where it falls.
    Create,

    /// A piece falls. Value is where its way begins in the turn's Steps, and the first number there is how many cells it has.
    Fall,

    /// It has come to rest.
    Land,

    /// A piece bursts. If it has a To, it goes there, to become part of something better.
    Vanish,

    /// A piece becomes another, or its number changes.
    Become,

    /// A piece has taken wing and circles; then it makes for To.
    TakeWing,
    Fly,

    /// A row or a column is cleared from here; Value is 1 for a column.
    Beam,
    Blast,
    Lightning,

    /// A helper flies to a piece; Value is 1 for the large one.
    Throw,

    /// The layers of a cell have changed. Value holds those that are left, To the one that came or went.
    Layer,

    /// A big find is free; Value is its number.
    Find,

    /// What counts for a goal flies to its counter. Value is the goal.
    Collect,

    /// It has arrived: the goal in To has Value more to go, usually one less. Who flies later may be there first.
    Count,
    Score,
    Moves,

    /// One more match in the chain.
    Combo,
    Praise,

    /// A move that was left over flies from its counter to a piece.
    Trail,
    Bonus,
    NoMoreMatch,

    /// Pieces shrink away, and come back in other colours.
    Refresh,
    Win,
    Lose,
}

/// What is seen or heard at one moment of a turn.
public readonly record struct Cue(
    CueKind Kind, double Time, int Piece = 0, int Cell = Grid.None, int To = Grid.None, double Seconds = 0, int Value = 0,
    PieceType Type = default, int Color = PieceColor.None);

/// All that follows from one move, worked out before any of it is shown: when what happens, in order.
public sealed class Turn
{
    readonly List<Cue> cues = new(256);
    readonly List<int> steps = new(256);

    public IReadOnlyList<Cue> Cues => cues;

    /// The ways of falling pieces, one after another.
    public IReadOnlyList<int> Steps => steps;

    /// How long it takes until the player can go on.
    public double Seconds { get; internal set; }

    /// How many matches followed from one another.
    public int ComboCount { get; internal set; }

    /// It stands. A move without a match is taken back.
    public bool IsMade { get; internal set; }

    /// A move that the player could make next; empty if there is none or the game is over.
    public int[] Hint { get; internal set; } = [];

    /// Most come in their order; a few are known long before.
    internal void Add(Cue cue)
    {
        var place = cues.Count;
        while (place > 0 && cues[place - 1].Time > cue.Time) place--;
        cues.Insert(place, cue);
    }

    internal int AddSteps(List<int> way)
    {
        steps.Add(way.Count);
        steps.AddRange(way);
        return steps.Count - way.Count - 1;
    }

    /// What goes while a better piece is made, goes into it.
    internal void Gather(double time, ReadOnlySpan<int> pieces, int cell)
    {
        for (var i = cues.Count - 1; i >= 0 && cues[i].Time >= time; i--)
            if (cues[i].Kind == CueKind.Vanish && pieces.Contains(cues[i].Piece)) cues[i] = cues[i] with { To = cell };
    }
}

/// A falling piece grows faster and faster.
public static class Falling
{
    const double Speed = 8, Growth = 10;

    public static double Seconds(int cells) => (Math.Sqrt(Speed * Speed + 2 * Growth * cells) - Speed) / Growth;

    /// How many cells it has passed by then.
    public static double Passed(double seconds) => (Speed + Growth / 2 * seconds) * seconds;
}
