/*
 * The map of the ball, from which each dance starts. DanceManager holds the state, and Fetch
 * renews it on opening and at the daily reset. If a dance was left in the middle, Fetch then asks
 * whether to go on with it. Choosing a stage opens its sheet while dances are on, and otherwise
 * only says that the time for exchange has come.
 */
namespace Hemline;

public partial class UI_DanceStage
{
    /// The first visit begins with a look round.
    const string HasLookedRound = "UI_DanceStage.MapMoveAniShowFlagEvent";
    /// <summary>
    /// How far below the upper edge of the view the last stage comes to stand: one at 3000 on the
    /// map scrolls it to 1900.
    /// </summary>
    const float SightLine = 1100;

    readonly DanceStageData[] stages = [.. DanceStageTemplate.All.OrderBy(stage => stage.ID)];

    public static DanceManager Manager => DanceManager.Instance;

    static bool IsAsking => UIManager.IsOpen(nameof(UI_DanceStageInfo));
    static int Coins => ItemManager.Instance.GetItemNum(Manager.DanceCoinID);
    static bool HasAward => Manager.Ball != null && StageExchangeManager.Instance.HasNews(Manager.Ball);
    static bool HasStories => Manager.Ball is { FirstStory: > 0 };
    static string Title => Manager.Ball == null ? "" : Localization.GetText(Manager.Ball.TopicNameIndex);
    static string Picture => Manager.Ball?.BackgroundImage ?? "scenes/map-dance";

    /// <summary>
    /// Latest and not Ball, because Fetch moves Ball on to a ball that has begun meanwhile.
    /// </summary>
    protected override string? WhyOver => ActivityManager.WhyOver(Manager.Latest);

    protected override void RegisterEvents() => Listen(SyncManager.On(SyncFlag.DailyReset), Fetch);

    protected override void OnOpening()
    {
        StoryManager.Instance.AutoPlay = false;
        // Whoever comes back from the floor finds herself where she left the stairs.
        if ((stages.FirstOrDefault(stage => stage.ID == stageID) ?? stages.FirstOrDefault()) is { } last) controls.MapScroll.Position = last.MapPosition.Y - SightLine;
        Fetch();
    }

    protected override void OnOpen()
    {
        if (!PlayerPrefsEX.GetBool(HasLookedRound, isGlobal: false)) LookRound();
    }

    async void Fetch()
    {
        await Call(Manager.GetDance());
        // Unfinished is read only after GetDance, which has just replaced the partners it looks
        // through.
        if (Manager.Unfinished is { } npc && Manager.IsOn) AskToGoOn(npc);
    }

    /// Whoever doesn't want to go on has left the floor.
    async void AskToGoOn(int npc)
    {
        if (await Call(MessageBox.Show2(Texts.Common.SystemPrompt, Texts.UI_DanceStage.GoDanceTips, UI_MessageBox.Buttons.OKCancel))) Manager.GoOn(npc);
        else
        {
            await Call(Manager.Forget(npc));
            // This is GetDance and not Fetch, so the question doesn't come back at once. Forget
            // swallows a refusal, and in that case the next Fetch asks again.
            await Call(Manager.GetDance());
        }
    }

    async void LookRound()
    {
        // Kept before the map moves, so that a look round broken off in the middle isn't repeated.
        PlayerPrefsEX.SetBool(HasLookedRound, true, isGlobal: false);
        await Change(1, 0, 2, share => controls.MapScroll.Share = share);
        await Change(0, 1, 2, share => controls.MapScroll.Share = share);
    }

    public void Choose(DanceStageData stage)
    {
        // Remembered even when no sheet opens, because OnOpening scrolls to this stage.
        stageID = stage.ID;
        if (Manager.IsOn) UI_DanceStageInfo.Open(stage.ID);
        else MessageBox.ShowRoll(Texts.ActivityOver_TimeToExchange, "clock");
    }

    static void OpenStories()
    {
        // IsOpenAt and not IsOn, since the stories outlast the last evening of dancing.
        if (Manager.Ball is { } ball && ball.IsOpenAt((ulong)Clock.Now)) UI_ActivityStory.Open(ball);
        else MessageBox.ShowRoll(Texts.ActivityFinish, "clock");
    }
}

public partial class UI_DanceStage_StageList_Item
{
    int Left => UI_DanceStage.Manager.GetGameCount(stage);
    string Face => NPCTemplate.Row(stage.NPC_ID).SD;
}
