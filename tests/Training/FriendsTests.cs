/*
 * Plays one dressing door through the real screens, with a second player who owns a piece that the
 * door asks for. The account is prepared on the server first and the game restarted after it, so
 * that the screens show the new state. The taps then walk from the city to the riddle, spend a
 * help and borrow one piece, and the client's own data is checked at the end.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

/// Friends who lend what a dressing door asks for.
public class FriendsTests : PlayedGame
{
    const int Door = 10151, Plume = 722012;
    const string Help = "UI_TrainingHouse_Help", Riddle = "UI_TrainingHouse_ChangeEquip";

    [Fact]
    public void A_borrowed_piece_is_worn_and_the_others_go_home()
    {
        var odile = new TestPlayer("odile");
        odile.SignIn();
        odile.Own(Plume);
        Finish(TestServer.Current.For(Player.Me.OpenId, (player, _) =>
        {
            player.Get<Friends>().All.Add(odile.Id);
            player.Get<Tower>().Level = 14;
            player.Grant(TrainingHouseItem.Help, 2);
            return true;
        }));
        Restart();
        Tap("UI_MainCity/BtnTower");
        WaitFor("UI_ScreemImage");
        Tap("UI_ScreemImage/MainBtn");
        WaitFor("UI_TrainingHouse_Main");
        Tap("UI_TrainingHouse_Main/StageList[45]/Door");
        WaitFor("UI_TrainingHouse_Stage");
        Tap("UI_TrainingHouse_Stage/StartBtn");
        WaitFor(Riddle);
        // The talk may have several pages: this taps on until its window is gone.
        for (Wait(1); UIManager.IsOpen("UI_Npc_Talk"); Wait(0.5)) Tap("UI_Npc_Talk/NextBtn");
        Tap(Riddle + "/ItemBtn");
        WaitFor("UI_TrainingHouse_ItemUse");
        Tap("UI_TrainingHouse_ItemUse/ConfirmBtn");
        WaitFor(Help);
        Wait(0.5);

        // The dress is her own, the shoes are nobody's.
        Assert.False(Sees(Help + "/HelpList[0]/Piece1/BtnUse"));
        Assert.False(Sees(Help + "/HelpList[0]/Piece3/BtnUse"));
        Tap(Help + "/HelpList[0]/Piece2/BtnUse");
        WaitFor(Riddle);
        Expect(Riddle + "/OrbText", "1 of 3");
        Assert.True(TrainingHouseManager.Instance.IsWore(Plume));
        // Borrowing ends the offer, so nothing more can be taken from the same help.
        Assert.Empty(TrainingHouseManager.Instance.CacheData!.Friends);
        Assert.Equal(Door, TrainingHouseManager.Instance.CacheData.CurStageID);
    }
}
