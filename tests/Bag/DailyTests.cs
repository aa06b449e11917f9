/*
 * Plays the everyday windows and checks that the screen, the managers in the game and the state on
 * the server agree after each tap. Refusals are queued on the server before the tap that should
 * meet them. Tests that change static or global values put them back, as these don't belong to a
 * single window.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

/// The windows for every day: bag, settings, menu.
public class DailyTests : PlayedGame
{
    const int Tin = 202001;

    static int TinsLeft => ItemManager.Instance.GetItemNum(Tin);

    [Fact]
    public void A_double_tap_uses_nothing_twice()
    {
        UI_ItemUse.Open(ItemManager.Instance.GetItem(Tin)!);
        WaitFor("UI_ItemUse");
        Tap("UI_ItemUse/BtnMore");
        // Press and Release are called by hand, with no wait before the second press.
        Press("UI_ItemUse/BtnOK");
        Pointer.Release();
        // Too soon for the game, as a second tap is.
        Assert.Throws<PlayError>(() => Press("UI_ItemUse/BtnOK"));
        WaitFor("UI_ItemGet");

        Assert.Equal(2, TinsLeft);
        Assert.Equal("×500", Text("UI_ItemGet/CountText"));
    }

    [Fact]
    public void What_the_server_refuses_stays_in_the_bag()
    {
        UI_Item.Open();
        WaitFor("UI_Item");
        Tap("UI_Item/List[0]/_useBtn");
        // Queued before the tap, so that using the item is what gets refused. The window must
        // close without showing a gain, and the count must stay.
        Finish(Server.Developer.fail("user/useitem", ErrorCode.NotUsable));
        Tap("UI_ItemUse/BtnOK");
        Wait(1);

        Assert.Equal((false, false), (UIManager.IsOpen("UI_ItemUse"), UIManager.IsOpen("UI_ItemGet")));
        Assert.Equal("×3", Text("UI_Item/List[0]/_num"));
    }

    /// <summary>
    /// The number is the slider's index in Volumes: 0 music, 1 sound, 2 voice.
    /// </summary>
    [Theory]
    [InlineData("BGMSlider", 0)]
    [InlineData("SoundSlider", 1)]
    [InlineData("VoiceSlider", 2)]
    public void A_volume_is_heard_at_once_and_kept(string slider, int place)
    {
        UI_Option.Open();
        WaitFor("UI_Option");
        Wait(1);
        float[] before = Volumes;
        Drag($"UI_Option/{slider}", 120, 0);
        var after = Volumes;

        // Exactly one index may differ, so a slider that also moved another volume would fail
        // here.
        Assert.Equal([place], Enumerable.Range(0, 3).Where(each => before[each] != after[each]));
        if (place > 0) Assert.Contains(AudioManager.Instance.Playing, path => path.StartsWith("sound/effects", StringComparison.Ordinal));
        // A new start of the manager must find the volumes again, which proves that they were
        // stored.
        AudioManager.Restart();
        Assert.Equal(after, Volumes);
    }

    /// <summary>
    /// Builds a new array at each call, so an earlier reading stays as it was.
    /// </summary>
    static float[] Volumes => [AudioManager.Instance.MusicVolume, AudioManager.Instance.SoundVolume, AudioManager.Instance.VoiceVolume];

    [Fact]
    public void To_look_at_the_push_settings_tells_the_server_nothing()
    {
        // Game and server both begin with mask 3, so a difference later can only come from the
        // taps.
        OptionManager.Instance.LogIn(new() { push_mask = 3 });
        TestServer.Do(player => player.Get<Profile>().PushMask = 3);
        Finish(Server.Developer.fail("common/setpushmask", ErrorCode.NotUsable));
        UI_PushNotification.Open();
        WaitFor("UI_PushNotification");
        Wait(1);
        Assert.False(Sees("UI_RollMessage/First"));

        // The refusal was still waiting for the first call. The switch returns to where it was.
        Tap("UI_PushNotification/TogglePower");
        Wait(1);
        Assert.True(OptionManager.Instance.IsPower);
        Assert.True(Sees("UI_RollMessage/First"));
        Tap("UI_PushNotification/ToggleExplore");
        Wait(1);
        // ToggleExplore takes the bit of value 1 out of 3, which leaves 2. The refused switch has
        // changed nothing.
        Assert.Equal(2, TestServer.Saved<Profile>().PushMask);
    }

    [Fact]
    public void Whoever_builds_in_a_push_service_finds_its_switches_in_the_settings()
    {
        FirebaseManager.Token = "there";
        try
        {
            UI_Option.Open();
            WaitFor("UI_Option");
            Tap("UI_Option/ToggleNotificationSetting");
            Tap("UI_Option/Btn_PushNotification");
            WaitFor("UI_PushNotification");
        }
        finally
        {
            // The token is static and would otherwise show the push switches to later tests.
            FirebaseManager.Token = "";
        }
    }

    [Fact]
    public void Who_signed_in_elsewhere_is_asked_before_she_becomes_the_guest_again()
    {
        UI_Menu.Open();
        WaitFor("UI_Menu");
        // The stored guest and the current fb_1 differ, which is why the menu has to ask.
        PlayerPrefsEX.SetString("VisitorID", "guest", isGlobal: true);
        DeviceId.uniqueIdentifier = "fb_1";
        Tap("UI_Menu/Btn_Return");
        Tap("UI_MessageBox/BtnCancel");
        Assert.Equal((true, "fb_1"), (UIManager.IsOpen("UI_Menu"), DeviceId.uniqueIdentifier));

        Tap("UI_Menu/Btn_Return");
        Tap("UI_MessageBox/BtnOK");
        WaitFor("UI_Login2");
        Assert.Equal("guest", DeviceId.uniqueIdentifier);
        PlayerPrefsEX.DeleteKey("VisitorID", isGlobal: true);
    }
}
