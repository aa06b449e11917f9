/*
 * Draws chosen pictures or dressed heroines onto numbered PNG pages in one folder. The constructor
 * reads the rules and plans the sheets; Save then turns its words into a list of outfits or a path
 * prefix, has the studio draw the plans that match, and hands over to SaveOutfits or SavePictures.
 * Both cut their list into pages and leave surface and file to SavePage, whose counter names the
 * files and tells Save whether anything came out.
 */
using SkiaSharp;

namespace Hemline.ContentBuilding;

/// Many pictures side by side, so that somebody can look at every one of them.
sealed class ContactSheet
{
    const int PicturesOnPage = 48, PictureSide = 180, LineIconSide = 120, Label = 22;

    /// The part of the canvas that a dressed heroine fills.
    static readonly SKRect window = new(130, 150, 950, 1880);

    /// Four stand side by side as large as in the game's window. Twice as large, two do.
    int figuresOnPage = 4;
    /// <summary>
    /// 0.5 with four figures and 1 with two, so a page is 1640 pixels wide either way.
    /// </summary>
    float FigureScale => 2f / figuresOnPage;

    static readonly SKColor ground = SKColor.Parse("#DCEBE3"), ink = SKColor.Parse("#3A2633");

    readonly string folder;
    readonly Wardrobe wardrobe;
    readonly Studio studio;
    readonly SheetPlan[] plans;
    int page;

    public ContactSheet(string house, string folder)
    {
        this.folder = folder;
        Directory.CreateDirectory(folder);
        var content = new ContentFolder(house);
        var rules = content.Read("content/rules/pictures.csv", new PictureRuleTemplateDataSerializer());
        wardrobe = new(content);
        studio = new(new Memory(Workshop.MemoryFolder));
        // In the game these stay paths. Here they are pictures, too.
        var lines = content.In("content", ".svg").Where(file => SheetPlan.RuleOf(file, rules)?.sheet == Sharing.lines).Select(file => new Drawing(file.Path, file, LineIconSide));
        plans = [.. SheetPlan.For(content, rules, wardrobe), new("icons/line", [.. lines], Sheet.Lossless)];
        kinds = content.Read("content/rules/kinds.csv", new KindRuleTemplateDataSerializer()).ToDictionary(read => read.Row.type, read => read.Row);
    }

    /// <summary>
    /// By type. RandomOutfits compares the positions in here, and a type without a row throws
    /// there.
    /// </summary>
    readonly Dictionary<EquipType, KindRuleData> kinds;

    /// False if there is nothing to show.
    public bool Save(string what, string[] more)
    {
        (string, string[])[]? outfits = what switch
        {
            "outfits" => [.. RandomOutfits(seed: int.Parse(more.ElementAtOrDefault(1) ?? "1")).Take(int.Parse(more[0]))],
            "looks" => [.. wardrobe.Outfits.Select(read => (read.Row.heroine, read.Row.items.Split(' ')))],
            "with" => [.. TriedWith(more)],
            _ => null,
        };
        // This needs exactly three words, so for random outfits the seed must be written out
        // before "large".
        if (more is [_, _, "large"]) figuresOnPage = 2;
        var start = outfits == null ? what : "heroine/";
        // A plan with one matching drawing is drawn whole; SavePictures filters by path again, so
        // the plan's other drawings stay off the pages.
        studio.Draw([.. plans.Where(plan => plan.Drawings.Any(drawing => drawing.Path.StartsWith(start, StringComparison.Ordinal)))]);
        if (outfits != null) SaveOutfits(outfits);
        else SavePictures([.. plans.SelectMany(plan => plan.Drawings).Select(drawing => drawing.Path).Where(path => path.StartsWith(start, StringComparison.Ordinal))]);
        if (page == 0) Console.Error.WriteLine($"No drawing's name begins with {what}");
        return page > 0;
    }

    /// In turn on all heroines.
    IEnumerable<(string Heroine, string[] Items)> TriedWith(string[] pieces)
    {
        const string AnyTop = "top/cherry-tee";
        // The number counts after the filter, so with three heroines the first wears pieces 0, 3,
        // 6 and so on. A skirt or trousers also get a top.
        return wardrobe.Collection.Select(read => read.Row.item)
            .Where(item => item.Split('/')[0] is "dress" or "skirt" or "trousers")
            .Select((item, number) => (wardrobe.Heroines[number % wardrobe.Heroines.Length].Row.heroine,
                (string[])(item.StartsWith("dress/", StringComparison.Ordinal) ? [item, .. pieces] : [item, AnyTop, .. pieces])));
    }

