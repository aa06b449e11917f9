/*
 * Tries the map of contests: what it opens with, where she stands and walks, and what it
 * remembers. Progress is put straight into StageManager by RefreshStageStatus, so no contest is
 * played. Progress, and the choices kept in PlayerPrefsEX, must be set before UI_Stage opens, as
 * the map is to start from them. WinAll finishes the first chapter for the tests that look at the
 * end of the road.
 */
namespace Hemline.Tests;

public class MapTests : PlayedGame
{
    const int FirstStage = 1010101;

    [Fact]
    public void A_map_that_was_asked_for_a_contest_shows_it_once()
    {
        UI_Stage.Open(stageID: FirstStage);
        WaitFor("UI_StageInfo");
        Key("Escape");
        WaitFor("UI_Stage");
        // Time for the map to open the contest a second time, if it still held on to the wish.
        Wait(2);
        Assert.False(UIManager.IsOpen("UI_StageInfo"));
        Key("Escape");
        WaitFor("UI_MainCity");
    }

    [Fact]
    public void A_tap_on_her_is_one_on_the_stop_where_she_stands()
    {
        UI_Stage.Open();
        WaitFor("UI_Stage");
        Wait(3);
        Tap("UI_Stage/StageList[0]/Her");
        WaitFor("UI_StageInfo");
    }

    [Fact]
    public void A_chapter_that_no_longer_exists_does_not_close_the_map()
    {
        // Neither remembered choice can be used: the chapter has no template, and the stage is a
        // word instead of a number.
        PlayerPrefsEX.SetInt("UI_Stage__SelectChapter", 1990000, false);
        PlayerPrefsEX.SetString("UI_Stage_SaveSelectStageID", "first", false);
        UI_Stage.Open();
        WaitFor("UI_Stage");
        Assert.True(Sees("UI_Stage/StageList[0]/Stop"));
    }

    [Fact]
    public void A_worse_result_takes_nothing_away_and_a_new_day_gives_hard_contests_back()
    {
        const int HardStage = 2010101;
        var stages = StageManager.Instance;
        stages.RefreshStageStatus(new StageStatusData(FirstStage, StagePingjia.SS, 1000, count: 1));
        Assert.True(stages.WasFirstWin(FirstStage));
        // Grade and points stay at the better result, but the count is taken over, so this is no
        // longer a first win.
        stages.RefreshStageStatus(new StageStatusData(FirstStage, StagePingjia.S, 900, count: 2));
        stages.RefreshStageStatus(new StageStatusData(HardStage, StagePingjia.A, 500, count: 3, reset: 1, totalcount: 7));
        SyncManager.On(SyncFlag.DailyReset).Fire();

        Assert.Equal(new StageStatusData(FirstStage, StagePingjia.SS, 1000, count: 2), stages.GetStageStatusData(FirstStage));
        Assert.False(stages.WasFirstWin(FirstStage));
        // The new day sets count and reset of the hard contest back to nothing, while its total of
        // 7 stays. The normal one above keeps its count of 2.
        Assert.Equal(new StageStatusData(HardStage, StagePingjia.A, 500, totalcount: 7), stages.GetStageStatusData(HardStage));
    }

