/*
 * Draws the board as layers in cell units, with the middle of the first cell at 0, 0. Ground and
 * binding are costly and change only with the layout, so Prepare draws them once onto sheets that
 * Draw then reuses. Between them come jelly, finds, pieces and covers; sparks, pieces in the air
 * and the veil of a lesson lie above the binding. Nearly all pictures go through DrawPicture,
 * which turns cells into units. Poses come from the actors at the current clock time.
 */
using SkiaSharp;

namespace Hemline;

// What stands on the board, from below to above. The cloth and its binding are drawn once.
public sealed partial class Board
{
    const float PieceSize = 0.86f, CoverSize = 0.96f, JellySize = 0.98f, NapSize = 0.32f;

    /// <summary>
    /// The number of a PieceType is the index into forms, and a colour that into kinds, so both
    /// orders must match their enums. An empty form shows the plain piece.
    /// </summary>
    static readonly string[] kinds = ["rose", "macaron", "spool", "button", "gem", "bow"], forms = ["", "", "-fly", "-bomb", "-row", "-column", "", "-clock", ""];
    static readonly string[][] pictures = [.. kinds.Select(kind => forms.Select(form => $"icons/items/match-{kind}{form}").ToArray())];
    static readonly string[] upWings = [.. kinds.Select(kind => $"icons/items/match-{kind}-fly-up")];
    static readonly string[] findPictures = ["icons/board/find-hat", "icons/board/find-gown", "icons/board/find-machine"];

    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);
    static readonly SKPaint sheetPaint = new();
    static readonly SKColor veil = Look.Colour("night").WithAlpha(168);
    readonly SKPaint paint = new() { IsAntialias = true };
    SKImage? ground, binding;
    /// <summary>
    /// The layout that the sheets belong to. While it differs from Layout, each Draw tries Prepare
    /// again.
    /// </summary>
    BoardLayout? drawn;
    float unit;
    SKPoint corner;

    int[] hint = [];
    int[]? lesson;
    /// <summary>
    /// The time from which the hint beats. ShowHint sets it in the future, and it holds back a
    /// lesson's cells as well.
    /// </summary>
    double hinted;

    /// The cells whose pieces beat now. While somebody teaches, only she gives hints.
    public int[] Beating => Clock.Time < hinted ? [] : lesson ?? hint;

    void ShowHint(int[] cells) => (hint, hinted) = (cells, Clock.Time + HintWaits);

    public override void Draw(SKCanvas canvas, SKRect place)
    {
        if (game == null) return;
        if (drawn != Layout) Prepare();

        canvas.Save();
        // From here on 0, 0 is the upper left corner of the first cell, shaken along with
        // everything on the board.
        canvas.Translate(Shaken(new(place.Left + corner.X, place.Top + corner.Y)));
        DrawSheet(canvas, ground);
        DrawUnder(canvas);
        DrawPieces(canvas, inAir: false);
        DrawOver(canvas);
        DrawSheet(canvas, binding);
        DrawSparks(canvas);
        DrawPieces(canvas, inAir: true);
        DrawVeil(canvas);
        canvas.Restore();
    }

    /// <summary>
    /// The special colours have one picture whatever their type. They must be caught here, since
    /// any other colour is used as an index into pictures.
    /// </summary>
    static string PictureOf(PieceType type, int color) => color switch
    {
        PieceColor.MultiColor => "icons/items/match-star",
        PieceColor.Spiral => "icons/items/match-snail",
        PieceColor.Ingredient1 => "icons/items/match-cat",
        PieceColor.Ingredient2 => "icons/items/match-soup",
        _ => pictures[color][(int)type],
    };

    static void Put(SKCanvas canvas, SKImage image, SKRect place, SKPaint paint) => canvas.DrawImage(image, place, smooth, paint);

    /// At that place in cells, counted from the middle of the first one.
    void DrawPicture(SKCanvas canvas, string path, float x, float y, float width, float height, float opacity = 1)
    {
        // A picture that isn't there is left out for this frame, without an error.
        if (opacity <= 0 || width <= 0 || height <= 0 || Pictures.Get(path) is not { } picture) return;
        paint.Color = SKColors.White.WithAlpha((byte)(255 * Math.Min(1, opacity)));
        // Drawings are trimmed, and stand where they stood on their canvas.
        var (aside, down) = (width * unit / picture.Canvas.Width, height * unit / picture.Canvas.Height);
        // Half a cell leads from the middle of the first cell to its corner: at x = 2 a width of
        // 0.86 begins at 2 + 0.5 - 0.43 = 2.07 cells.
        Put(canvas, picture.Image, SKRect.Create(
            (x + 0.5f - width / 2) * unit + picture.Corner.X * aside, (y + 0.5f - height / 2) * unit + picture.Corner.Y * down,
            picture.Image.Width * aside, picture.Image.Height * down), paint);
    }

    void DrawPieces(SKCanvas canvas, bool inAir)
    {
        var now = Clock.Time;
        // Pieces count from 1; the entry at 0 is never drawn.
        for (var i = 1; i < actors.Length; i++)
        {
            // By reference, because PoseAt stores the refreshed colour and the end of a vanished
            // piece in the actor.
            ref var actor = ref actors[i];
            if (!actor.IsThere || actor.IsInAir != inAir || actor.PoseAt(now, turn, Layout) is not { } pose) continue;
            // It comes in from below the binding.
            var isOutside = pose.Y < 0 || pose.X < 0 || pose.Y > Layout.Height - 1 || pose.X > Layout.Width - 1;
            // Pieces in the air may cross the edge freely; only the others are cut off at it.
            if (isOutside && !inAir)
            {
                canvas.Save();
                canvas.ClipRect(SKRect.Create(unit * Layout.Width, unit * Layout.Height));
            }
            DrawPiece(canvas, i, actor, pose, now);
            if (isOutside && !inAir) canvas.Restore();
        }
    }

    void DrawPiece(SKCanvas canvas, int piece, in Actor actor, Pose pose, double now)
    {
        // The piece held by the player is steadily larger and doesn't beat.
        var pulse = PieceSize * (piece == held ? 1.12f : PulseOf(actor.Cell, now));
        // Wings change every 0.12 seconds. Only the plain colours have a picture with raised
        // wings, so the test on Color also keeps the index in range.
        var path = actor.IsInAir && actor.Color < kinds.Length && (int)(now / 0.12) % 2 == 0 ? upWings[actor.Color] : PictureOf(actor.Type, actor.Color);
        var (x, y) = piece == held ? (pose.X + pulled.X, pose.Y + pulled.Y) : (pose.X, pose.Y);
        if (pose.Turn != 0)
        {
            canvas.Save();
            canvas.RotateDegrees(pose.Turn, (x + 0.5f) * unit, (y + 0.5f) * unit);
        }
        DrawPicture(canvas, path, x, y, pulse * pose.Width, pulse * pose.Height);
        if (actor.Type == PieceType.TimeBomb) DrawTime(canvas, actor.Time, x, y, pulse * pose.Height);
        if (pose.Turn != 0) canvas.Restore();
    }

    /// Four beats and a rest, again and again.
    float PulseOf(int cell, double now)
    {
        const double Beat = 0.3, Rest = 0.5;
        if (!Beating.Contains(cell)) return 1;
        // A round lasts 4 * 0.3 + 0.5 = 1.7 seconds. After the rest the squared sine peaks at 1.15
        // after 0.3 and 0.9 seconds, and is back at 1 when the round ends, so it doesn't jump.
        var time = (now - hinted) % (4 * Beat + Rest) - Rest;
        return time < 0 ? 1 : 1 + 0.15f * (float)Math.Sin(time / Beat * Math.PI / 2) * (float)Math.Sin(time / Beat * Math.PI / 2);
    }

    void DrawTime(SKCanvas canvas, int time, float x, float y, float size)
    {
        var font = Fonts.Of(28, 800);
        paint.Color = Look.Colour("mulberry");
        // Anything above 99 is shown as 99, and anything below 0 as 0.
        var text = times[Math.Clamp(time, 0, times.Length - 1)];
        canvas.Save();
        canvas.Translate((x + 0.5f) * unit, (y + 0.5f + 0.07f * size) * unit);
        // The text is laid out for a piece 100 units high and scaled with it, so it swells and
        // shrinks along with the piece.
        canvas.Scale(unit * size / 100);
        canvas.DrawText(text, 0, font.Metrics.CapHeight / 2, SKTextAlign.Center, font, paint);
        canvas.Restore();
    }

    /// <summary>
    /// Made once, so that drawing a number needs no new string in each frame.
    /// </summary>
    static readonly string[] times = [.. Enumerable.Range(0, 100).Select(time => time.ToString())];

    void DrawUnder(SKCanvas canvas)
    {
        foreach (var cell in Layout.Cells)
            if ((layers[cell] & Layers.Jelly) != 0) DrawLayer(canvas, cell, "icons/items/block-jelly-1", JellySize);
        // The shape picks the picture: square, taller than wide, or wider than tall. Cell is the
        // upper left one, so a find 2 wide at x = 3 has its middle at 3.5.
        foreach (var find in finds)
            DrawPicture(canvas, findPictures[find.Width == find.Height ? 0 : find.Height > find.Width ? 1 : 2],
                Grid.X(find.Cell) + (find.Width - 1) / 2f, Grid.Y(find.Cell) + (find.Height - 1) / 2f, find.Width, find.Height);
    }

    void DrawOver(SKCanvas canvas)
    {
        foreach (var cell in Layout.Cells)
            if (CellLayer.Top(layers[cell]) is { } layer) DrawLayer(canvas, cell, layer.Picture, CoverSize);
    }

    void DrawLayer(SKCanvas canvas, int cell, string path, float size)
    {
        // For 0.2 seconds after a change the layer swells to 1.12 and back. A time of 0 means it
        // hasn't changed, and it keeps its size.
        var grown = (float)Math.Clamp((Clock.Time - changed[cell]) / 0.2, 0, 1);
        size *= changed[cell] == 0 ? 1 : 1 + 0.12f * MathF.Sin(grown * MathF.PI);
        DrawPicture(canvas, path, Grid.X(cell), Grid.Y(cell), size, size);
    }

    /// Between the cells that a lesson is about. What lies around them, the lesson darkens itself.
    void DrawVeil(SKCanvas canvas)
    {
        // Covers the gaps in the rectangle around the taught cells, and leaves those cells bright.
        if (Taught is not { Length: > 0 }) return;
        paint.Color = veil;
        for (var x = Taught.Min(Grid.X); x <= Taught.Max(Grid.X); x++)
            for (var y = Taught.Min(Grid.Y); y <= Taught.Max(Grid.Y); y++)
                if (!Taught.Contains(Grid.At(x, y))) canvas.DrawRect(x * unit, y * unit, unit, unit, paint);
    }

    // The cloth

    void DrawSheet(SKCanvas canvas, SKImage? sheet)
    {
        // The sheet reaches one cell beyond the board on each side, just as DrawOnSheet lays it
        // out. Change both together, or the cloth shifts against the pieces.
        if (sheet != null) Put(canvas, sheet, SKRect.Create(-unit, -unit, (Layout.Width + 2) * unit, (Layout.Height + 2) * unit), sheetPaint);
    }

    /// Once all its pictures are there.
    void Prepare()
    {
        // Must name every picture that DrawGround and DrawBinding use: the sheets are drawn once,
        // so one that came later would stay missing.
        string[] needed = ["icons/board/ground-1", "icons/board/ground-2", "icons/board/entry", "icons/board/exit", "icons/board/nap",
            .. Enumerable.Range(1, 14).Select(edge => $"icons/board/edge-{edge}"),
            .. Layout.Teleports.Index().SelectMany(pair => (string[])[$"icons/board/pocket-in-{pair.Index + 1}", $"icons/board/pocket-out-{pair.Index + 1}"])];
        if (!Pictures.AreHere(needed)) return;
        drawn = Layout;
        ground = DrawOnSheet(DrawGround);
        binding = DrawOnSheet(DrawBinding);
    }

    SKImage DrawOnSheet(Action<SKCanvas> draw)
    {
        // Sheets hold real pixels rather than units, or they would look blurred on a dense screen.
        var fineness = Screen.PixelsPerUnit;
        using var surface = SKSurface.Create(new SKImageInfo((int)((Layout.Width + 2) * unit * fineness), (int)((Layout.Height + 2) * unit * fineness)));
        surface.Canvas.Scale(fineness);
        surface.Canvas.Translate(unit, unit);
        draw(surface.Canvas);
        return surface.Snapshot();
    }

    void DrawGround(SKCanvas canvas)
    {
        // The two grounds alternate like a chessboard: an even sum of x and y takes ground-1, an
        // odd one ground-2.
        foreach (var cell in Layout.Cells)
            DrawPicture(canvas, $"icons/board/ground-{(Grid.X(cell) + Grid.Y(cell)) % 2 + 1}", Grid.X(cell), Grid.Y(cell), 1, 1);
        foreach (var cell in Layout.Cells.Where(cell => Layout.Gravity[cell] != Grid.Down)) DrawNap(canvas, cell);
    }

    /// Where pieces don't fall down, the cloth says so between them.
    void DrawNap(SKCanvas canvas, int cell)
    {
        // Gravity runs along one axis, so corner is 1 or -1: the lower right corner of the cell
        // for right, the upper left one for left and up.
        var (aside, down) = Grid.Step(Layout.Gravity[cell]);
        var corner = aside + down;
        if (Layout.IsHole(cell + corner * Grid.Right) || Layout.IsHole(cell + corner * Grid.Down)) return;
        canvas.Save();
        canvas.Translate((Grid.X(cell) + 0.5f + corner * 0.5f) * unit, (Grid.Y(cell) + 0.5f + corner * 0.5f) * unit);
        // The picture points down. It is turned by 180 degrees for up, by -90 for right and by 90
        // for left.
        canvas.RotateDegrees(down < 0 ? 180 : -90 * aside);
        DrawPicture(canvas, "icons/board/nap", -0.5f, -0.5f, NapSize, NapSize);
        canvas.Restore();
    }

    void DrawBinding(SKCanvas canvas)
    {
        // Each crossing of cell borders is numbered by the cells around it: 1 upper left, 2 upper
        // right, 4 lower left, 8 lower right. The outer corner at the top left has only its lower
        // right cell, which gives edge-8. With 0 or 15 there is no edge, so nothing is drawn.
        int IsThere(int x, int y) => x >= 0 && y >= 0 && x < Layout.Width && y < Layout.Height && !Layout.IsHole(Grid.At(x, y)) ? 1 : 0;
        for (var x = 0; x <= Layout.Width; x++)
            for (var y = 0; y <= Layout.Height; y++)
                if (IsThere(x - 1, y - 1) + 2 * IsThere(x, y - 1) + 4 * IsThere(x - 1, y) + 8 * IsThere(x, y) is > 0 and < 15 and var edge)
                    DrawPicture(canvas, $"icons/board/edge-{edge}", x - 0.5f, y - 0.5f, 1, 1);
        foreach (var cell in Layout.Cells.Where(cell => (layers[cell] & Layers.IngredientExit) != 0)) DrawMark(canvas, "exit", cell, 0.5f);
        foreach (var (number, (into, outOf)) in Layout.Teleports.Index())
        {
            // The way in sits on the lower edge of its cell, the way out on the upper edge.
            // Numbers start at 1 and pair the pictures.
            DrawMark(canvas, $"pocket-in-{number + 1}", into, 0.5f);
            DrawMark(canvas, $"pocket-out-{number + 1}", outOf, -0.5f);
        }
    }

    /// One wide, its middle on the edge of the cell.
    void DrawMark(SKCanvas canvas, string mark, int cell, float down)
    {
        if (Pictures.Get("icons/board/" + mark) is not { } picture) return;
        DrawPicture(canvas, "icons/board/" + mark, Grid.X(cell), Grid.Y(cell) + down, 1, picture.Canvas.Height / picture.Canvas.Width);
    }
}