    /// With a list beside them of who wears what.
    void SaveOutfits((string Heroine, string[] Items)[] outfits)
    {
        File.WriteAllLines(Path.Combine(folder, "outfits.txt"), outfits.Index().Select(one => $"{one.Index + 1} {one.Item.Heroine} {string.Join(' ', one.Item.Items)}"));
        var (width, height) = (window.Width * FigureScale, window.Height * FigureScale);
        // Numbered before the list is cut into pages, so the numbers run on: the first figure on
        // the second page of four has number 4 and is labelled 5, as in outfits.txt.
        foreach (var four in outfits.Index().Chunk(figuresOnPage))
            SavePage(width * figuresOnPage, height, canvas =>
            {
                foreach (var (place, (number, outfit)) in four.Index())
                {
                    var who = wardrobe.Heroines.First(read => read.Row.heroine == outfit.Heroine).Row;
                    canvas.Save();
                    // The clip is set while the canvas still counts in page pixels. Of the steps
                    // after it the last acts first: the window's corner moves to 0, is scaled,
                    // then goes to its place. At half size and place 1, the point (950, 1880)
                    // lands on (820, 865).
                    canvas.ClipRect(SKRect.Create(place * width, 0, width, height));
                    canvas.Translate(place * width, 0);
                    canvas.Scale(FigureScale);
                    canvas.Translate(-window.Left, -window.Top);
                    studio.Place(canvas, wardrobe.Dress(who, outfit.Items));
                    canvas.Restore();
                    Write(canvas, $"{number + 1}", place * width + 8, Label);
                }
            });
    }

    void SavePictures(string[] paths)
    {
        const int Columns = 8;
        // Rows are rounded up: 10 pictures need (10 + 7) / 8 = 2 rows, so a last page is only as
        // tall as it must be.
        foreach (var some in paths.Chunk(PicturesOnPage))
            SavePage(Columns * PictureSide, (some.Length + Columns - 1) / Columns * PictureSide, canvas =>
            {
                foreach (var (place, path) in some.Index())
                {
                    var (x, y) = (place % Columns * PictureSide, place / Columns * PictureSide);
                    using (var picture = studio.Cut(path))
                    {
                        // Leaves 150 pixels above the label: a picture of 300 by 200 is halved,
                        // one of 100 by 80 keeps its size, since nothing is enlarged.
                        var scale = Math.Min(1, (PictureSide - Label - 8f) / Math.Max(picture.Width, picture.Height));
                        canvas.DrawImage(picture, SKRect.Create(x + (PictureSide - picture.Width * scale) / 2, y + 4, picture.Width * scale, picture.Height * scale),
                            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
                    }
                    Write(canvas, Path.GetFileName(path), x + 4, y + PictureSide - 6);
                }
            });
    }

    void SavePage(float width, float height, Action<SKCanvas> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)width, (int)height));
        surface.Canvas.Clear(ground);
        draw(surface.Canvas);
        // Raised before use, so pages begin with 001.png. A page of the same name from an earlier
        // run is overwritten; those with higher numbers stay.
        using var file = File.Create(Path.Combine(folder, $"{++page:000}.png"));
        surface.Snapshot().Encode(SKEncodedImageFormat.Png, 90).SaveTo(file);
    }

    static void Write(SKCanvas canvas, string text, float x, float y)
    {
        using var font = new SKFont(SKTypeface.Default, Label - 6);
        using var paint = new SKPaint { Color = ink, IsAntialias = true };
        canvas.DrawText(text, x, y, SKTextAlign.Left, font, paint);
    }

    /// As a player might put them together: dressed above and below, in shoes, and with a chance of everything else.
    IEnumerable<(string Heroine, string[] Items)> RandomOutfits(int seed)
    {
        // All luck comes from this one generator, so the same seed and wardrobe give the same
        // outfits, and an added or moved call to it changes what follows. The sequence has no end;
        // the caller takes what it needs.
        var luck = new Random(seed);
        var items = wardrobe.Collection.Select(read => read.Row).ToLookup(row => row.item.Split('/')[0]);
        while (true)
        {
            List<CollectionData> worn = [];
            // Half of them wear a dress, a quarter a skirt and a quarter trousers.
            string[] always = luck.Next(2) == 0 ? ["dress", "shoes"] : ["top", luck.Next(2) == 0 ? "skirt" : "trousers", "shoes"];
            foreach (var kind in always) Wear(kind);
            foreach (var (kind, percent) in chances)
                if (luck.Next(100) < percent) Wear(kind);
            yield return (wardrobe.Heroines[luck.Next(wardrobe.Heroines.Length)].Row.heroine, [.. worn.Select(row => row.item)]);

            void Wear(string kind)
            {
                CollectionData[] choice = [.. items[kind]];
                if (choice.Length == 0) return;
                var piece = choice[luck.Next(choice.Length)];
                // Positions are compared bit by bit. A piece that shares one with something worn
                // is dropped without a second try, so a kind can turn up less often than its
                // percentage.
                if (worn.TrueForAll(other => (kinds[other.type].position & kinds[piece.type].position) == 0)) worn.Add(piece);
            }
        }
    }

    /// <summary>
    /// The order counts: where two kinds share a position, the earlier one keeps it, and what is
    /// always worn comes before all of these.
    /// </summary>
    static readonly (string Kind, int Percent)[] chances =
    [
        ("socks", 70), ("hair", 60), ("hat", 40), ("coat", 30), ("held", 25), ("bag", 25), ("earrings", 50), ("necklace", 40), ("gloves", 20),
        ("scarf", 15), ("belt", 15), ("makeup", 15), ("headband", 15), ("wrist", 12), ("glasses", 10), ("underskirt", 10), ("wings", 8),
        ("brooch", 8), ("chest", 8), ("ears", 8), ("anklet", 6), ("sticker", 6), ("mask", 5), ("tail", 5), ("veil", 5),
    ];
}
