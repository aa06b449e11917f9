/*
 * Plays with arrows, Enter and Space alone, and checks that a key neither spends, chooses nor
 * skips anything by mistake. Each test opens a window, presses keys and looks at the player, the
 * answer or the story afterwards.
 */
namespace Hemline.Tests;

/// Whoever plays without a mouse.
public class KeysTests : PlayedGame
{
    [Fact]
    public void Where_nothing_lies_further_on_an_arrow_stays()
    {
        MessageBox.Info("Notice", "There is one button here.");
        WaitFor("UI_MessageBox");
        foreach (var arrow in (string[])["Left", "Right", "Up", "Down"])
            for (var i = 0; i < 4; i++) Key(arrow);
        Assert.True(UIManager.IsOpen("UI_MessageBox"));
    }

    [Fact]
    public void What_costs_something_takes_a_second_Enter()
    {
        // Numbers are copied here, while heroine remains the living object, so her level can be
        // compared before and after each Enter.
        var (gold, heroine) = (Player.Me.Gold, Player.Me.Characters[0]);
        var level = heroine.SkillLevel;
        UI_SkillUpResult.Open(heroine);
        WaitFor("UI_SkillUpResult");
        Key("Enter");
        Wait(1);
        Assert.Equal((gold, level), (Player.Me.Gold, heroine.SkillLevel));

        Key("Enter");
        Wait(1);
        Assert.Equal(level + 1, heroine.SkillLevel);
        Assert.True(Player.Me.Gold < gold);
    }

    [Fact]
    public void Enter_heeds_a_warning_and_closes_what_only_tells()
    {
        // Null until the box is answered. False therefore proves that Enter chose "Change
        // clothes", and not that the box is still waiting.
        bool? goesOn = null;
        Warn();
        WaitFor("UI_MessageBox");
        Key("Enter");
        Wait(1);
        Assert.False(goesOn);

        MessageBox.Info("Notice", "That was wise.");
        WaitFor("UI_MessageBox");
        Key("Enter");
        Wait(1);
        Assert.False(UIManager.IsOpen("UI_MessageBox"));

        // Not awaited, so that the test can go on and press the key while the box is open.
        async void Warn() => goesOn = await MessageBox.Warn("Like this?", "Your rival is ahead.", "Go anyway", "Change clothes");
    }

    [Fact]
    public void A_story_is_read_by_arrows_too_and_none_of_them_takes_Enter_away()
    {
        UI_Story.Open(StoryType.Album, 12);
        WaitFor("UI_Story");
        Wait(3);
        // Up leads to the buttons above, and Down back to the story.
        foreach (var key in (string[])["Right", "Down", "Enter", "Up", "Down", "Enter", "Up", "Space"])
        {
            var read = StoryManager.Instance.ReadLines.Count;
            for (var press = 0; press < 4; press++)
            {
                Key(key);
                Wait(1);
            }
            // Up leaves the story for the buttons, so it alone needn't read a line.
            if (key != "Up") Assert.True(StoryManager.Instance.ReadLines.Count > read, $"{key} reads nothing");
        }
        // Enter and Space pressed none of the story's buttons on the way.
        Assert.False(StoryManager.Instance.AutoPlay);
        Assert.False(UIManager.IsOpen("UI_StoryGist"));
    }
}
