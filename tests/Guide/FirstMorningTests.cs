using System.Net.Http;

namespace Hemline.Tests;

/// Somebody new, who taps away whatever is in her way. However often she is interrupted, she arrives at home.
public class FirstMorningTests
{
    const int First = FirstMorning.Contest, Second = First + 1, AtHome = 5;

    /// So many lines are said before her first piece of clothing, and before her first win.
    const int BeforeClothes = 50, BeforeWin = 60;

    /// What the guide says last before the mirror.
    const int LastBeforeButtons = 70;

    /// Stories tell themselves that long, and the guide waits less.
    const double Patience = 30;

    readonly HashSet<string> lost = [];
    readonly HashSet<int> stories = [], lessons = [];
    bool isLineBad;
    PlayedGame game = null!;

    /// Somebody new comes for the clothes.
    [Theory]
    [InlineData("ShortBtn", 150)]
    [InlineData("LongBtn", 200)]
    public void Few_words_stand_before_the_first_dress_and_the_first_win(string mode, int seconds)
    {
        Begin();
        game.Tap("UI_Login2/StartButton");
        var start = Clock.Time;
        while (!UIManager.IsOpen("UI_GuideChangeEquip")) Act(mode);
        while (GuideManager.IsGuideing || Pointer.IsBlocked) Act(mode);
        var beforeClothes = Said;
        while (!StageManager.Instance.IsStageCompleted(First)) Act(mode);
        var beforeWin = Said;
        while (!UIManager.IsOpen("UI_MainCity")) Act(mode);
        Console.WriteLine($"{mode}: {beforeClothes} lines before the first dress, {beforeWin} before the first win; at home after {Clock.Time - start:0} s");
        Assert.InRange(beforeClothes, 20, BeforeClothes - 1);
        Assert.InRange(beforeWin, 20, BeforeWin - 1);
        Assert.InRange(Clock.Time - start, 30, seconds);
        Assert.Empty(Loop.Errors);
    }

    /// Stories by the longer of their roads, whatever else is to be read at a stop of its own, and her rival's greeting.
    int Said => stories.Sum(LongestRoad) + lessons.Count + (UIManager.IsOpen("UI_NewFight") ? 1 : 0) + (GuideManager.Instance.CheckGuideComplete(FirstMorning.Chosen) ? 3 : 0);

    static int LongestRoad(int story)
    {
        var steps = TableManager.Instance.ReadFile<StoryStepTemplate>($"story.{story}.txt");
        return From(1);

        int From(int index) => steps.Find(index) switch
        {
            null => 0,
            { Action: StoryActionType.AskQuestion } question => 1 + new[] { question.Param2, question.Param3 }.Max(answer => From(int.Parse(answer!.Split(',')[1]))),
            { Action: StoryActionType.PlayerClick, Param1: { Length: > 0 } next } when int.Parse(next) > index => From(int.Parse(next)),
            var step => (step.IsLine ? 1 : 0) + From(index + 1),
        };
    }

    [Theory]
    [InlineData("ShortBtn")]
    [InlineData("LongBtn")]
    public void Who_leaves_after_any_step_goes_on_there_and_a_call_that_is_lost_once_stops_nobody(string mode)
    {
        Begin();
        isLineBad = true;
        List<int> steps = [0];
        while (steps[^1] < AtHome)
        {
            if (UIManager.IsOpen("UI_Login2") && !UIManager.IsOpen("UI_SelectGuideMode") && !UIManager.IsOpen("UI_MessageBox")) game.Tap("UI_Login2/StartButton");
            Act(mode);
            if (GuideManager.Instance.StepIndex <= steps[^1]) continue;

            // What was saved last may still be on its way.
            game.Wait(0.5);
            steps.Add(GuideManager.Instance.StepIndex);
            game.Restart();
            game.Tap("UI_Login2/StartButton");
            game.Wait(1);
            Assert.Equal(steps[^1], GuideManager.Instance.StepIndex);
        }
        game.WaitFor("UI_MainCity");
        // Home is where she is as soon as she has a name.
        Assert.Equal([0, 1, 2, 3, AtHome], steps);
        Assert.Equal("Rosalind", Player.Me.Nickname);
        Assert.NotEmpty(lost);
    }

