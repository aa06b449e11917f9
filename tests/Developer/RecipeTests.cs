/*
 * Checks how the developers' analysis breaks a piece of clothing down into patterns and materials,
 * and what it reports about the tables. With puts small tables of patterns and dyes in place of
 * the game's own while a test runs, and Costs writes what is missing as "id:count". The pieces
 * themselves are real ones, three that nobody wears by default.
 */
namespace Hemline.Tests;

public class RecipeTests : PlayedGame
{
    const int Thread = 9;

    readonly int[] clothes = [.. EquipItemTemplate.All.Where(piece => !piece.IsDefaultEquip).Take(3).Select(piece => piece.TemplateID)];

    /// The gown takes a skirt, of which one more stays with her, and the skirt takes three of the thread. Whatever she owns is left alone.
    [Fact]
    public void From_nothing_a_piece_takes_all_patterns_and_the_last_thread() => With([new(101, Gown, [new(Skirt, 1)], [], [], ""), new(102, Skirt, [new(Thread, 3)], [], [], "")], [], () =>
    {
        Player.Me.Blueprints = [101, 102];
        // Two skirts are made, one for the gown and one to keep, so 2 × 3 = 6 of the thread, while
        // each pattern is needed once.
        Assert.Equal("101:1 102:1 9:6", Costs(Gown));
        // What no recipe makes is its own cost.
        Assert.Equal($"{Hat}:1", Costs(Hat));
    });

    /// <summary>
    /// The two dyes form a ring, and following recipes alone would never end. The search has to
    /// stop at the gown and count what is left in gowns.
    /// </summary>
    [Fact]
    public void Two_pieces_that_are_each_dyed_from_the_other_end_somewhere() =>
        With([], [new(1, Skirt, Gown, [new(Skirt, 1)], [], IsOriginal: false, UnlockTime: 0), new(2, Gown, Skirt, [new(Gown, 1)], [], IsOriginal: false, UnlockTime: 0)], () =>
            Assert.Equal($"{Gown}:3", Costs(Gown)));

    /// Whoever balances the tables looks for nothing else here.
    [Fact]
    public void A_way_that_no_recipe_keeps_is_named()
    {
        var ways = new ItemDropTemplate();
        ways.Add(new(Gown, [], [], "", "", "", new() { [DropWayType.WorkshopCompose] = 1 }));
        ways.Add(new(Skirt, [], [], "", "", "", new() { [DropWayType.WorkshopDyeing] = 1 }));
        // The drop ways promise composing and dyeing, but both recipe tables are empty. Each piece
        // then costs itself, and only the two with a promise are named in the log.
        var log = ErrorOutput.Of(() => TableManager.Instance.With([ways, new BlueprintTemplate(), new DyeingTemplate()], () =>
            Assert.Equal([$"{Gown}:1", $"{Skirt}:1", $"{Hat}:1"], new[] { Gown, Skirt, Hat }.Select(Costs))));
        Assert.Contains($"{Gown}] have dropway composing", log);
        Assert.Contains($"{Skirt}] have dropway dyeing", log);
        Assert.DoesNotContain($"{Hat}]", log);
    }

    /// Each line has as many cells as the longest, and what holds a comma stands in quotes.
    [Fact]
    public void The_table_of_all_recipes_has_even_lines()
    {
        var file = new CsvFile("recipes", ComposeAnalysis.Table());
        var lines = file.Lines().ToArray();
        Assert.Equal(BlueprintTemplate.All.Count, lines.Length);
        Assert.Equal(["BluprintID", "EquipTemplateID", "Cost1ID", "Cost1Count", "Cost1DropWay"], file.Titles[..5]);
        // Counted in the raw text, so the line of titles is checked too; TrimEnd keeps the last
        // line break from making an empty line.
        Assert.All(ComposeAnalysis.Table().TrimEnd('\n').Split('\n'), line => Assert.Equal(file.Titles.Length - 1, line.Count(letter => letter == ',')));
    }

    [Fact]
    public void Only_open_ways_to_an_item_are_named()
    {
        var ways = new ItemDropTemplate();
        ways.Add(new(Thread, [101, 102], [], "", "", " ", new() { [DropWayType.Stage] = 1, [DropWayType.Gacha] = 0 }));
        // Gacha stands at 0 and is left out, and an item without a row has no ways at all.
        TableManager.Instance.With([ways], () => Assert.Equal(("Stages:101|102;Stage:1;", ""), (ComposeAnalysis.WaysTo(Thread), ComposeAnalysis.WaysTo(Skirt))));
    }

    int Gown => clothes[0];
    int Skirt => clothes[1];
    int Hat => clothes[2];

    /// <summary>
    /// The costs keep the order in which the calculator gives them, so the expected texts fix that
    /// order as well.
    /// </summary>
    static string Costs(int piece) => string.Join(' ', EquipMakingProgressCalculator_Debug.TestGetEquipMakingProgress(piece).Missing.Select(cost => $"{cost.Key}:{cost.Value}"));

    static void With(BlueprintData[] patterns, DyeingData[] dyes, Action test)
    {
        var (blueprints, dyeing) = (new BlueprintTemplate(), new DyeingTemplate());
        foreach (var pattern in patterns) blueprints.Add(pattern);
        foreach (var dye in dyes) dyeing.Add(dye);
        // Both tables are replaced even when one is empty, or the game's own recipes would add to
        // the costs.
        TableManager.Instance.With([blueprints, dyeing], test);
    }
}