    /// As a banner or a notice writes it: numbers are text there, and may be missing.
    [Theory]
    [InlineData("ChapterFirst|1010102", 1010000)]
    [InlineData("ChapterFirst|", 1010000)]
    [InlineData("difficulty|2", 1010000)]
    [InlineData("difficulty|soon", 1020000)]
    public void A_link_leads_to_the_place_that_it_names(string link, int chapter)
    {
        // Opens the second chapter and makes it the remembered one, so a link to the first must
        // overrule that. "soon" is no number and names no place, so there the remembered chapter
        // stays.
        WinAll();
        StageManager.Instance.RefreshStageStatus(new StageStatusData(1020101, StagePingjia.A));
        PlayerPrefsEX.SetInt("UI_Stage__SelectChapter", 1020000, false);
        UIManager.Open("UI_Stage", Parameters.Parse(link));
        WaitFor("UI_Stage");
        Assert.Equal(new Chapter(ChapterTemplate.Row(chapter)).Name, Text("UI_Stage/BtnSelectChapter"));
        Assert.Equal(link.StartsWith("difficulty|2") ? StageDifficulty.Hard : StageDifficulty.Normal, StageManager.Instance.CurrentStageDifficulty);
        // Only the link that names a contest must also scroll to it: its place less the scroll
        // position has to fall within the height of the screen.
        if (link.EndsWith("02")) Assert.InRange(StageTemplate.Row(1010102).MapPosition.Y - ((Scroll)Find("UI_Stage/MapScroll")).Position, 0, 1920);
    }

    [Fact]
    public void She_walks_to_the_next_contest_step_by_step()
    {
        UI_Stage.Open();
        WaitFor("UI_Stage");
        Wait(2);
        var from = Find("UI_Stage/Walker").PlaceOnScreen.MidX;
        UI_MainCity.Open();
        WaitFor("UI_MainCity");
        // Won while the map is closed, so the walk begins when it opens again.
        StageManager.Instance.RefreshStageStatus(new StageStatusData(FirstStage, StagePingjia.A));
        UI_Stage.Open();
        WaitFor("UI_Stage");
        Wait(0.7);
        var underWay = Find("UI_Stage/Walker").PlaceOnScreen.MidX;
        Wait(3);
        var to = Find("UI_Stage/Walker").PlaceOnScreen.MidX;
        // Halfway she must be at least 20 away from both ends, which a jump would not allow.
        // Between 300 and 500 that means 320 to 480, in whichever direction she goes.
        Assert.InRange(underWay, Math.Min(from, to) + 20, Math.Max(from, to) - 20);
    }

    [Fact]
    public void The_end_of_a_road_is_celebrated_once()
    {
        WinAll();
        UI_Stage.Open();
        WaitFor("UI_Stage");
        Assert.Equal(1, Cheers());
        UI_MainCity.Open();
        WaitFor("UI_MainCity");
        UI_Stage.Open();
        WaitFor("UI_Stage");
        Assert.Equal(0, Cheers());

        // How often the effect has been played since the map opened: once at the first visit, not
        // at all at the second.
        int? Cheers() => ((Effect)Find("UI_Stage/NextChapterEffect")).Play;
    }

    [Fact]
    public void Beside_the_way_on_a_tap_on_her_is_one_on_it()
    {
        WinAll();
        UI_Stage.Open();
        WaitFor("UI_Stage");
        Wait(20);
        // Its window may have opened meanwhile and would lie over her.
        if (UIManager.IsOpen("UI_ChapterCollect")) UIManager.Close("UI_ChapterCollect");
        Wait(1);
        Tap("UI_Stage/Walker/GoOn");
        WaitFor("UI_MessageBox");
    }

    [Fact]
    public void A_map_that_nobody_touches_takes_no_memory()
    {
        WinAll();
        UI_Stage.Open();
        WaitFor("UI_Stage");
        Wait(10);
        // Drawn once before measuring, so that what a first drawing takes isn't counted.
        Screen.Render().Dispose();
        TickManager.Instance.End();
        // Once a second its words are read anew, because an event may have ended. Most times fall in between.
        Assert.Equal(0, Bytes.TakenBy(() =>
        {
            for (var frame = 0; frame < 20; frame++) Loop.Frame();
        }));
    }

    /// <summary>
    /// Gives each normal contest of the first chapter an A, in the game only. The server's account
    /// learns nothing of it.
    /// </summary>
    static void WinAll() => StageManager.Instance.RefreshStageStatus(StageTemplate.GetChapterStages(1010000, StageDifficulty.Normal).Select(stage => new StageStatusData(stage.StageID, StagePingjia.A)));
}
