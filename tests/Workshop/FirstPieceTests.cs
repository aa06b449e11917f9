/*
 * Brings a newcomer's account to the stage that unlocks a table, then plays the table as she
 * would. The account is changed on the server first, the game restarts, and the guide is tapped
 * through before the order is confirmed. It passes once the result window appears.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

/// A newcomer opens a table for the first time, with what she has won until then.
public class FirstPieceTests : PlayedGame
{
    const int FirstStage = 1010101;
    /// <summary>
    /// Bits 6 and 8, together 320. They are cleared below because the test waits for UI_Guide,
    /// which must have something left to teach.
    /// </summary>
    const ulong LessonsAtTheTables = 1 << 6 | 1 << 8;

    public FirstPieceTests() : base(Newcomer.Town().Answer, "en") { }

    [Theory]
    [InlineData("UI_Dyeing", "UI_DyeingConfirm", "13")]
    [InlineData("UI_Compose", "UI_Compose_Confirm", "11")]
    public void The_first_recipe_that_she_sees_can_be_made(string table, string question, string system)
    {
        TestServer.Do(player =>
        {
            foreach (var stage in StageTemplate.All.Where(stage => stage.StageID >= FirstStage && stage.StageID <= SystemTemplate.Row(system).UnlockStageID))
            {
                player.Get<Stages>().Grades[stage.StageID] = (int)StagePingjia.A;
                foreach (var prize in stage.First_Reward) player.Grant(prize.TemplateID, prize.Count);
            }
            player.Get<Profile>().GuideMasks[1] &= ~LessonsAtTheTables;
        });
        Restart();
        UIManager.Open(table);
        WaitFor("UI_Guide");
        Assert.True(Sees($"{table}/BlueprintList[0]/_canMakeTag"));
        while (Sees("UI_Guide/EventButton"))
        {
            Tap("UI_Guide/EventButton");
            Wait(1);
        }
        Tap($"{table}/BtnMake");
        WaitFor(question);
        Tap($"{question}/BtnYes");
        WaitFor("UI_ComposeResult");
    }
}
