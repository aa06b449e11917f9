/*
 * Covers what players do with their heroines: training skills, fetching level rewards, winning new
 * heroines, naming them and saving outfits. Most tests first provoke a refusal, then set up the
 * missing condition directly in the account and repeat the call. Balances or saved state are
 * compared afterwards to show that refused calls changed nothing. The small request builders at
 * the end are shared by these tests.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public partial class ServerTests
{
    /// <summary>
    /// Imani is one of the two heroines a newcomer has; Nobody is the number of one she lacks. The
    /// two dresses can't be worn together, while the socks go with the tea dress.
    /// </summary>
    const int Imani = 4, Nobody = 2, TeaDress = 720012, MarketDress = 721001, TeaSocks = 720001, LastOfFirstQuarter = 1010110;

    [Fact]
    public void A_skill_costs_what_the_table_says_and_rises_no_further_than_her_level_allows()
    {
        var mabel = SignIn("mabel");
        var gold = Player(mabel, player => player.Count(ItemID.Gold));

        // She is on level 1, which allows 2. The curve begins with 200.
        Assert.Equal(2, Ask(mabel, Train(Imani)).GetProperty("skilllevel").GetInt32());
        Assert.Equal(gold - 200, Player(mabel, player => player.Count(ItemID.Gold)));
        Assert.Equal(ErrorCode.LevelTooLow, Refusal(mabel, Train(Imani)));
        Assert.Equal(ErrorCode.NotYourHeroine, Refusal(mabel, Train(Nobody)));
        // Still only 200 less: neither refusal took gold.
        Assert.Equal(gold - 200, Player(mabel, player => player.Count(ItemID.Gold)));
    }

    [Fact]
    public void A_raised_skill_adds_to_a_contest_exactly_what_the_table_says()
    {
        const int Graceful = 1, InvisibleHem = 101;
        var mabel = SignIn("mabel");
        var stage = StageTemplate.All.First(stage => stage.IsFight && stage.Atrributes.Any(topic => topic.Key == Graceful));
        // Grades the stages this one depends on, so that it can be begun. An id of 0 asks for
        // nothing and is passed over.
        Player(mabel, player => stage.UnlockCondition.All(id => id == 0 || player.Get<Stages>().Grades.TryAdd(id, 1)));
        var equips = Own(mabel, stage.A_RecommendEquips);

        Assert.Equal(0.03m, ShareOfSkill());
        Ask(mabel, Train(Odette));
        Assert.Equal(0.037m, ShareOfSkill());

        // Begins the contest to learn which skill value the server sends, then calculates with it
        // here. Dividing the skill's addition by the score without skills leaves the bare share,
        // whatever the clothes are worth. An addition of 30 to a score of 1,000 gives 0.03.
        decimal ShareOfSkill()
        {
            var value = Ask(mabel, Begin(stage.StageID, equips)).GetProperty("skills").GetProperty($"{InvisibleHem}").GetInt32();
            var score = new ScoreCalculator([new(Graceful, 1)], [], null, stage.A_RecommendEquips.Select(EquipItemTemplate.Row), [new SkillValue(NewSkillTemplate.Row(InvisibleHem), value)]);
            return Math.Round(score.GetSkillAdd(Graceful) / score.GetAttributeScore(Graceful, enableSkill: false), 6);
        }
    }

    [Fact]
    public void A_level_pays_its_reward_once()
    {
        var mabel = SignIn("mabel");
        var reward = RoleLevelUpTemplate.Row(4).Reward4!.TemplateID;
        Assert.Equal(ErrorCode.LevelTooLow, Refusal(mabel, Fetch(level: 4)));

        // Enough experience to reach level 4, whose reward was refused just before.
        Player(mabel, player => player.Teach(Imani, 500));
        Ask(mabel, Fetch(level: 4));
        Assert.Equal(ErrorCode.NoReward, Refusal(mabel, Fetch(level: 4)));
        // Level 3 is reached as well but has nothing to fetch, and is answered like a reward
        // already taken.
        Assert.Equal(ErrorCode.NoReward, Refusal(mabel, Fetch(level: 3)));
        Assert.Equal(1, Player(mabel, player => player.Count(reward)));
    }

    [Fact]
    public void The_seed_shop_sells_whom_the_player_chose_once_she_has_won_the_stage()
    {
        const int Linnea = 3;
        var mabel = SignIn("mabel");
        Assert.Equal(ErrorCode.ShopIsClosed, Refusal(mabel, Sow(Linnea)));

        // A grade for this stage is what opens the shop; the same call was refused without it.
        Player(mabel, player => player.Get<Stages>().Grades[LastOfFirstQuarter] = 1);
        var diamonds = Player(mabel, player => player.Count(ItemID.Ruby));
        var came = Ask(mabel, Sow(Linnea)).GetProperty("characters")[0];
        Assert.Equal((Linnea, 5), (came.GetProperty("id").GetInt32(), came.GetProperty("equips").GetArrayLength()));
        Assert.Equal(ErrorCode.OwnedAlready, Refusal(mabel, Sow(Linnea)));
        // The price of 300 was taken once, so the refused second purchase cost nothing.
        Assert.Equal(diamonds - 300, Player(mabel, player => player.Count(ItemID.Ruby)));
    }

    [Fact]
    public void The_heroine_who_comes_by_herself_comes_once_and_costs_nothing()
    {
        var mabel = SignIn("mabel");
        var diamonds = Player(mabel, player => player.Count(ItemID.Ruby));
        Assert.Equal(ErrorCode.OwnedAlready, Refusal(mabel, Sow(Imani)));
        // Without a roleid the call asks for the heroine who comes by herself. As Imani is here
        // already, it succeeds with an empty list.
        Assert.Equal(0, Ask(mabel, new Request("user", "buyrole")).GetProperty("characters").GetArrayLength());

        // Newcomers have Imani from the start, so she must be removed before she can come.
        Player(mabel, player => player.Get<Heroines>().All.Remove(Imani));
        Assert.Equal(ErrorCode.ShopIsClosed, Refusal(mabel, new Request("user", "buyrole")));
        Player(mabel, player => player.Get<Stages>().Grades[LastOfFirstQuarter] = 1);
        // Even with the stage won, she can't be bought by number; only the call without a roleid
        // brings her.
        Assert.Equal(ErrorCode.ShopIsClosed, Refusal(mabel, Sow(Imani)));
        Assert.Equal(Imani, Ask(mabel, new Request("user", "buyrole")).GetProperty("characters")[0].GetProperty("id").GetInt32());
        Assert.Equal(diamonds, Player(mabel, player => player.Count(ItemID.Ruby)));
    }

    /// <summary>
    /// A null for the taken name means refusal. Spaces around a name are cut off, not refused,
    /// while an empty name, one of 19 characters and one with a line break are turned down.
    /// </summary>
    [Theory]
    [InlineData(" Minute ", "Minute")]
    [InlineData("", null)]
    [InlineData("Minute of the clock", null)]
    [InlineData("tick\ntock", null)]
    public void A_heroine_takes_only_a_fit_name(string wanted, string? taken)
    {
        var mabel = SignIn("mabel");
        var call = new Request("user", "modify_rolename").With("roleid", Imani).With("name", wanted);
        if (taken == null) Assert.Equal(ErrorCode.NameNotAllowed, Refusal(mabel, call));
        else Assert.Equal(taken, Ask(mabel, call).GetProperty("name").GetString());
    }

    [Fact]
    public void Only_what_is_owned_and_goes_together_can_be_saved()
    {
        var mabel = SignIn("mabel");
        // Outfits are saved by the Guid of the owned stack, not by the number of the template.
        var (tea, market, socks) = Player(mabel, player => (Guid(player, TeaDress), Guid(player, MarketDress), Guid(player, TeaSocks)));
        Ask(mabel, Save(tea, socks));

        Assert.Equal(ErrorCode.DontGoTogether, Refusal(mabel, Save(tea, market)));
        Assert.Equal(ErrorCode.NotYours, Refusal(mabel, Save(tea, 720021)));
        // The socks are hers, but they are no background, so owning the Guid isn't enough.
        Assert.Equal(ErrorCode.NotYours, Refusal(mabel, Save(tea).With("backgroundid", socks)));
        // The three refused calls have left the first outfit in place.
        Assert.Equal([tea, socks], Player(mabel, player => player.Get<Heroines>().All[Imani].Equips));
    }

    /// <summary>
    /// Single throws unless exactly one stack has this template, so a test fails here if the
    /// newcomer's wardrobe lacks the piece.
    /// </summary>
    static long Guid(Account player, int item) => player.Items.Single(stack => stack.TemplateID == item).Guid;
    static Request Train(int role) => new Request("user", "skilllevelup").With("roleid", role);
    static Request Sow(int role) => new Request("user", "buyrole").With("roleid", role);
    static Request Fetch(int level) => new Request("user", "rolelevelup").With("roleid", Imani).With("level", level);
    static Request Save(params long[] equips) => new Request("user", "savesolution").With("roleid", Imani).With("equipid", equips, ',');
}
