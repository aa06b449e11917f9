using Hemline.GameServer;

namespace Hemline.Tests;

/// The campaign through its windows, as somebody plays it who reads the topics, wears what she is advised, and looks for what is missing.
public class CampaignTests : PlayedGame
{
    const int MostTried = 24, SecondsToWalk = 12, Patience = 30;

    [Fact]
    public void The_road_can_be_walked_to_its_end()
    {
        Tap("UI_MainCity/BtnStory");
        foreach (var chapter in ChapterTemplate.All.Where(chapter => chapter.SeasonID > 0).OrderBy(chapter => chapter.ID).ToArray())
        {
            GoOn();
            if (Text("UI_Stage/BtnSelectChapter") != new Chapter(chapter).Name) Tap("UI_Stage/BtnNextChapter");
            WinAll(chapter, StageDifficulty.Normal);
            // What the appeals ask for has been won by then. They take more pep than a day has.
            TestServer.Do(player => player.Grant(ItemID.Power, 200));
            SwitchDifficulty();
            WinAll(chapter, StageDifficulty.Hard);
            SwitchDifficulty();
            FillWardrobe(chapter.CollectClothesNum);
        }
        GoOn();
        Tap("UI_Stage/BtnNextChapter");
        Assert.Equal(Texts.UI_Stage.ChapterCompletedHint, Text("UI_MessageBox/Content"));
    }

    /// The town’s gates ask for more than contests pay. So she buys the plainest that there is: it wins nothing.
    static void FillWardrobe(int clothes) => TestServer.Do(player =>
    {
        var plain = EquipItemTemplate.All.Where(piece => piece is { IsDefaultEquip: false, RoleSpecific: 0 } && player.Count(piece.TemplateID) == 0).OrderBy(piece => piece.Quality);
        foreach (var piece in plain.Take(clothes - Belongings.CountClothes(player.Items)).ToArray()) player.Grant(piece.TemplateID);
    });

    void SwitchDifficulty()
    {
        GoOn();
        Tap("UI_Stage/ToggleHardMode");
    }

    void WinAll(ChapterData chapter, StageDifficulty difficulty)
    {
        StageData[] stops = [.. StageTemplate.GetChapterStages(chapter.ID, difficulty).OrderBy(stage => stage.StageID)];
        foreach (var (index, stage) in stops.Index())
        {
            FillWardrobe(ChapterTemplate.ClothesFor(stops[Math.Min(index + 1, stops.Length - 1)]));
            Win(stage);
        }
    }

    /// Back on the map, past all congratulations, and to where the little heroine is waiting.
    void GoOn()
    {
        Congratulate(until: () => UIManager.IsOpen("UI_Stage"));
        Wait(SecondsToWalk);
        Congratulate(until: () => true);
    }

    void Win(StageData stage)
    {
        GoOn();
        Assert.Equal(StageFirstRewardTemplate.GetData(stage.StageID) != null, Sees("UI_Stage/FirstRewardQipao"));
        Tap($"UI_Stage/StageList[{((ListView)Find("UI_Stage/StageList")).Count - 1}]/Stop");
        WaitFor("UI_StageInfo");
        Assert.Equal(new Stage(stage).Name, Text("UI_StageInfo/StageName"));

        if (Player.Me.Power < stage.Power) HaveTea();
        Tap("UI_StageInfo/Start_Btn");
        SkipStory();
        WaitFor("UI_EquipList");
        Dress();
        Tap("UI_StageChangeEquip/BtnStartFight");
        WaitFor("UI_NewFight");
        Wait(1.5);
        Tap("UI_NewFight/BtnSkip");
        Congratulate(until: () => Sees("UI_NewFight/BtnClose"));
        Tap("UI_NewFight/BtnClose");
        SkipStory();
    }

    void HaveTea()
    {
        Tap("UI_StageInfo/Start_Btn");
        Tap("UI_MessageBox/BtnOK");
        WaitFor("UI_PowerBuy");
        Tap("UI_PowerBuy/BtnOK");
        WaitFor("UI_ItemGet");
        Tap("UI_ItemGet/BtnCloseWindow");
        Tap("UI_PowerBuy/BtnCancel");
        Wait(0.5);
    }

    void SkipStory()
    {
        if (!UIManager.IsOpen("UI_Story")) return;
        WaitFor("UI_Story");
        // A chapter's title comes first.
        Wait(3);
        Tap("UI_Story/BtnSkip");
        WaitFor("UI_StoryGist");
        Tap("UI_StoryGist/OKBtn");
    }

    /// What the advice names and she has. If that isn't enough, whatever brings points among the clothes of each sign.
    void Dress()
    {
        Tap("UI_StageChangeEquip/BtnTips");
        Tap("UI_StageTips/ToggleEqupis");
        Tap("UI_StageTips/BtnEquipOn");
        Wait(0.5);
        for (var sign = 0; sign < 2 && Points("ScoreText") < Points("RivalText"); sign++)
        {
            Tap("UI_StageChangeEquip/BtnTips");
            Tap("UI_StageTips/ToggleTips");
            Tap($"UI_StageTips/SignList[{sign}]");
            Tap("UI_StageTips/BtnSearch");
            for (var piece = 0; piece < Math.Min(MostTried, ((ListView)Find("UI_EquipList/EquipList")).Count); piece++)
            {
                var before = Points("ScoreText");
                Tap($"UI_EquipList/EquipList[{piece}]");
                if (Points("ScoreText") < before) Tap("UI_EquipList/BtnUndo");
            }
        }
        Assert.True(Points("ScoreText") >= Points("RivalText"), $"{Text("UI_StageChangeEquip/StageName")} can't be won with what she has");
    }

    int Points(string of) => int.Parse(string.Concat(Text($"UI_StageChangeEquip/{of}").Where(char.IsDigit)));

    /// Closes whatever celebrates a new level, a suit or a heroine.
    void Congratulate(Func<bool> until)
    {
        for (var end = Clock.Time + Patience; !until() || Pointer.IsBlocked || UIManager.Windows.Any(IsCheer); Wait(0.5))
        {
            if (UIManager.Windows.Any(IsCheer)) Key("Escape");
            Assert.True(Clock.Time < end, $"This stays open: {string.Join(", ", UIManager.Windows.Select(window => window.UIName))}");
        }
    }

    static bool IsCheer(UIWindow window) => window is UI_LevelUp or UI_RoleLevelUp or UI_CharacterShow or UI_ShowGetSuit or UI_ChapterCollect or UI_AppEvaluateTips or UI_ScreemImage;
}
