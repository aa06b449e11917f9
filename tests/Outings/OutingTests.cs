using Hemline.GameServer;

namespace Hemline.Tests;

public class OutingTests : PlayedGame
{
    const int Imani = 4, Hour = 3600;

    void Send(int hours)
    {
        TestServer.Do(player => player.Get<Outings>().Away[Imani] =
            new() { Topic = 1, Pingjia = ExplorePingjia.A, Start = player.Now, End = player.Now + (ulong)(hours * Hour) });
        Restart();
        UI_Doll.Open();
        WaitFor("UI_Doll");
    }

    /// It says that she will knock, so it isn't given when she stands at the door.
    [Theory]
    [InlineData(10, true)]
    [InlineData(0, false)]
    public void How_she_comes_back_is_explained_while_she_is_away(int hours, bool isExplained)
    {
        TestServer.Do(player => player.Get<Profile>().GuideMasks[1] &= ~(1UL << 23));
        Send(hours);
        Wait(2);
        Assert.Equal(isExplained, Sees("UI_Guide/TipsPlane"));
    }

    /// In tests the server takes over the game's time. So here it is the server that has another end in mind.
    [Fact]
    public void A_game_whose_clock_is_ahead_calls_nobody_home_without_asking()
    {
        Send(hours: 10);
        TestServer.Do(player => player.Get<Outings>().Away[Imani].End += Hour);
        Clock.Set((ulong)Clock.Now + 10 * Hour);
        Wait(1);
        Assert.Equal(Texts.UI_Doll.Award, Text("UI_Doll/Btn_Award"));
        Tap("UI_Doll/Btn_Award");
        Wait(1);
        Assert.Equal(Texts.UI_Doll.ExploreEndHint, Text("UI_MessageBox/Content"));
        Assert.Single(TestServer.Saved<Outings>().Away);
    }

    /// The clothes in which she came have a place above and one below, a dress takes both.
    [Fact]
    public void She_comes_home_in_the_dress_in_which_she_left()
    {
        const int Dress = 725019;
        Send(hours: 10);
        TestServer.Do(player => player.Get<Outings>().Away[Imani].Equips = [EquipItemManager.Instance.GetEquipItem(Dress)!.Guid]);
        Restart();
        TestServer.Current.Clock.Skip(10 * Hour);
        UI_Doll.Open();
        WaitFor("UI_Doll");
        Tap("UI_Doll/Btn_Award");
        WaitFor("UI_ExploreResult");
        string[] drawn = [.. ((Figure)Find("UI_ExploreResult/Heroine")).Layers.Select(layer => layer.Picture)];
        var came = Player.Me.GetCharacter(Imani)!.InitEquips.Where(equip => equip.Position.Meets(EquipPositions.Clothes));
        Assert.Empty(PicturesOf(Dress).Except(drawn));
        Assert.All(came, equip => Assert.Empty(PicturesOf(equip.TemplateID).Intersect(drawn)));

        static IEnumerable<string> PicturesOf(int piece) => ItemPartTemplate.PartsOf(piece).Select(part => part.Picture);
    }

    [Fact]
    public void Two_quick_taps_meet_her_once_and_what_she_unpacks_is_the_players()
    {
        Send(hours: 10);
        TestServer.Current.Clock.Skip(10 * Hour);
        var gold = Player.Me.Gold;
        TapTwice("UI_Doll/Btn_Award");
        WaitFor("UI_ExploreResult");
        var found = ExploreAwardTemplate.Row(ExplorePingjia.A).Gold * 10;
        Assert.Equal(gold + found, Player.Me.Gold);
        Wait(5);
        Assert.Equal($"{found}", Text("UI_ExploreResult/CoinText"));

        // The back key is as good as the button.
        Key("Escape");
        Wait(2);
        Assert.False(Sees("UI_ExploreResult"));
        Assert.Equal(gold + found, Player.Me.Gold);
        Assert.Empty(TestServer.Saved<Outings>().Away);
    }
}
