/*
 * Plays scenes with heroine number 4 in the running game and checks what double taps, full scales
 * and a short purse do to her and to the list of heroines. State lives twice: TestServer changes
 * the server's copy, and the client learns of it through a direct call to a manager or through
 * Restart. Without that second step the windows would go on showing the old state.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class HeroineTests : PlayedGame
{
    const int Imani = 4, LastOfFirstQuarter = 1010110;

    static Character Her => Player.Me.GetCharacter(Imani)!;

    /// <summary>
    /// The sum that the server has saved is handed to the client, so both agree. The gain must be
    /// enough for a new level, because the wait for the level window fails otherwise.
    /// </summary>
    void Teach(int exp)
    {
        TestServer.Do(player => player.Get<Heroines>().All[Imani].Exp += exp);
        CharacterManager.Instance.UpdateRollExp(Imani, (ulong)TestServer.Saved<Heroines>().All[Imani].Exp);
        WaitFor("UI_RoleLevelUp");
        Tap("UI_RoleLevelUp/CloseBtn");
    }

    [Fact]
    public void Two_quick_taps_raise_her_skills_once()
    {
        Teach(500);
        var gold = Player.Me.Gold;
        UI_SkillUpResult.Open(Her);
        WaitFor("UI_SkillUpResult");
        TapTwice("UI_SkillUpResult/BtnYes_Window_Consend");

        // One rise costs 200 and ends at level 2; a second accepted tap would show in these
        // numbers.
        Assert.Equal((gold - 200, 2), (Player.Me.Gold, Her.SkillLevel));
    }

    /// Who goes to contests every day has learnt everything after some six weeks, and goes on learning.
    [Theory]
    [InlineData(15_600, "15,600/15,700")]
    [InlineData(15_800, "The top step")]
    [InlineData(40_000, "The top step")]
    public void Nobody_is_told_of_a_level_that_never_comes(int exp, string told)
    {
        // Only the client's copy is set. The last goal lies at 15,700, so 15,600 still shows it,
        // while 15,800 and 40,000 are past it.
        Her.Exp = (ulong)exp;
        UI_Doll_Info.Open(Her);
        WaitFor("UI_Doll_Info");
        Assert.Equal(told, Text("UI_Doll_Info/ExpText"));
    }

    [Theory]
    [InlineData(20, true)]
    [InlineData(21, false)]
    public void What_has_reached_the_top_has_no_price(int skills, bool hasPrice)
    {
        (Her.Exp, Her.SkillLevel) = (40_000, skills);
        // Experience stays at 40,000, so the skill level alone decides: 20 still has a price, 21
        // has none.
        UI_Doll_Info.Open(Her);
        WaitFor("UI_Doll_Info");
        Assert.Equal(hasPrice, Sees("UI_Doll_Info/Coin"));
    }

    [Fact]
    public void Two_quick_taps_sow_one_seed_and_she_comes_whom_the_player_chose()
    {
        TestServer.Do(player => player.Get<Stages>().Grades[LastOfFirstQuarter] = 1);
        StageManager.Instance.RefreshStageStatus(new StageStatusData(LastOfFirstQuarter, StagePingjia.A));
        var diamonds = Player.Me.Diamond;
        UI_SeedShop.Open();
        WaitFor("UI_SeedShop");
        // One turn leads from heroine 2 to heroine 3, whom the list must hold afterwards.
        Tap("UI_SeedShop/Btn_Right");
        Tap("UI_SeedShop/BtnLiberate");
        TapTwice("UI_DiamondBuyHint/BtnOK");

        Assert.Equal([1, 3, 4], Player.Me.Characters.Select(heroine => heroine.Id));
        Assert.Equal(diamonds - 300, Player.Me.Diamond);
        Assert.NotEmpty(Player.Me.GetCharacter(3)!.InitEquips);

        // Nobody misses the moment, and nobody is kept in it.
        Key("Escape");
        Assert.True(Sees("UI_CharacterShow"));
        Wait(3);
        Assert.Contains("sound/music/jingle_reward", AudioManager.Instance.Playing);
        Key("Escape");
        WaitFor("UI_MainCity");
    }

    [Fact]
    public void She_moves_in_whom_the_question_names_whatever_turns_behind_it()
    {
        TestServer.Do(player => player.Get<Stages>().Grades[LastOfFirstQuarter] = 1);
        StageManager.Instance.RefreshStageStatus(new StageStatusData(LastOfFirstQuarter, StagePingjia.A));
        UI_SeedShop.Open();
        WaitFor("UI_SeedShop");
        Tap("UI_SeedShop/BtnLiberate");
        ((ListView)Find("UI_SeedShop/Selector")).Turn(1);
        // The selector has moved on while the question is open, yet heroine 2 must come.
        Wait(1);
        Tap("UI_DiamondBuyHint/BtnOK");

        Assert.Equal([1, 2, 4], Player.Me.Characters.Select(heroine => heroine.Id));
    }

    [Fact]
    public void Who_is_short_of_diamonds_hears_so_and_stays_in_the_seed_shop()
    {
        TestServer.Do(player =>
        {
            player.Get<Stages>().Grades[LastOfFirstQuarter] = 1;
            // Paying all but 299 leaves one less than the 300 that a seed costs.
            player.Pay(ItemID.Ruby, player.Count(ItemID.Ruby) - 299);
        });
        Restart();
        UI_SeedShop.Open();
        WaitFor("UI_SeedShop");
        Tap("UI_SeedShop/BtnLiberate");
        Assert.Equal(Texts.UI_PowerStore_NoDiaHintText, Text("UI_MessageBox/Content"));
        Tap("UI_MessageBox/BtnCancel");
        Assert.Equal([1, 4], Player.Me.Characters.Select(heroine => heroine.Id));
        Assert.Equal(299, Player.Me.Diamond);
        Tap("UI_TopBar/BtnReturn");
        WaitFor("UI_MainCity");
    }

    [Fact]
    public void A_claimed_gift_stays_claimed_after_the_next_login()
    {
        Teach(500);
        // Taken before the claim, so that both later looks ask for the same piece.
        var gift = Her.RoleLevelUpDataNow!.Reward.TemplateID;
        UI_RoleLevelUpReward.Open(Her);
        WaitFor("UI_RoleLevelUpReward");
        TapTwice("UI_RoleLevelUpReward/BtnReward");
        Assert.Equal(1, EquipItemManager.Instance.GetEquipItem(gift)?.Num);

        Restart();
        Assert.False(Her.CanClaimReward);
        Assert.Equal(1, EquipItemManager.Instance.GetEquipItem(gift)?.Num);
    }
}
