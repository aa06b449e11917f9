/*
 * Checks that neither the feast's exchange window nor the chapter buttons lead a player past a
 * gate she can't open. The server's data is prepared first and the game restarted over it. Then
 * the test uses the window's button and the stage map, once for a player stuck before the gate and
 * once for one who has won behind it.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class RoadLightsTests : PlayedGame
{
    const int BeforeTheGate = 1010206, BehindIt = 1020101, Hill = 1010000, Bank = 1020000;

    /// She lacks the clothes for the gate. Only lights behind it are left tonight, and she last looked at the map there.
    [Theory]
    [InlineData(BeforeTheGate, Hill)]
    [InlineData(BehindIt, Bank)]
    public void No_light_leads_through_a_shut_gate_unless_she_has_won_behind_it(int won, int chapter)
    {
        var feast = ActivityMainTemplate.Of(ActivityType.Halloween).First();
        TestServer.Current.Clock.Skip((long)feast.StartTime + 3600 - Clock.Now);
        TestServer.Do(player =>
        {
            foreach (var piece in EquipItemTemplate.All) player.Pay(piece.TemplateID, player.Count(piece.TemplateID));
            foreach (var stage in StageTemplate.All.Where(stage => stage.StageID <= won)) player.Get<Stages>().Grades[stage.StageID] = (int)StagePingjia.SS;
            // Every light of the first chapter comes back only when the feast ends, so what is
            // left to point at tonight lies behind the gate.
            player.Get<LanternsTaken>().All[feast.ID] = new() { BackAt = HalloweenstageTemplate.All.Where(light => light.ChapterID == Hill).ToDictionary(light => light.ID, _ => feast.EndTime) };
        });
        Restart();
        Wait(5);
        PlayerPrefsEX.SetInt("UI_Stage__SelectChapter", Bank, false);
        UIManager.Open("UI_HalloweenRewardExchange", new() { ["ActivityID"] = feast.ID });
        WaitFor("UI_HalloweenRewardExchange");
        Tap("UI_HalloweenRewardExchange/BtnGoTo");
        Wait(3);
        // The two values go together: both false for 1010206, both true for 1020101.
        Assert.Equal((chapter == Bank, chapter == Bank), (UIManager.IsOpen("UI_Stage"), new Chapter(ChapterTemplate.Row(Bank)).IsUnlock()));

        if (chapter != Bank) UI_Stage.Open();
        WaitFor("UI_Stage");
        Assert.Equal(new Chapter(ChapterTemplate.Row(chapter)).Name, Text("UI_Stage/BtnSelectChapter"));

        // Going back and pressing next must end on the hill again if the gate is shut.
        UI_Chapter.SelectChapterEvent.Fire(new(ChapterTemplate.Row(Hill)));
        Wait(5);
        Tap("UI_Stage/BtnNextChapter");
        Wait(2);
        Assert.Equal(new Chapter(ChapterTemplate.Row(chapter)).Name, Text("UI_Stage/BtnSelectChapter"));
    }
}
