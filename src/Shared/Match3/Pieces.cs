namespace Hemline;

/// What a piece can do. Its colour says with which others it goes.
public enum PieceType
{
    Plain,
    MultiColor,
    Marmalade,
    Package,

    /// Clears its row.
    RowStriped,

    /// Clears its column.
    ColumnStriped,
    Ingredient,
    TimeBomb,
    Spiral,
}

public static class PieceColor
{
    public const int None = -1, Count = 6, Ingredient1 = 20, Ingredient2 = 21, Spiral = 254, MultiColor = 255;
}

/// A piece on the board.
public struct Piece
{
    public static readonly Piece None = new() { Color = PieceColor.None };

    /// By which a turn names it; 0 where there is none.
    public int Id;
    public PieceType Type;
    public int Color;

    /// A time bomb goes off after so many turns.
    public int Time;
    public bool IsPreset;

    /// Made by what happens just now, which therefore spares it.
    public bool IsJustCreated;

    /// Something flies to it already.
    public bool IsMarmaladeTarget;

    /// What one that flies lets go off where it lands; a plain piece does nothing.
    public PieceType Carried;

    public readonly bool Exists => Id != 0;
    public readonly bool CanMatch => Exists && Type is not (PieceType.MultiColor or PieceType.Spiral or PieceType.Ingredient);
    public readonly bool CanDestroy => Exists && Type != PieceType.Ingredient;
    public readonly bool IsBonusItem => Exists && Type is >= PieceType.MultiColor and <= PieceType.ColumnStriped;
    public readonly bool IsStriped => Type is PieceType.RowStriped or PieceType.ColumnStriped;
}

/// What a level asks for.
public enum TargetType
{
    None,
    RedItem,
    YellowItem,
    GreenItem,
    PurpleItem,
    BlueItem,
    OrangeItem,
    Ingredient1 = 21,
    Ingredient2,
    Jelly = 31,
    Ice,
    Chocolate,
    Cage,
    Block,
    SpiralItem,
    BigItem = 50,
}

/// One goal, and how far the player has come with it.
public sealed class LevelTarget(TargetType type, int count)
{
    /// What the board itself brings is added to the goal: all its ice, all its snails.
    public const int All = -1;

    public TargetType Type => type;
    public int GoalCount { get; internal set; } = Math.Max(0, count);
    public int CollectedCount { get; internal set; }

    /// Below 0 if there was more than asked for.
    public int Rest => GoalCount - CollectedCount;
    public int Left => Math.Max(0, Rest);

    public static TargetType Of(Piece piece) => piece switch
    {
        { Type: PieceType.TimeBomb } => TargetType.None,
        { Color: >= 0 and < PieceColor.Count } => (TargetType)(piece.Color + 1),
        { Color: PieceColor.Ingredient1 } => TargetType.Ingredient1,
        { Color: PieceColor.Ingredient2 } => TargetType.Ingredient2,
        { Color: PieceColor.Spiral } => TargetType.SpiralItem,
        _ => TargetType.None,
    };
}