    /// All that she does is to press what is lit. If she is in a hurry, she also runs out of the dressing room.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_hand_leads_her_to_her_second_win(bool isHurried)
    {
        Begin();
        game.Tap("UI_Login2/StartButton");
        while (!StageManager.Instance.IsStageCompleted(Second))
        {
            Act("ShortBtn");
            if (isHurried && UIManager.IsOpen("UI_StageChangeEquip"))
            {
                isHurried = false;
                for (var i = 0; i < 20; i++)
                {
                    game.Key("Escape");
                    game.Wait(0.1);
                }
            }
            Assert.True(Clock.Time < 400, $"she is stuck in {string.Join(", ", UIManager.Windows.Select(window => window.UIName))}, at step {GuideManager.Instance.GuideID}");
        }
        Assert.Empty(Loop.Errors);
    }

    /// From the title to the next contest: Enter always means what comes next.
    [Fact]
    public void One_key_leads_her_to_her_first_win_and_on()
    {
        const int Second = 1010102;
        Begin();
        while (!UIManager.IsOpen("UI_StageInfo") || !StageManager.Instance.IsStageUnlock(Second))
        {
            game.Key("Enter");
            game.Wait(0.4);
            Assert.True(Clock.Time < 900, $"she is stuck in {string.Join(", ", UIManager.Windows.Select(window => window.UIName))}, at step {GuideManager.Instance.GuideID}");
        }
        Assert.Empty(Loop.Errors);
    }

    /// The band of the wheel beside it is wider than what is seen of it.
    [Fact]
    public void The_months_can_be_turned_by_their_lit_row()
    {
        Begin();
        UI_GuideSelectBD.Open();
        game.WaitFor("UI_GuideSelectBD");
        var wheel = (ListView)game.Find("UI_GuideSelectBD/MonthList");
        var place = wheel.PlaceOnScreen;
        Pointer.Scroll(place.Right - 40, place.MidY, 160);
        game.Wait(1);
        Assert.Equal(1, wheel.Chosen);
        game.Drag("UI_GuideSelectBD/MonthList", 0, -90);
        game.Wait(1);
        Assert.Equal(2, wheel.Chosen);
    }

    [Fact]
    public void A_touch_turns_the_wheel_to_that_day()
    {
        Begin();
        UI_GuideSelectBD.Open();
        game.WaitFor("UI_GuideSelectBD");
        var wheel = (ListView)game.Find("UI_GuideSelectBD/DayList");
        var (before, place) = (wheel.Chosen, wheel.PlaceOnScreen);
        Pointer.Press(place.MidX, place.Bottom - 30);
        Pointer.Release();
        game.Wait(1);
        Assert.Equal(before + 1, wheel.Chosen);
    }

    [Theory]
    [InlineData("ShortBtn", ErrorCode.NoAnswer)]
    [InlineData("LongBtn", ErrorCode.LimitReached)]
    public void Nothing_that_goes_wrong_leaves_her_in_the_dark(string mode, int refusal)
    {
        string[] refused = ["user/setguide", "user/init_role", "sns/newplayeritem", "user/modify_nickname", "common/setbirthday", "user/savesolution", "stage/getstageinfo", "stage/startfight", "stage/finishfight"];
        Begin();
        foreach (var call in refused) TestServer.Current.Faults.RefuseNext(call, refusal);
        HashSet<string> places = [];
        var arrived = 0.0;
        game.Tap("UI_Login2/StartButton");
        while (!StageManager.Instance.IsStageCompleted(Second))
        {
            var place = $"{string.Join(", ", UIManager.Windows.Select(window => window.UIName))}, at step {GuideManager.Instance.GuideID} of the guide";
            Assert.True(Clock.Time < 900, $"she is stuck in {place}");
            if (!Pointer.IsBlocked && places.Add(place))
            {
                arrived = Clock.Time;
                Fumble();
            }
            Act(mode);
            // Where nothing is lit any more, she closes what is open.
            if (Clock.Time < arrived + Patience) continue;
            arrived = Clock.Time;
            game.Key("Escape");
        }
        Assert.Empty(Loop.Errors);
    }

    /// Taps where nothing is lit, goes back, and pulls at the window.
    void Fumble()
    {
        foreach (var (x, y) in ((float, float)[])[(30, 700), (540, 20), (300, 1250), (20, 1900)])
        {
            if (Pointer.IsBlocked) break;
            Pointer.Press(x, y);
            Pointer.Release();
            game.Wait(0.1);
        }
        Screen.Fit(1920, 1080);
        game.Wait(0.1);
        Screen.Fit(1080, 1920);
        var wasAsked = UIManager.IsOpen("UI_MessageBox");
        game.Key("Escape");
        // She doesn't want to leave.
        if (!wasAsked && UIManager.IsOpen("UI_MessageBox")) game.Key("Escape");
    }

