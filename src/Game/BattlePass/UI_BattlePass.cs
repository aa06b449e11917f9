/*
 * Drives the window of the ribbon pass with its rows of levels and missions, whose numbers come
 * from the manager. Opening sets the bar from what is known and asks the server for news. Each
 * refresh event then runs Grow, which compares the manager's level with the one that the bar
 * shows. Once open, the window scrolls to a waiting prize, may remind her of levels for sale, and
 * watches for the end of the week.
 */
namespace Hemline;

public partial class UI_BattlePass
{
    public static readonly Event UI_RefreshActivityEvent = new("UI_BattlePass.UI_RefreshActivityEvent");

    const int Rewards = 0, Week = 1, Quarter = 2;
    const string LastReminder = "UI_BattlePass.LastReminder";

    /// What the bar says while it fills.
    int level, levelUps;

    static BattlePassManager Manager => BattlePassManager.Instance;
    static ActivityMainData? Activity => Manager.Activity;
    static ulong Now => (ulong)Clock.Now;

    static string Season => Activity == null ? "" : Localization.GetText(Activity.TopicNameIndex);
    static string TimeLeft => Activity == null ? "" : ActivityManager.TimeOf(Activity);

    /// A picture for the offer; the suits that it shows off; the picture above the ribbon.
    static string[] Parts => Activity?.Param2.Split(';') ?? [];
    static string Banner => Parts.ElementAtOrDefault(2) ?? "";
    /// <summary>
    /// Param2 is cut at semicolons: "a;3,5;b" gives the suits 3 and 5 and the banner b. A missing
    /// or empty second part means no suits, but one that isn't made of numbers throws.
    /// </summary>
    static int[] Suits => Parts.ElementAtOrDefault(1) is { Length: > 0 } suits ? Array.ConvertAll(suits.Split(','), int.Parse) : [];

    static string Progress => Manager.IsMaxLevel ? Texts.UI_BattlePass.MaxLevel : Texts.UI_BattlePass.Stitches(Manager.CurProgress, Manager.CurMaxExp);
    static string BuyText => Manager.Pass.buyflag == BattlePassRewardType.Advanced ? Texts.UI_BattlePass.VIPUnlockTip : Texts.UI_BattlePass.LongBuyBtn;
    static bool IsScoreSold => Activity != null && !Manager.IsMaxLevel && BattlePassItem.IsScoreSold(Activity, Now);
    static int Tickets => ItemManager.Instance.GetItemNum(BattlePassItem.Ticket);

    /// <summary>
    /// Any page but the quarter's gets the weekly missions, the page of rewards too.
    /// </summary>
    BattlePassMission[] Missions => Manager.GetMissions(page == Quarter);
    int[] Claimable => Manager.Claimable(page == Quarter);
    /// <summary>
    /// The first mission's end stands for the whole list, and an empty list shows no time.
    /// </summary>
    string MissionTime => Missions is [var first, ..] ? Texts.UI_BattlePass.Left(Utility.LeftTimeToString(first.ConfigData.EndTime - Now)) : "";

    protected override string? WhyOver => ActivityManager.WhyOver(Activity);

    protected override void RegisterEvents() => Listen(UI_RefreshActivityEvent, Grow);

    /// <summary>
    /// Level and bar are set before the server is asked, so that Grow has a level to compare with
    /// when news comes.
    /// </summary>
    protected override async void OnOpening()
    {
        (level, controls.ExpSlider.Done) = (Manager.CurLevel, Manager.Share);
        await Call(Manager.SendGetActivityInfo());
    }

    protected override void OnOpen()
    {
        ShowWhatWaits();
        RemindOnceADay();
        AnnounceWeeks();
    }

    /// <summary>
    /// 0 while no weekly missions are known.
    /// </summary>
    static ulong EndOfWeek => Manager.GetMissions(isQuarter: false) is [var first, ..] ? first.ConfigData.EndTime : 0;

    /// Whoever stays until a week ends sees what the next one asks.
    async void AnnounceWeeks()
    {
        while (true)
        {
            // Looks once a second until the missions carry another end time. If there were none
            // before, week is 0 and the first list to arrive isn't announced as a new week.
            var week = EndOfWeek;
            while (EndOfWeek == week) await Seconds(1);
            if (page == Week && week > 0) MessageBox.ShowRoll(Texts.UI_BattlePass.WeekMissionRefreshTip, "clock");
        }
    }

    /// In the last days, that levels are for sale. Whoever is just being shown what the ribbon is hears of it when she comes again.
    async void RemindOnceADay()
    {
        if (UIManager.IsOpen(nameof(UI_ScreemImage))) return;
        var today = (int)Calendar.Today(Now);
        if (!IsScoreSold || PlayerPrefsEX.GetInt(LastReminder, isGlobal: false) == today) return;
        // Written down before the question, so today counts as reminded whatever she answers.
        PlayerPrefsEX.SetInt(LastReminder, today, isGlobal: false);
        if (await Call(MessageBox.Ask(Texts.Common.SystemPrompt, Texts.UI_BattlePass.AutoPopUpBuyScoreTip))) UI_BattlePass_BuyScore.Open();
    }

