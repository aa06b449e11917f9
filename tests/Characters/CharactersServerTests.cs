/*
 * Checks on the server how heroines are raised, rewarded, acquired and named. The tests set
 * experience or stage grades directly in the player's record through Do, then call the same
 * requests as the game and compare the answer and the balance. Refused requests are mixed in
 * before and after the valid ones, so that the final balance also shows that they cost nothing.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class CharactersServerTests : PlayedServer
{
    const int Odette = 1, Imani = 4, Nobody = 2, LastOfFirstQuarter = 1010110;

    [Fact]
    public void A_skill_costs_what_the_table_says_and_rises_no_further_than_her_level_allows()
    {
        var mabel = SignIn("mabel");
        var gold = mabel.Count(ItemID.Gold);

        // She is on level 1, which allows 2. The curve begins with 200.
        Assert.Equal(2, mabel.User.skilllevelup(Imani).skilllevel);
        Assert.Equal(gold - 200, mabel.Count(ItemID.Gold));
        Assert.Equal(ErrorCode.LevelTooLow, Refusal(() => mabel.User.skilllevelup(Imani)));
        Assert.Equal(ErrorCode.NotYourHeroine, Refusal(() => mabel.User.skilllevelup(Nobody)));
        Assert.Equal(gold - 200, mabel.Count(ItemID.Gold));

        // Enough for level 4, which allows the next skill level. That step costs 525, so 725 are
        // gone in all.
        mabel.Do(player => player.Get<Heroines>().All[Imani].Exp = 500);
        mabel.User.skilllevelup(Imani);
        Assert.Equal(gold - 200 - 525, mabel.Count(ItemID.Gold));
    }

    [Fact]
    public void A_raised_skill_adds_to_a_contest_exactly_what_the_table_says()
    {
        const int Graceful = 1, InvisibleHem = 101;
        var mabel = SignIn("mabel");
        var stage = StageTemplate.All.First(stage => stage.IsFight && stage.Atrributes.Any(topic => topic.Key == Graceful));
        // All serves as a loop here: TryAdd gives each required stage a grade and returns true, so
        // the next one follows. An id of 0 needs no stage.
        mabel.Do(player => stage.UnlockCondition.All(id => id == 0 || player.Get<Stages>().Grades.TryAdd(id, 1)));
        var equips = mabel.Own(stage.A_RecommendEquips);

        Assert.Equal(0.08m, ShareOfSkill());
        mabel.User.skilllevelup(Odette);
        Assert.Equal(0.087m, ShareOfSkill());

        // The server supplies the skill's value and the game's calculator applies it. Dividing by
        // the score without skills makes the result independent of the clothes: a plain 1000 would
        // gain 80 at first and 87 after the raise. Rounding removes the remainder of the division.
        decimal ShareOfSkill()
        {
            var value = mabel.Stage.startfight(stage.StageID, Odette, equips).skills[$"{InvisibleHem}"];
            var score = new ScoreCalculator([new(Graceful, 1)], [], null, stage.A_RecommendEquips.Select(EquipItemTemplate.Row), [new SkillValue(NewSkillTemplate.Row(InvisibleHem), value)]);
            return Math.Round(score.GetSkillAdd(Graceful) / score.GetAttributeScore(Graceful, enableSkill: false), 6);
        }
    }

    [Fact]
    public void A_level_pays_its_reward_once()
    {
        var mabel = SignIn("mabel");
        var reward = RoleLevelUpTemplate.Row(4).Reward4!.TemplateID;
        Assert.Equal(ErrorCode.LevelTooLow, Refusal(() => mabel.User.rolelevelup(Imani, level: 4)));

        // With the fourth level comes her second skill.
        Assert.Equal([401], Skills());
        mabel.Do(player => player.Get<Heroines>().All[Imani].Exp = 500);
        Assert.Equal([401, 402], Skills());
        mabel.User.rolelevelup(Imani, level: 4);
        Assert.Equal(ErrorCode.NoReward, Refusal(() => mabel.User.rolelevelup(Imani, level: 4)));
        // She has passed level 3 as well, but it has no reward to give.
        Assert.Equal(ErrorCode.NoReward, Refusal(() => mabel.User.rolelevelup(Imani, level: 3)));
        Assert.Equal(1, mabel.Count(reward));

        // Reads the player's record at each call, so the same function shows the skills before and
        // after the change.
        int[] Skills() => mabel.Do(player => player.SkillsOf(Imani).Select(skill => skill.Row.ID).ToArray());
    }

    [Fact]
    public void The_seed_shop_sells_whom_the_player_chose_once_she_has_won_the_stage()
    {
        const int Linnea = 3;
        var mabel = SignIn("mabel");
        Assert.Equal(ErrorCode.ShopIsClosed, Refusal(() => mabel.User.buyrole(Linnea)));

        // A grade for this stage is what opens the shop.
        mabel.Do(player => player.Get<Stages>().Grades[LastOfFirstQuarter] = 1);
        var diamonds = mabel.Count(ItemID.Ruby);
        var came = mabel.User.buyrole(Linnea).characters[0];
        Assert.Equal((Linnea, 5), (came.id, came.equips.Length));
        Assert.Equal(ErrorCode.OwnedAlready, Refusal(() => mabel.User.buyrole(Linnea)));
        // One price of 300 is gone; the refusals before and after the purchase cost nothing.
        Assert.Equal(diamonds - 300, mabel.Count(ItemID.Ruby));
    }

    [Fact]
    public void The_heroine_who_comes_by_herself_comes_once_and_costs_nothing()
    {
        var mabel = SignIn("mabel");
        var diamonds = mabel.Count(ItemID.Ruby);
        Assert.Equal(ErrorCode.OwnedAlready, Refusal(() => mabel.User.buyrole(Imani)));
        // Null asks for the heroine who comes by herself. While she is already there, the call
        // simply returns her.
        Assert.Equal(Imani, mabel.User.buyrole(null).characters[0].id);

        mabel.Do(player => player.Get<Heroines>().All.Remove(Imani));
        Assert.Equal(ErrorCode.ShopIsClosed, Refusal(() => mabel.User.buyrole(null)));
        mabel.Do(player => player.Get<Stages>().Grades[LastOfFirstQuarter] = 1);
        // Even after the stage she can't be bought by her id; only the request with null brings
        // her.
        Assert.Equal(ErrorCode.ShopIsClosed, Refusal(() => mabel.User.buyrole(Imani)));
        Assert.Equal(Imani, mabel.User.buyrole(null).characters[0].id);
        Assert.Equal(diamonds, mabel.Count(ItemID.Ruby));
    }

    /// <summary>
    /// Null as the second value means that the name is refused. Spaces at the ends are cut off
    /// before the name is kept.
    /// </summary>
    [Theory]
    [InlineData(" Minute ", "Minute")]
    [InlineData("", null)]
    [InlineData("Minute of the clock", null)]
    [InlineData("tick\ntock", null)]
    public void A_heroine_takes_only_a_fit_name(string wanted, string? taken)
    {
        var mabel = SignIn("mabel");
        if (taken == null) Assert.Equal(ErrorCode.NameNotAllowed, Refusal(() => mabel.User.modify_rolename(Imani, wanted)));
        else Assert.Equal(taken, mabel.User.modify_rolename(Imani, wanted).name);
    }
}
