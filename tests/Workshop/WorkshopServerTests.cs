/*
 * Tests the server's workshop: sewing, dolls, dyeing and unpicking, and the tables behind them.
 * The tests that play sign in a player, set her stock through Do, send a request and compare her
 * counts or the refusal. The others go through the recipe tables without a player and check that
 * unpicking never pays, that newcomers can make something, that materials stay available and that
 * no recipe needs itself. One rule runs through both kinds: the last copy of a piece stays with
 * its owner and cannot be spent.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class WorkshopServerTests : PlayedServer
{
    const int Blouse = 720013, SpotBlouse = 725035, Gown = 720007, TeaDress = 720012;

    /// <summary>
    /// The piece must have a pattern, for callers use the result without asking.
    /// </summary>
    static BlueprintData Pattern(int equip) => BlueprintTemplate.GetDataByEquipID(equip)!;

    /// She has whatever the pattern takes so often, with one of each piece to keep.
    static TestPlayer WithMaterials(string name, ICosts costs, int times)
    {
        var player = SignIn(name);
        player.Do(account =>
        {
            // For a cost of 3 and two rounds she is granted 7. The one on top is the copy that
            // must stay when the cost is a piece of clothing.
            foreach (var cost in costs.All()) account.Grant(cost.TemplateID, cost.Count * times + 1);
        });
        return player;
    }

    [Fact]
    public void Sewing_takes_what_the_pattern_says_for_each_piece()
    {
        var mabel = WithMaterials("mabel", Pattern(SpotBlouse), times: 2);
        mabel.Do(account => account.Grant(Pattern(SpotBlouse).BlueprintTemplateID));
        // ToArray counts her materials now. A lazy query would count them after the sewing and
        // find no difference.
        var (had, before) = (mabel.Count(SpotBlouse), Pattern(SpotBlouse).All().Select(cost => (cost, Had: mabel.Count(cost.TemplateID))).ToArray());

        Assert.Equal(new(SpotBlouse, 2), mabel.Work.combo(Pattern(SpotBlouse).BlueprintTemplateID, num: 2, discount: 0).new_equip);
        Assert.Equal(had + 2, mabel.Count(SpotBlouse));
        // With 7 of something that costs 3, two pieces leave 1.
        Assert.All(before, cost => Assert.Equal(cost.Had - 2 * cost.cost.Count, mabel.Count(cost.cost.TemplateID)));
    }

    [Fact]
    public void The_last_copy_of_a_piece_is_no_price()
    {
        var nell = WithMaterials("nell", Pattern(SpotBlouse), times: 1);
        nell.Do(account =>
        {
            account.Grant(Pattern(SpotBlouse).BlueprintTemplateID);
            // Pays away all blouses but one. The pattern asks for a blouse, and the one she still
            // has does not count as material.
            account.Pay(Blouse, account.Count(Blouse) - 1);
        });
        Assert.Equal(ErrorCode.NotEnough, Refusal(() => nell.Work.combo(Pattern(SpotBlouse).BlueprintTemplateID, num: 1, discount: 0)));
        Assert.Equal(1, nell.Count(Blouse));
    }

    /// <summary>
    /// The first three rows try numbers out of range, of which the largest would overflow if
    /// multiplied by a cost. The last asks for a discount without having chosen the pattern for a
    /// season.
    /// </summary>
    [Theory]
    [InlineData(0, 0, ErrorCode.LimitReached)]
    [InlineData(-3, 0, ErrorCode.LimitReached)]
    [InlineData(int.MaxValue, 0, ErrorCode.LimitReached)]
    [InlineData(1, 1, ErrorCode.ActivityOver)]
    public void Nobody_sews_for_less_than_the_pattern_says(int num, int discount, int refusal)
    {
        var olive = SignIn("olive");
        Assert.Equal(refusal, Refusal(() => olive.Work.combo(Pattern(Blouse).BlueprintTemplateID, num, discount)));
    }

    [Fact]
    public void Without_its_pattern_nothing_is_sewn()
    {
        var pearl = WithMaterials("pearl", Pattern(Gown), times: 1);
        // Takes away however many copies of the pattern she has, while the materials stay, so the
        // pattern is what is lacking.
        pearl.Do(account => account.Pay(Pattern(Gown).BlueprintTemplateID, account.Count(Pattern(Gown).BlueprintTemplateID)));
        Assert.Equal(ErrorCode.NoPattern, Refusal(() => pearl.Work.combo(Pattern(Gown).BlueprintTemplateID, num: 1, discount: 0)));
    }

    [Fact]
    public void Nobody_pays_for_a_doll_that_she_has()
    {
        var pattern = BlueprintTemplate.All.First(row => EquipItemTemplate.Row(row.EquipTemplateID).EquipType == EquipType.WaWa);
        var tess = WithMaterials("tess", pattern, times: 2);
        tess.Do(account => account.Get<Systems>().All[SystemID.Dolls] = SystemStatus.Unlocked);
        tess.Do(account => account.Grant(pattern.BlueprintTemplateID));
        // Even before she has one, two at once are refused. She has materials for two, so they are
        // not the reason.
        Assert.Equal(ErrorCode.OwnedAlready, Refusal(() => tess.Work.combo_wawa(pattern.BlueprintTemplateID, num: 2)));
        Assert.Equal(new(pattern.EquipTemplateID, 1), tess.Work.combo_wawa(pattern.BlueprintTemplateID, num: 1).new_equip);
        Assert.Equal(ErrorCode.OwnedAlready, Refusal(() => tess.Work.combo_wawa(pattern.BlueprintTemplateID, num: 1)));
        // Of a material that costs 3 she had at least 7 and should have 4 left. Had a refused
        // request taken its price as well, no more than 1 would remain.
        Assert.All(pattern.All(), cost => Assert.True(tess.Count(cost.TemplateID) > cost.Count));
    }

    [Fact]
    public void The_vat_takes_one_copy_and_gives_it_back_in_another_colour()
    {
        var recipe = DyeingTemplate.All.First(row => row.SourceEquipTemplateID == TeaDress);
        var ruth = WithMaterials("ruth", recipe, times: 1);
        var (had, dyed) = (ruth.Count(TeaDress), ruth.Count(recipe.TargetEquipTemplateID));

        ruth.Work.dye(recipe.ID, num: 1);
        Assert.Equal((had - 1, dyed + 1), (ruth.Count(TeaDress), ruth.Count(recipe.TargetEquipTemplateID)));
    }

    [Fact]
    public void Unpicking_leaves_one_of_each_whatever_is_asked_for()
    {
        var susan = SignIn("susan");
        // Brings her to exactly three, whatever she began with, as long as that was not more.
        susan.Do(account => account.Grant(TeaDress, 3 - account.Count(TeaDress)));

        // Three of three would leave none. The other requests name a piece twice, give a number
        // below one, name something that cannot be unpicked, or cannot be read at all. None of
        // them may take anything, because the request after the loop still needs two copies to
        // spare.
        foreach (var (request, refusal) in new[]
        {
            (new[] { $"{TeaDress},3" }, ErrorCode.OneStays), ([$"{TeaDress},1", $"{TeaDress},1"], ErrorCode.NotYours), ([$"{TeaDress},-1"], ErrorCode.NotYours),
            ([$"{TeaDress},0"], ErrorCode.NotYours), (["9,2"], ErrorCode.NotYours), (["all of it"], ErrorCode.NotYours), ([], ErrorCode.NotYours),
        })
            Assert.Equal(refusal, Refusal(() => susan.Work.decompose(request)));

        var (brass, row) = (susan.Count(ItemID.Gold), EquipDecomposeTemplate.Row(TeaDress));
        var left = susan.Work.decompose([$"{TeaDress},2"]).new_items;
        Assert.Equal(1, susan.Count(TeaDress));
        // At least twice the fixed drop, not exactly, since random drops may add to the same item.
        Assert.All(row.FixedDrop, drop => Assert.Contains(left, item => item.templateid == drop.TemplateID && item.num >= 2 * drop.Count));
        Assert.Equal(brass + left.Single(item => item.templateid == ItemID.Gold).num, susan.Count(ItemID.Gold));
    }

    [Fact]
    public void Whoever_unpicks_what_she_has_sewn_gets_back_less_than_it_took()
    {
        // A doll is never unpicked.
        foreach (var pattern in BlueprintTemplate.All.Where(pattern => EquipItemTemplate.Row(pattern.EquipTemplateID).CanDecompose))
        {
            // The luckiest outcome: fixed drops plus the maximum of the random ones, added up by
            // item. A fixed 2 and a random 1 to 3 of the same thing make 5.
            var most = new Dictionary<int, int>();
            var row = EquipDecomposeTemplate.Row(pattern.EquipTemplateID);
            foreach (var (item, num) in row.FixedDrop.Select(drop => (drop.TemplateID, drop.Count)).Concat(row.RandomDrop.Select(drop => (drop.TemplateID, drop.MaxCount))))
                most[item] = most.GetValueOrDefault(item) + num;
            // Gold counts as 0 here, because it is compared with the money on the next line. There
            // the indexer also demands that unpicking yields some gold.
            Assert.True(most.Sum(item => item.Key == ItemID.Gold ? 0 : item.Value) < pattern.NormalCostItems.Sum(cost => cost.Count), $"{pattern.BlueprintTemplateID}");
            Assert.True(most[ItemID.Gold] < pattern.CostMoney.Sum(cost => cost.Count), $"{pattern.BlueprintTemplateID}");
        }
    }

    /// By what everybody has when the table opens: luck may bring more.
    [Theory]
    [InlineData("11")]
    [InlineData("13")]
    public void A_table_that_has_just_opened_has_something_for_a_newcomer(string system)
    {
        // The most gold that a recipe may cost to count as within a newcomer's reach.
        const int Kept = 200;
        // Adds up her luggage and the first rewards of the stages up to the one that unlocks the
        // table. An item that comes from several of them gets one total.
        var hers = NewcomerTemplate.All.Select(luggage => (luggage.Item, Num: luggage.Num + luggage.Gift))
            .Concat(StageTemplate.All.Where(stage => stage.StageID <= SystemTemplate.Row(system).UnlockStageID).SelectMany(stage => stage.First_Reward).Select(prize => (Item: prize.TemplateID, Num: prize.Count)))
            .GroupBy(thing => thing.Item).ToDictionary(same => same.Key, same => same.Sum(thing => thing.Num));
        // Dyeing needs no pattern, so all its recipes are open to her. For sewing, those remain
        // whose pattern is among her things.
        IEnumerable<ICosts> recipes = system == "13" ? DyeingTemplate.All : BlueprintTemplate.All.Where(pattern => hers.GetValueOrDefault(pattern.BlueprintTemplateID) > 0);

        // One copy of a piece is set aside before comparing: with a single blouse she has 0 to
        // spend, with two she has 1. Cloth and thread count in full.
        Assert.Contains(recipes, recipe => recipe.CostMoney.Sum(cost => cost.Count) <= Kept
            && recipe.CostItems.All(cost => hers.GetValueOrDefault(cost.TemplateID) - (EquipItemTemplate.GetData(cost.TemplateID) == null ? 0 : 1) >= cost.Count));
    }

    [Fact]
    public void Whatever_the_workshop_takes_can_be_had_all_year()
    {
        // Always to be had is what fight stages give for an A, and wares without a start, a repeat
        // or an end before 4,000,000,000.
        var always = StageTemplate.All.Where(stage => stage.StageType == StageType.Fight).SelectMany(stage => stage.A_Reward).Select(find => find.TemplateID)
            .Concat(ExChangeItemsTemplate.All.Where(ware => ware is { Every: 0, StartTime: 0, EndTime: > 4_000_000_000 }).Select(ware => ware.TemplateID)).ToHashSet();
        // Clothes are exempt here, as they need not come from a stage or the shop.
        foreach (var cost in BlueprintTemplate.All.SelectMany(pattern => pattern.NormalCostItems).Concat(DyeingTemplate.All.SelectMany(dye => dye.CostItems)))
            Assert.True(EquipItemTemplate.GetData(cost.TemplateID) != null || always.Contains(cost.TemplateID), $"nobody has {cost.TemplateID} all year round");
    }

    [Fact]
    public void Every_chain_of_patterns_begins_with_scraps()
    {
        foreach (var pattern in BlueprintTemplate.All) Follow(pattern, []);

        // Follows the materials down to those that have no pattern. If A needs B and B needs A,
        // the third call finds A among [A, B] and fails, which also ends the recursion. Each
        // branch gets its own array, so two materials may share an ingredient without being taken
        // for a circle.
        static void Follow(BlueprintData pattern, int[] above)
        {
            Assert.DoesNotContain(pattern.EquipTemplateID, above);
            foreach (var cost in pattern.NormalCostItems)
                if (BlueprintTemplate.GetDataByEquipID(cost.TemplateID) is { } earlier) Follow(earlier, [.. above, pattern.EquipTemplateID]);
        }
    }
}