    void Grow()
    {
        // Without a new level the bar jumps straight to its share; only a rise is played.
        if (Manager.CurLevel <= level)
        {
            (level, controls.ExpSlider.Done) = (Manager.CurLevel, Manager.Share);
            return;
        }
        AudioManager.Instance.PlaySound("sound/effects/ribbon_stitch");
        // From level 3 to 5 the bar is told to fill 2 levels. When it reports 1 left, level
        // becomes 4, and at 0 left it becomes 5; levelUps goes up by one with each report.
        controls.ExpSlider.Fill(Manager.CurLevel - level, Manager.Share, left => (level, levelUps) = (Manager.CurLevel - left, levelUps + 1));
    }

    void Turn(int to)
    {
        page = to;
        if (to == Rewards) ShowWhatWaits();
    }

    /// The first prize that can be taken, or else the next one to come.
    void ShowWhatWaits()
    {
        // With nothing to take, the current level serves as the index: at level 4 of 30 it scrolls
        // to index 4, at level 30 it is held at 29, and without any levels it is 0.
        var waits = Array.FindIndex(Manager.Levels, Manager.HasLevelRewardCouldBeGot);
        controls.AwardList.ScrollTo(waits >= 0 ? waits : Math.Min(Manager.CurLevel, Math.Max(0, Manager.MaxLevel - 1)), Sight.Start);
    }

    public static void OfferPass()
    {
        // The purchase window opens only while the server's PaySwitch is on. The mapping must have
        // been loaded by then.
        if (UpdateManager.Instance.ServerMapping!.PaySwitch) UI_BattlePass_VipInfo.Open();
        else MessageBox.Show(Texts.Common.SystemPrompt, Texts.UI_Common.StopServer_BuyTips);
    }

    static void BuyTickets() =>
        UI_CommonBuyConfirm.Open(BattlePassItem.Ticket, ItemID.Ruby, BattlePassItem.PriceOf(BattlePassItem.Ticket, 1), Manager.SendBuyTicket, limitNum: BattlePassItem.MostTickets);

    /// Finishes it with tickets; whoever has too few can buy some.
    public void Tack(BattlePassMission mission)
    {
        // The item is created if she has none, because its name is needed for the question.
        var (thread, needed) = (ItemManager.Instance.GetOrCreateItem(BattlePassItem.Ticket)!, mission.ConfigData.TicketNum);
        UI_CostConfirmPop.Open(thread, needed, hintText: Texts.UI_BattlePass.ComfirmUseTicket(needed, thread.Name), OKBtnEvent: async () =>
        {
            // Her tickets are counted when she confirms, not when the question opens. Buying some
            // doesn't finish the mission; she has to ask for that again.
            if (thread.Num >= needed) Manager.SendCompleteMission(mission.Progress.id);
            else if (await Call(MessageBox.Ask(Texts.Common.SystemPrompt, Texts.UI_BattlePass.BuyTicketTip))) BuyTickets();
        });
    }
}

public partial class UI_BattlePass_AwardList_Item
{
    static BattlePassManager Manager => BattlePassManager.Instance;

    /// A medal sits in the middle of its row, so half of the way to the next one lies below it, and half above that one.
    float Sewn => (Manager.CurLevel - row.Level) switch
    {
        0 when !Manager.IsMaxLevel => 0.5f + Math.Min(0.5f, Manager.Share),
        -1 => Math.Max(0, Manager.Share - 0.5f),
        var beyond => beyond < 0 ? 0 : 1,
    };

    /// <summary>
    /// A level not yet reached is chalk even if it is a key level, so this test comes first.
    /// </summary>
    string Medal => Manager.CurLevel < row.Level ? "medal-chalk" : row.IsKeyLevel ? "medal-gold" : "medal";
    /// <summary>
    /// The key takes the number of the first edition, so later editions share its words.
    /// </summary>
    string Line => Localization.GetText($"BattlePass.Line.{Edition.First(row.ActivityID)}.{row.Level}");
}

public partial class UI_BattlePass_MissionList_Item
{
    static BattlePassManager Manager => BattlePassManager.Instance;

    string Title => Localization.GetText(mission.ConfigData.TitleIndex);
    GoalState State => new(mission.Progress.status, mission.Progress.value, mission.ConfigData.Count, MissionGoal.LeadsSomewhere(mission.ConfigData.Type));
    bool CanTack => mission.Progress.status == MissionStatus.InProgress && mission.ConfigData.TicketNum > 0;
}
