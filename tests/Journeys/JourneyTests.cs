/*
 * Drives the client's journey map against a test server. Travel prepares a journey under way and
 * opens the map; the tests then move time on and look at drawing, unpacking and the windows that
 * appear. Server and client keep separate clocks, so a jump in time has to be made on both, by the
 * same amount.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class JourneyTests : PlayedGame
{
    const int Odette = 1, Rabbit = 740029;

    /// A letter is waiting, too.
    void Travel()
    {
        TestServer.Do(player =>
        {
            player.Grant(Rabbit);
            player.Get<DollJourneys>().Receive(new("a", 0, 101, "@6", Rabbit, Rabbit, "", "", "", ""));
        });
        // The doll and the card were written on the server behind the client's back, so the client
        // starts anew before it uses them.
        Restart();
        Finish(NewExploreManager.Instance.Start(Odette, EquipItemManager.Instance.GetEquipItem(Rabbit)!));
        UI_ActivityExplore.Open();
        WaitFor("UI_ScreemImage");
        Key("Escape");
        Wait(5);
    }

    static int DrawnIn(double seconds)
    {
        var drawn = 0;
        for (var end = Clock.Time + seconds; Clock.Time < end;)
        {
            // The flag is cleared before each frame, so finding it set afterwards means that this
            // very frame asked for a redraw.
            Screen.IsOld = false;
            Loop.Frame();
            if (Screen.IsOld) drawn++;
        }
        return drawn;
    }

    [Fact]
    public void The_map_is_drawn_while_she_walks_and_rests_until_her_next_step()
    {
        Travel();
        Assert.Equal(0, DrawnIn(30));
        TestServer.Current.Clock.Skip(ExploreCostTemplate.Cost.SettleAccountsInterval);
        Clock.Set((ulong)Clock.Now + (ulong)ExploreCostTemplate.Cost.SettleAccountsInterval);
        // She walks for only part of the four seconds. The upper bound catches a map that goes on
        // drawing after she has arrived.
        Assert.InRange(DrawnIn(4), 50, 90);
        Assert.Equal(0, DrawnIn(30));
    }

    /// Two taps, one journey home; and whoever looks elsewhere meanwhile finds everything unpacked.
    [Fact]
    public void What_two_quick_taps_unpack_is_hers_once()
    {
        Travel();
        var sand = ItemManager.Instance.GetItemNum(NewExploreManager.Coin);
        TestServer.Current.Clock.Skip(86_000);
        Clock.Set((ulong)Clock.Now + 86_000);
        Wait(12);
        TapTwice("UI_ActivityExplore/BtnGetAward");
        WaitFor("UI_ExploreGetAward");
        // It is a lower bound, since events on the way may bring more.
        Assert.True(ItemManager.Instance.GetItemNum(NewExploreManager.Coin) >= sand + 10);
        Assert.Null(NewExploreManager.Instance.Detail!.exploredata);
        Assert.False(Sees("UI_MessageBox"));
    }

    [Fact]
    public void An_activity_can_lead_to_the_small_map_where_she_is_unpacked_too()
    {
        Travel();
        // A copy of the activity that names the small map is enough, because Show opens the window
        // named in LoadPrefab.
        var activity = NewExploreManager.Activity! with { LoadPrefab = nameof(UI_Explore_Map) };
        ActivityManager.Show(activity, new() { ["ActivityID"] = activity.ID });
        WaitFor("UI_Explore_Map");
        TestServer.Current.Clock.Skip(86_000);
        Clock.Set((ulong)Clock.Now + 86_000);
        Wait(12);
        Tap("UI_Explore_Map/BtnGetAward");
        WaitFor("UI_ExploreGetAward");
        Tap("UI_ExploreGetAward/BtnClose");
        Wait(1);
        Assert.False(Sees("UI_Explore_Map/BtnGetAward"));
    }
}
