namespace Hemline;

/// A number of hers, as it lies on the floor.
public sealed record FloorTicket(float X, float Y, float Size, float Turn);

public partial class UI_ActivityLotteryMain
{
    /// From the door to the warm patch, as far as her legs carry her in that time.
    const float Way = 820, WalkSeconds = 2.1f;

    /// More wouldn't be seen for the cat.
    static readonly FloorTicket[] places =
    [
        new(150, 1120, 130, 8), new(760, 1080, 120, -14), new(300, 1290, 160, -6), new(650, 1310, 165, 12), new(90, 1300, 150, 22), new(850, 1270, 155, 4),
        new(260, 1020, 105, -20), new(640, 1000, 100, 16), new(880, 1140, 125, 26), new(470, 1340, 165, -12), new(60, 1190, 130, -26), new(420, 980, 95, 6),
    ];

    FloorTicket[] tickets = [];
    TemplateIDNumber? free;
    int[] notices = [];
    TemplateIDCount[] prize = [];
    int told;
    bool isTelling, isComing, isSeated, isAsking;

    static ActivityLotteryManager Manager => ActivityLotteryManager.Instance;
    static ActivityLotteryTemplateData Season => Manager.Season;
    static ActivityMainData Activity => Manager.Activity;
    static SuitData? Suit => SuitTemplate.GetData(Season.FirstAward);
    static int Held => ItemManager.Instance.GetItemNum(Ticket);
    static bool HasNewWinners => Manager.Data is { redpoint: 1 };
    public static int Ticket => Season.LotteryItemID;

    static GiftShopTemplateData? Tickets =>
        GiftShopTemplate.All.FirstOrDefault(pack => pack.TemplateID == Ticket && pack.StartTime <= (ulong)Clock.Now && (ulong)Clock.Now < pack.EndTime);

    static bool AreTicketsSold => Tickets != null;

    static string Next => Season.BanBuyTime.Where(time => time > (ulong)Clock.Now).DefaultIfEmpty().Min() is > 0 and var next
        ? Texts.UI_ActivityLotteryMain.Next(Utility.SecondsToDateTimeString(next, Texts.ActivityLotteryDateOSAGridAdapter.TimeFormat)) : Texts.UI_ActivityLotteryMain.Asleep;

    public override bool IsAllShown => isSeated;

    protected override void RegisterEvents() => Listen(ActivityManager.GetAllActivityInfoFinishEvent, Fill);

    protected override void OnOpening()
    {
        UI_Scene.Change_Scene_Background_Event.Fire(Season.MainBanner);
        tickets = places[..Math.Min(Held, places.Length)];
        notices = Manager.Data?.rewardnotice ?? [];
    }

    protected override void OnOpen()
    {
        Fill();
        GoOn();
    }

    /// The cat likes to be looked at, so whatever is to be told comes first: the free tickets, and each prize that she has won.
    async void GoOn()
    {
        if (isAsking || free != null || isTelling || isComing) return;
        if (told < notices.Length)
        {
            (isTelling, prize) = (true, Season.PrizeOf(notices[told]));
            AudioManager.Instance.PlaySound($"sound/effects/reveal_{ActivityLotteryTemplateData.Levels + 1 - notices[told]}");
            return;
        }
        isComing = true;
        await Move(controls.Walking, x: Way, seconds: WalkSeconds, ease: Ease.Linear);
        AudioManager.Instance.PlaySound("sound/effects/cat_home");
        isSeated = true;
    }

    /// Until they have been handed over, it asks for the free tickets whenever something is new.
    async void Fill()
    {
        if (isAsking || Manager.Data is not { ishavefreelottery: 0 }) return;
        isAsking = true;
        try
        {
            free = await Call(Manager.GetFreeLottery());
            tickets = places[..Math.Min(Held, places.Length)];
        }
        finally
        {
            isAsking = false;
            GoOn();
        }
    }

    void CloseFree()
    {
        free = null;
        GoOn();
    }

    async void CloseNotice()
    {
        isTelling = false;
        if (++told == notices.Length) Manager.ClearNoticeRewardInfo();
        await Seconds(0.2);
        GoOn();
    }

    /// Whoever is in a hurry puts the notes away first: each tells of something else.
    void GoBack()
    {
        if (free != null) CloseFree();
        else if (isTelling) CloseNotice();
        else if (told == notices.Length) UIManager.Return();
    }

    static void BuyTickets()
    {
        if (Tickets is { } pack) UI_Shop.Open(pack.ShopID, pack.ID);
        else MessageBox.ShowRoll(Texts.UI_ActivityLotteryMain.Asleep, "ticket");
    }

    static void ViewWinners()
    {
        if (ActivityManager.IsActivityOpen(Activity.ID)) UI_ActivityLotteryRewardList.Open();
        else MessageBox.ShowRoll(Texts.ActivityFinish, "clock");
    }

    static void ShowPrizes()
    {
        if (Manager.IsInRightSeason()) UI_ActivityLotteryRewardShow.Open();
    }

    static void GoDown()
    {
        if (Manager.IsInRightSeason()) UI_ActivityLotteryBuyBlueprint.Open();
    }
}
