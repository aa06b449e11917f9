namespace Hemline;

/// A level as the rules need it: what is in each cell at first, and which way pieces fall.
public sealed class BoardLayout
{
    const string Colours = "RMSBGW";

    /// What may stand in each drawing.
    public static readonly Dictionary<string, string> Letters = new()
    {
        ["board"] = ". *@cs" + Colours + LettersOf(layer => layer.Fills),
        ["forms"] = ". -|o^!",
        ["over"] = ". " + LettersOf(layer => !layer.Fills),
        ["under"] = ". jHGM",
        ["ways"] = ". xe^<>abcABC",
    };

    /// Where big finds lie hidden: the letter stands in their upper left cell.
    static readonly Dictionary<char, (int Width, int Height)> finds = new() { ['H'] = (2, 2), ['G'] = (2, 3), ['M'] = (3, 2) };

    readonly LevelData level;

    public BoardLayout(LevelData level)
    {
        this.level = level;
        (Width, Height) = (level.Board[0].Length, level.Board.Length);
        Array.Fill(Layers, Hemline.Layers.Hole);
        Array.Fill(Preset, Piece.None);
        Array.Fill(Next, Grid.None);
        Array.Fill(Previous, Grid.None);
        Array.Fill(Gravity, Grid.Down);
        for (var x = 0; x < Width; x++)
            for (var y = 0; y < Height; y++) ReadCell(x, y);
        Cells = [.. Columns.SelectMany(column => column)];
        CellsFromBelow = [.. Columns.SelectMany(column => column.Reverse())];
        LinkCells();
        Guide = [.. level.Guide.Select(GuideInfo.Read)];
    }

    public int Width { get; }
    public int Height { get; }
    public int Colors => level.ItemColorCount;
    public int Moves => level.PresetMoveCount;
    public int BombTime => level.BombTimerCount;
    public int[] StarScores => level.StarScores;
    public int Seed => level.RandomSeed;
    public IEnumerable<LevelTarget> Targets => level.Targets.Select(target => new LevelTarget((TargetType)target.TemplateID, target.Count));

    public Layers[] Layers { get; } = new Layers[Grid.Size];
    public Piece[] Preset { get; } = new Piece[Grid.Size];

    /// From where pieces come into a cell, and where they go.
    public int[] Previous { get; } = new int[Grid.Size];
    public int[] Next { get; } = new int[Grid.Size];
    public int[] Gravity { get; } = new int[Grid.Size];

    /// All that are no holes, column by column.
    public int[] Cells { get; }
    public int[] CellsFromBelow { get; }
    public List<int> Entries { get; } = [];

    /// The ends of all ways.
    public List<int> Exits { get; } = [];
    public List<BigItem> BigItems { get; } = [];
    public List<GuideInfo> Guide { get; }

    /// Pairs of pockets: what goes into the first comes out of the second.
    public List<(int In, int Out)> Teleports { get; } = [];

    IEnumerable<int[]> Columns => Enumerable.Range(0, Width).Select(x =>
        Enumerable.Range(0, Height).Select(y => Grid.At(x, y)).Where(cell => !IsHole(cell)).ToArray());

    public bool IsInside(int cell) => Grid.X(cell) >= 0 && Grid.X(cell) < Width && Grid.Y(cell) >= 0 && Grid.Y(cell) < Height;

    /// Whether there is any of this at first.
    public bool Has(Layers layer)
    {
        foreach (var cell in Cells)
            if ((Layers[cell] & layer) != 0) return true;
        return false;
    }

    public bool IsHole(int cell) => (Layers[cell] & Hemline.Layers.Hole) != 0;

    static char Letter(string[]? drawing, int x, int y) => drawing?.Length > y && drawing[y].Length > x ? drawing[y][x] : '.';

    void ReadCell(int x, int y)
    {
        var cell = Grid.At(x, y);
        var letter = level.Board[y][x];
        if (letter == ' ') return;
        Layers[cell] = BitsOf(letter, fills: true) | BitsOf(Letter(level.Over, x, y), fills: false);
        Preset[cell] = ReadPiece(letter, Letter(level.Forms, x, y));

        var under = Letter(level.Under, x, y);
        if (under == 'j') Layers[cell] |= Hemline.Layers.Jelly;
        if (finds.TryGetValue(under, out var size)) BigItems.Add(new(cell, size.Width, size.Height));

        var way = Letter(level.Ways, x, y);
        if (way == 'x') Layers[cell] |= Hemline.Layers.IngredientExit;
        Gravity[cell] = way switch { '^' => Grid.Up, '>' => Grid.Right, '<' => Grid.Left, _ => Grid.Down };
    }

    static string LettersOf(Func<CellLayer, bool> fits) => string.Concat(CellLayer.All.Where(fits).Select(layer => layer.Letter));
    static Layers BitsOf(char letter, bool fills) => Array.Find(CellLayer.All, layer => layer.Letter == letter && layer.Fills == fills)?.Bits ?? 0;