    void Begin()
    {
        var server = TestServer.Start(isSettled: false);
        game = new(() =>
        {
            GameStart.Run(new KelbraService(new SignedLine(Answer, LocalGame.PrivateKey, device: "")), stepped: true);
            if (!DeviceId.IsKnown) DeviceId.uniqueIdentifier = "this-device";
            GameManager.GotoLogin();
        }, "UI_Login2");

        Task<string> Answer(Letter letter) => isLineBad && lost.Add(letter.Call) ? throw new HttpRequestException("lost") : server.Answer(letter);
    }

    /// Whatever is asked of her now.
    void Act(string mode)
    {
        if (UIManager.IsOpen("UI_Story")) stories.Add(StoryManager.Instance.StoryID);
        if (GuideManager.IsGuideing && GuideTemplate.GetData(GuideManager.Instance.GuideID) is { TipsText: not "" } lesson) lessons.Add(lesson.GuideID);
        string[] offered =
        [
            "UI_MessageBox/BtnOK", "UI_MessageBox/BtnAnyway", "UI_SelectGuideMode/" + mode, "UI_CharacterShow/BtnClose", "UI_GuideSelectCharacter/OkSelectBtn", "UI_GuideSelectCharacter/EnterNextBtn",
            "UI_NewFight/BtnClose", "UI_NewFight/BtnTryAgain", "UI_ItemGet/BtnCloseWindow", SignManager.Instance.HasNews ? "UI_SignIn/SignList[0]" : "UI_SignIn/BtnClose", "UI_LevelUp/BtnOK", "UI_ShowGetSuit/GoNextBtn", "UI_StageFirstReward/BtnGetAll", "UI_StageFirstReward/BtnClose",
            "UI_GachaOneDraw/SkipBtn", "UI_GachaOneDraw/CloseMask",
            "UI_ChangePlayerName/ConfirmOKBtn", "UI_ChangePlayerName/BtnOK_Guide", "UI_GuideSelectBD/OKBtn", "UI_ItemGetGuide/BtnClose", "UI_Guide/Type01Btn", "UI_Guide/EventButton",
            GuideManager.IsGuideing && GuideTemplate.GetData(GuideManager.Instance.GuideID) is { GuideUIName: not "" } step ? step.ClickType == GuideClick.Noted ? "UI_Guide/EventButton" : step.GuideUIName : GuideManager.Instance.GuideID >= LastBeforeButtons ? "UI_GuideChangeEquip/SaveBtn" : "UI_Guide/Type01Btn",
            // She asks for advice, puts on whatever is lit then, and goes in.
            "UI_StageTips/BtnEquipOn", "UI_StageTips/ToggleEqupis",
            UIManager.GetUI<UI_EquipList>()?.clothes is not { Advised.Count: > 0 } clothes ? "UI_StageChangeEquip/BtnTips"
                : Array.FindIndex(clothes.Equips, piece => clothes.Advised.Contains(piece) && !clothes.IsWorn(piece)) is >= 0 and var lit ? $"UI_EquipList/EquipList[{lit}]"
                : "UI_StageChangeEquip/BtnStartFight",
            "UI_Story/Answers_Go[0]", "UI_Story/BtnShowAllText", "UI_Story/NextStepButton",
            // The frame at home stands on the road, and she on its next stop.
            "UI_StageInfo/Start_Btn", "UI_Stage/StageList[1]/Stop", "UI_MainCity/BtnStory",
        ];
        if (Pointer.IsBlocked || offered.FirstOrDefault(CanTap) is not { } path)
        {
            game.Wait(0.05);
            return;
        }
        if (path.StartsWith("UI_Story/Answers", StringComparison.Ordinal)) Assert.NotEmpty(game.Find("UI_Story/CharacterParent").Children);
        game.Tap(path);
    }

    bool CanTap(string path) =>
        UIManager.Windows.Any(window => window.UIName == path.Split('/')[0] && window.Root != null) && game.Sees(path) && game.Find(path).Enabled && !WidgetPath.IsCovered(game.Find(path), out _);
}
