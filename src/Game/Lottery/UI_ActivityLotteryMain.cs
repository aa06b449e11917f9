namespace Hemline;

/// A number of hers, as it lies on the floor.
public sealed record FloorTicket(float X, float Y, float Size, float Turn);

public partial class UI_ActivityLotteryMain
{
    /// How far from the door she sits down, and where she is out of sight again. She covers so much of the floor in a second.
    const float Tried = 520, Warm = 820, Gone = 1700, Pace = 390;

    /// Perpetua's words for a draw, as it goes on.
    const int Enters = 1, OnlyTrying = 5, Found = 7;

    /// More wouldn't be seen for the cat.
    static readonly FloorTicket[] places =
    [
        new(150, 1120, 130, 8), new(760, 1080, 120, -14), new(300, 1290, 160, -6), new(650, 1310, 165, 12), new(90, 1300, 150, 22), new(850, 1270, 155, 4),
        new(260, 1020, 105, -20), new(640, 1000, 100, 16), new(880, 1140, 125, 26), new(470, 1340, 165, -12), new(60, 1190, 130, -26), new(420, 980, 95, 6),
    ];

    FloorTicket[] tickets = [];
    TemplateIDNumber? free;

    /// What she is being told that she has won: first, second or third prize, or 0.
    int level;
    TemplateIDCount[] prize = [];

    /// How far she has come, and what is called out meanwhile.
    float way;
    string call = "";
    bool isUnderWay, isSeated, hasLookedIn, isAsking;

    static ActivityLotteryManager Manager => ActivityLotteryManager.Instance;
    static ActivityLotteryTemplateData Season => Manager.Season;
    static ActivityMainData Activity => Manager.Activity;
    static SuitData? Suit => SuitTemplate.GetData(Season.FirstAward);
    static int Held => ItemManager.Instance.GetItemNum(Ticket);
    bool HasNewWinners => !isUnderWay && Manager.Data is { redpoint: 1 };
    public static int Ticket => Season.LotteryItemID;

    /// In which Holt's sells them; null once it no longer does.
    static GiftShopTemplateData? TicketPack =>
        GiftShopTemplate.All.FirstOrDefault(pack => pack.TemplateID == Ticket && pack.HoldsAt((ulong)Clock.Now));

    /// No draw is to come.
    static bool IsDecided => Season.IsDecidedAt((ulong)Clock.Now);

    /// For an hour after each draw, and after the last one for good.
    static bool IsHerTime => Manager.IsShopShut || IsDecided;

    /// Whoever waits for her sees the last hour run down.
    string Next
    {
        get
        {
            var now = (ulong)Clock.Now;
            if (Season.IsShopShutAt(now)) return !Manager.IsShopShut ? Texts.UI_ActivityLotteryMain.AtTheDoor : isUnderWay ? Texts.UI_ActivityLotteryMain.Choosing : Texts.UI_ActivityLotteryMain.Seated;
            if (Season.IsDecidedAt(now)) return Texts.UI_ActivityLotteryMain.Asleep;
            var next = Season.BanBuyTime.Where(time => time > now).Min();
            return next - now is < 3600 and var left ? Texts.UI_ActivityLotteryMain.Soon(left / 60, left % 60) : Texts.UI_ActivityLotteryMain.Next(UI_ActivityLotteryRewardList.DayOf(next));
        }
    }

    bool HasWon => level > 0;

    /// She was here before the cat, and sees her choose.
    bool IsDraw => IsHerTime && hasLookedIn && !isSeated;

    /// What is said above the floor, if anything.
    string Says =>
        call != "" ? call
        : isUnderWay ? ""
        : IsDecided ? Next
        : Held == 0 ? Texts.UI_ActivityLotteryMain.NoTickets
        : isSeated ? "" : Texts.UI_ActivityLotteryMain.Warming;

    public override bool IsAllShown => isSeated || hasLookedIn;

    protected override string? WhyOver => ActivityLotteryManager.Instance.WhyOver;

    protected override void RegisterEvents() => Listen(ActivityManager.GetAllActivityInfoFinishEvent, () =>
    {
        AskForFree();
        GoOn();
    });

    protected override void OnOpening()
    {
        UI_Scene.Change_Scene_Background_Event.Fire(Season.MainBanner);
        LayTickets();
    }

    void LayTickets() => tickets = places[..Math.Min(Held, places.Length)];

    protected override void OnOpen()
    {
        AskForFree();
        GoOn();
    }

    /// The cat likes to be looked at, so whatever is to be told comes first: the free tickets, and each prize that she has won.
    async void GoOn()
    {
        if (isAsking || free != null || HasWon || isUnderWay) return;
        if (!IsDraw && Manager.Data?.rewardnotice is [var won, ..])
        {
            (level, prize, call) = (won, Season.PrizeOf(won), "");
            AudioManager.Instance.PlaySound($"sound/effects/reveal_{ActivityLotteryTemplateData.Levels + 1 - won}");
            return;
        }
        if (IsHerTime ? isSeated : hasLookedIn && !isSeated) return;
        isUnderWay = true;
        if (IsDraw) await Draw();
        else if (IsHerTime) await SitDown(Warm);
        else await LookIn();
        isUnderWay = false;
        GoOn();
    }

    /// She is only visiting: in by one door, out by the other.
    async Task LookIn()
    {
        call = "";
        await Walk(Gone);
        hasLookedIn = true;
    }

    /// The first place isn't good enough. What it has brought the player is told once the cat has made up her mind.
    async Task Draw()
    {
        await Call(UIManager.Uncovered(this));
        call = CallOf(Enters);
        await SitDown(Tried);
        await Seconds(1.2);
        call = CallOf(OnlyTrying);
        await Seconds(1.2);
        await SitDown(Warm);
        call = CallOf(Found);
        await Seconds(1.6);
        call = Manager.Data is { rewardnotice: [] } && Held > 0 ? Texts.UI_ActivityLotteryRewardList.NotThisTime : "";
    }

    static string CallOf(int moment) => Localization.GetText($"LotteryCall.{moment}");

    async Task SitDown(float place)
    {
        await Walk(place);
        AudioManager.Instance.PlaySound("sound/effects/cat_home");
        isSeated = true;
    }

    /// From where she is. Whoever has gone out comes in again by the other door.
    async Task Walk(float to)
    {
        isSeated = false;
        if (way >= to) way = controls.Walking.OffsetX = 0;
        var seconds = (to - way) / Pace;
        way = to;
        await Move(controls.Walking, x: to, seconds: seconds, ease: Ease.Linear);
    }

    /// Whenever something is new, until the free tickets have been handed over.
    async void AskForFree()
    {
        if (isAsking || Manager.Data is not { ishavefreelottery: 0 }) return;
        isAsking = true;
        try
        {
            free = await Call(Manager.GetFreeLottery());
            LayTickets();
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
        level = 0;
        Manager.ClearNoticeRewardInfo();
        await Seconds(0.2);
        GoOn();
    }

    /// What lies over the floor is put away first.
    void GoBack()
    {
        if (free != null) CloseFree();
        else if (HasWon) CloseNotice();
        else UIManager.Return();
    }

    static void BuyTickets()
    {
        if (TicketPack is { } pack) UI_Shop.Open(pack.ShopID, pack.ID);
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