    static Piece ReadPiece(char letter, char form) => letter switch
    {
        'c' => Make(PieceType.Ingredient, PieceColor.Ingredient1),
        's' => Make(PieceType.Ingredient, PieceColor.Ingredient2),
        '@' => Make(PieceType.Spiral, PieceColor.Spiral),
        '*' => Make(PieceType.MultiColor, PieceColor.MultiColor),
        _ when Colours.Contains(letter) => Make(form switch
        {
            '-' => PieceType.RowStriped,
            '|' => PieceType.ColumnStriped,
            'o' => PieceType.Package,
            '^' => PieceType.Marmalade,
            '!' => PieceType.TimeBomb,
            _ => PieceType.Plain,
        }, Colours.IndexOf(letter)),
        _ => Piece.None,
    };

    static Piece Make(PieceType type, int color) => new() { Type = type, Color = color, IsPreset = true };

    /// Pieces enter where nothing but holes lies before a cell, or where an e is drawn. A small letter leads to the same capital one.
    void LinkCells()
    {
        foreach (var cell in Cells)
        {
            var way = WayAt(cell);
            if (way is >= 'A' and <= 'C')
            {
                var from = Array.Find(Cells, other => WayAt(other) == char.ToLowerInvariant(way));
                if (from == 0) continue;
                Teleports.Add((from, cell));
                Previous[cell] = from;
            }
            else if (way != 'e' && !IsHole(cell - Gravity[cell])) Previous[cell] = cell - Gravity[cell];
            else if (way == 'e' || IsAtEdge(cell)) Entries.Add(cell);
        }
        foreach (var cell in Cells)
            if (Previous[cell] != Grid.None && Next[Previous[cell]] == Grid.None) Next[Previous[cell]] = cell;
            else Previous[cell] = Grid.None;
        Exits.AddRange(Cells.Where(cell => Next[cell] == Grid.None));
        // From the top row to the lowest.
        Entries.Sort();
    }

    char WayAt(int cell) => Letter(level.Ways, Grid.X(cell), Grid.Y(cell));

    bool IsAtEdge(int cell)
    {
        for (var before = cell - Gravity[cell]; IsInside(before); before -= Gravity[cell])
            if (!IsHole(before)) return false;
        return true;
    }

    /// What is wrong with a drawn level; null if it can be played.
    public string? Fault()
    {
        if (Width is < Grid.Fewest or > Grid.Most || Height is < Grid.Fewest or > Grid.Most)
            return $"a board has {Grid.Fewest} to {Grid.Most} cells each way, this one {Width} × {Height}";
        if (Cells.FirstOrDefault(cell => WayAt(cell) is >= 'A' and <= 'C' && Previous[cell] == Grid.None) is > 0 and var pocket)
            return $"nothing leads into pocket {WayAt(pocket)}: it needs one small {char.ToLowerInvariant(WayAt(pocket))}";
        if (BigItems.Find(item => item.Cells.Any(IsHole)) is { } find) return $"the find at {Name(find.Cell)} has no room";
        if (Guide.Find(step => step.Cells.Any(IsHole)) is { } step) return $"guide {step.NpcKey} names a cell that isn't there";
        var reached = 0;
        foreach (var exit in Exits)
            for (var cell = exit; cell != Grid.None; cell = Previous[cell]) reached++;
        return reached < Cells.Length ? "pieces would fall in a circle for ever" : null;
    }

    /// "3,5" is the fourth from the left, the sixth from above.
    public static string Name(int cell) => $"{Grid.X(cell)},{Grid.Y(cell)}";

    public static int CellAt(string name) =>
        name.Split(',') is [var x, var y] && int.TryParse(x, out var column) && int.TryParse(y, out var row) && column is >= 0 and < Grid.Most && row is >= 0 and < Grid.Most
            ? Grid.At(column, row) : throw new FormatException($"'{name}' is no cell");
}

/// One step of what a level teaches: something is said, and if it has cells, the first one's piece is to go to the second. All of them are lit.
public sealed record GuideInfo(int NpcKey, int[] Cells)
{
    public bool IsSwap => Cells.Length > 1;

    /// "3 2,4 2,5 0,5": text and cells.
    public static GuideInfo Read(string drawn) => drawn.Split(' ') is [var text, .. var cells] && int.TryParse(text, out var key) && cells.Length != 1
        ? new(key, [.. cells.Select(BoardLayout.CellAt)]) : throw new FormatException($"'{drawn}' is no step: it needs the number of its text, then none or more than one cell as in 3,5");
}

/// A find that lies below several cells, and is free when nothing covers them any more.
public sealed record BigItem(int Cell, int Width, int Height)
{
    public IEnumerable<int> Cells => Enumerable.Range(0, Width * Height).Select(part => Cell + part % Width * Grid.Right + part / Width * Grid.Down);
}
