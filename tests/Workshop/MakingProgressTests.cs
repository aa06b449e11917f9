namespace Hemline.Tests;

public class MakingProgressTests : PlayedGame
{
    const int Gown = 1;

    /// Clothes of which she has none, and things to sew with: numbers in these tests are places in this list.
    readonly int[] things;

    public MakingProgressTests()
    {
        int[] clothes = [.. EquipItemTemplate.All.Where(piece => !piece.IsDefaultEquip && !ItemManager.Instance.HaveItem(piece.TemplateID)).Take(8).Select(piece => piece.TemplateID)];
        things = [0, clothes[0], clothes[1], 15, 9, clothes[2], clothes[3], clothes[4]];
        foreach (var thing in things.Skip(1)) Own(thing, 0);
        Player.Me.Blueprints = [];
    }

    static void Own(int thing, int num)
    {
        var item = ItemManager.Instance.GetItem(thing);
        if (item == null)
        {
            item = ItemManager.CreateItem(thing)!;
            item.Guid = thing;
            ItemManager.Instance.AddItem(item);
        }
        item.Num = num;
    }

    /// A recipe is written "1: 2×3 1×2", the piece and what it takes; its pattern has the piece's number and a hundred. "~" stands before what is dyed.
    void With(string recipes, string drawers, Action test)
    {
        var (patterns, dyes) = (new BlueprintTemplate(), new DyeingTemplate());
        foreach (var recipe in recipes.Split(',', StringSplitOptions.TrimEntries))
        {
            var parts = recipe.TrimStart('~').Split(": ");
            var piece = int.Parse(parts[0]);
            TemplateIDCount[] costs = [.. parts[1].Split(' ').Select(cost => cost.Split('×')).Select(cost => new TemplateIDCount(things[int.Parse(cost[1])], int.Parse(cost[0])))];
            if (recipe[0] == '~') dyes.Add(new(piece, costs[0].TemplateID, things[piece], costs, [], IsOriginal: false, UnlockTime: 0));
            else patterns.Add(new(100 + piece, things[piece], costs, [], [], ""));
        }
        foreach (var owned in drawers.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(owned => owned.Split('×'))) Own(things[int.Parse(owned[1])], int.Parse(owned[0]));
        TableManager.Instance.With([patterns, dyes], test);
    }

    [Theory]
    // A pattern, silk that is there, and a skirt with one more to keep.
    [InlineData("1: 2×3 1×2", "5×3", "1", "2/5 101:1 2:2")]
    // What is owned is no work, but all of it counts.
    [InlineData("1: 2×3", "1×1", "1", "3/3")]
    // One pattern for both pieces, and silk that is enough for one and a half.
    [InlineData("1: 2×3 1×4, 5: 2×3", "3×3", "1 5", "3/7 101:1 3:1 4:1 105:1")]
    // The only skirt stays with her.
    [InlineData("1: 1×2", "1×2", "1", "0/2 101:1 2:1")]
    // Two skirts: one can go.
    [InlineData("1: 1×2", "2×2", "1", "1/2 101:1")]
    // Three patterns deep, down to the thread. Of each piece on the way, one stays with her.
    [InlineData("1: 1×2, 2: 1×5, 5: 1×4", "", "1", "0/6 101:1 102:1 105:1 4:3")]
    // From a pattern into the vat.
    [InlineData("~1: 1×2 1×4, 2: 1×3", "1×4", "1", "1/4 102:1 3:2")]
    // Each could be made from the other, and somebody has to begin.
    [InlineData("~1: 1×2, ~2: 1×1", "", "1", "0/3 1:3")]
    public void Steps_are_patterns_and_what_nobody_sews(string recipes, string drawers, string wanted, string progress) => With(recipes, drawers, () =>
        Assert.Equal(progress, Told(EquipMakingProgressCalculator.GetEquipMakingProgress(wanted.Split(' ').Select(piece => things[int.Parse(piece)])))));

    [Fact]
    public void Another_of_the_same_is_made_from_the_beginning() => With("1: 2×3", "1×1 1×3", () =>
        Assert.Equal("1/3 101:1 3:1", Told(EquipMakingProgressCalculator.GetEquipMakingProgressIgnoreAlreadyHave(things[Gown]))));

    [Fact]
    public void Nothing_wanted_is_nothing_to_do() => Assert.Equal("0/0", Told(EquipMakingProgressCalculator.GetEquipMakingProgress()));

    string Told(MakingProgress progress) => string.Join(' ', progress.Missing.Where(item => item.Value > 0)
        .Select(item => $"{(Array.IndexOf(things, item.Key) is > 0 and var place ? place : item.Key)}:{item.Value}").Prepend($"{progress.Done}/{progress.Total}"));
}
