using System.Numerics;

namespace Hemline;

/// What lies in a cell beside its piece. Ice and boxes have a bit for each time they must be hit.
[Flags]
public enum Layers
{
    None = 0,
    Hole = 1,
    Jelly = 2,
    Ice1 = 4,
    Ice2 = 8,
    Chocolate = 16,
    Cage = 32,
    Block1 = 64,
    Block2 = 128,
    Block3 = 256,
    SteelBlock = 512,

    /// Here ingredients leave the board.
    IngredientExit = 1024,
    Web = 2048,
}

/// What fills a cell or lies over its piece. A new kind is a bit above and a line below.
public sealed record CellLayer(char Letter, Layers Bits, TargetType Target, int Score, string Picture, string Sound)
{
    /// From the top down: a hit takes the first that is there.
    public static readonly CellLayer[] All =
    [
        new('#', Layers.SteelBlock, TargetType.None, 0, "icons/items/block-steel", "") { Fills = true, Lasts = true },
        new('3', Layers.Block1 | Layers.Block2 | Layers.Block3, TargetType.Block, 40, "icons/items/block-box-3", "box_open") { Fills = true, BreaksFromBeside = true },
        new('2', Layers.Block1 | Layers.Block2, TargetType.Block, 40, "icons/items/block-box-2", "box_open") { Fills = true, BreaksFromBeside = true },
        new('1', Layers.Block1, TargetType.Block, 40, "icons/items/block-box-1", "box_open") { Fills = true, BreaksFromBeside = true },
        new('+', Layers.Cage, TargetType.Cage, 60, "icons/items/block-cage", "chain_break") { Holds = true },
        new('w', Layers.Web, TargetType.Cage, 60, "icons/items/block-web", "web_break") { Holds = true, BreaksFromBeside = true },
        new('%', Layers.Chocolate, TargetType.Chocolate, 60, "icons/items/block-chocolate", "chocolate_snap") { Fills = true, BreaksFromBeside = true },
        new('I', Layers.Ice1 | Layers.Ice2, TargetType.Ice, 40, "icons/items/block-ice-2", "ice_break") { IsThin = true },
        new('i', Layers.Ice1, TargetType.Ice, 40, "icons/items/block-ice-1", "ice_break") { IsThin = true },
    ];

    /// It is the only one that a hit brings, not takes.
    public static readonly CellLayer Jelly = new('j', Layers.Jelly, TargetType.Jelly, 40, "icons/items/block-jelly-1", "jam_spread");

    public static readonly Layers Breakable = Where(layer => !layer.Lasts), Filling = Where(layer => layer.Fills), Holding = Where(layer => layer.Holds);
    static readonly Layers any = Where(_ => true);

    /// What one hit takes of it.
    public Layers Bit { get; } = (Layers)(1 << BitOperations.Log2((uint)Bits));

    /// No piece has room beside it.
    public bool Fills { get; init; }

    /// The piece below it stays where it is, and is spared by the first hit.
    public bool Holds { get; init; }

    /// It goes together with the piece.
    public bool IsThin { get; init; }

    /// It also gives way when a piece beside it goes.
    public bool BreaksFromBeside { get; init; }

    public bool Lasts { get; init; }

    public static CellLayer Of(Layers bit) => bit == Layers.Jelly ? Jelly : Top(bit)!;

    public static CellLayer? Top(Layers cell)
    {
        if ((cell & any) == 0) return null;
        foreach (var layer in All)
            if ((cell & layer.Bit) != 0) return layer;
        return null;
    }

    static Layers Where(Predicate<CellLayer> fits) => All.Where(layer => fits(layer)).Aggregate(Layers.None, (bits, layer) => bits | layer.Bit);
}
