/*
 * Checks two switches in the developers' window: one lets a story be skipped that players must
 * hear, the other ends the lessons and then the game. Both are tapped as a developer would, with
 * the story or a refusing server set up beforehand.
 */
namespace Hemline.Tests;

public class SkipTests : PlayedGame
{
    /// Where nobody has written what a story is about, it has to be heard once.
    [Fact]
    public void A_developer_may_skip_what_players_must_hear() => TableManager.Instance.With([new StoryGistTemplate()], () =>
    {
        UI_Story.Open(StoryType.StageFront, StoryID: 13, stageID: 1010201);
        WaitFor("UI_Story");
        Tap("UI_Story/BtnSkip");
        Assert.False(UIManager.IsOpen("UI_MessageBox"));

        UI_Debug.Open(isOpen: true);
        WaitFor("UI_Debug");
        Tap("UI_Debug/BtnStorySkipFlag");
        Tap("UI_Debug/BtnClose");
        Tap("UI_Story/BtnSkip");
        Assert.Equal(Texts.UI_Story.SkipWarnContent, Text("UI_MessageBox/Content"));
    });

    [Fact]
    public void Only_who_has_really_ended_her_lessons_quits()
    {
        UI_Debug.Open(isOpen: true);
        WaitFor("UI_Debug");
        // The server refuses the first try, so the game must stay open; the second tap gets
        // through.
        Finish(Server.Developer.fail("developer/setguidemask", ErrorCode.NoSuchItem));
        Tap("UI_Debug/BtnKillGuide");
        Wait(6);
        Assert.False(Global.IsOver);
        try
        {
            Tap("UI_Debug/BtnKillGuide");
            Wait(1);
            Assert.True(Global.IsOver);
        }
        finally
        {
            // The flag is static and would otherwise still be set for the tests that follow.
            Global.IsOver = false;
        }
    }
}
