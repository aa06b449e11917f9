/*
 * Plays the tutorial guide in the running game and checks when it blocks touches, when it steps
 * aside and when it ends. Each test shows one guide by number, or restarts the game over prepared
 * data, then taps, waits and reads GuideManager or the screen. The waits matter, since a guide
 * appears and gives up over time.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class GuideTests : PlayedGame
{
    const int ToTheStages = 1;

    [Fact]
    public void A_finger_gets_through_only_where_it_is_light()
    {
        GuideManager.Show(ToTheStages);
        WaitFor("UI_Guide");
        Wait(1);
        Assert.Throws<PlayError>(() => Tap("UI_MainCity/BtnHome"));
        Key("Escape");
        Assert.True(Sees("UI_Guide/TipsPlane"));

        Tap("UI_MainCity/BtnStory");
        WaitFor("UI_Stage");
        Assert.False(GuideManager.IsGuideing);
    }

    [Fact]
    public void It_stands_back_while_something_else_lies_over_the_thing()
    {
        GuideManager.Show(ToTheStages);
        WaitFor("UI_Guide");
        UI_GiftInfo.Open([new(ItemID.Gold, 5)]);
        WaitFor("UI_GiftInfo");
        // This is longer than the 1 + 15 after which What_never_comes_is_given_up finds the guide
        // gone, so the gift window covers the button well past that limit.
        Wait(30);
        Tap("UI_GiftInfo/BtnOK");
        Wait(1);
        Tap("UI_MainCity/BtnStory");
        WaitFor("UI_Stage");
    }

    [Fact]
    public void It_goes_with_the_window_that_it_points_at()
    {
        const int ToTheMirror = 13;
        UI_StageInfo.Open(1010101);
        WaitFor("UI_StageInfo");
        GuideManager.Show(ToTheMirror);
        WaitFor("UI_Guide");
        UIManager.Close("UI_StageInfo");
        Wait(0.2);
        Assert.False(GuideManager.IsGuideing);
    }

    [Fact]
    public void It_does_not_follow_her_to_the_title()
    {
        const int Talk = 14;
        GuideManager.Show(Talk);
        WaitFor("UI_Guide");
        GameManager.GotoLogin();
        WaitFor("UI_Login2");
        Assert.False(GuideManager.IsGuideing);
        Tap("UI_Login2/StartButton");
        WaitFor("UI_MainCity");
    }

    [Fact]
    public void What_a_win_has_taught_is_known_even_if_its_save_was_lost()
    {
        TestServer.Do(player =>
        {
            player.Get<Stages>().Grades[1010101] = 3;
            player.Get<Profile>().GuideMasks = [255, 1, 0, 4];
        });
        Restart();
        Wait(1);
        Assert.True(GuideManager.Instance.CheckGuideComplete(1, 1));
        // The save has 1 in this mask, and 1 & 3 is 1, so getting 3 needs the second bit, which
        // must be added and stored after the restart because stage 1010101 is won.
        Assert.Equal(3UL, TestServer.Saved<Profile>().GuideMasks[1] & 3);
    }

    [Fact]
    public void What_never_comes_is_given_up()
    {
        UI_Stage.Open();
        WaitFor("UI_Stage");
        // The stage window is already open, so the home button that this guide points at can't be
        // reached.
        GuideManager.Show(ToTheStages);
        Wait(1);
        Assert.False(Sees("UI_Guide/Mask"));
        Wait(15);
        Assert.False(GuideManager.IsGuideing);
    }
}
