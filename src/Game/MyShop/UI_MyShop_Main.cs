/*
 * Runs the shop's main view, with the first waiting customer at the counter, or the window's
 * figure while the player is away. LookAround is the hub, called at opening and when the shop's
 * info event fires: it settles a finished absence, sets up or drops the figure and calls in a
 * visitor. LetIn, PayWhenDone and Pay go on by themselves after their first wait, so isAsking,
 * runs and isPaying keep repeated calls from getting in each other's way.
 */
namespace Hemline;

public partial class UI_MyShop_Main
{
    /// <summary>
    /// Place 999 is still told as a place, while 1000 among 5000 shops becomes 20%. The percentage
    /// stays between 1 and 99, and a total of 0 is taken as 1.
    /// </summary>
    const int LastPlace = 999;

    MyShopCustomer? visitor;
    CharacterModel? model;

    /// What stands in the window while the player is away.
    CharacterModel? doll;
    bool isAsking, isPaying;
    int runs;

    static MyShopManager Shop => MyShopManager.Instance;
    static bool IsAway => Shop.OfflineStatus == MyShopOfflineStatus.InProgress;
    static bool HasPresents => Array.Exists(Shop.RareCustomerList, rare => rare.CanClaimReward);

    CharacterModel? Seen => IsAway ? doll : model;
    bool IsAwaited => !IsAway && visitor == null && Shop is { IsOpen: true, WaitingCustomerCount: > 0 };

    /// Who is here, or when somebody comes.
    string Line =>
        Shop.NextSeason is { } next ? Texts.UI_MyShop_Main.OpensIn(Countdown(next.StartTime - (ulong)Clock.Now))
        : !Shop.IsOpen ? Texts.UI_MyShop_Main.SeasonOver
        : !Shop.CanServe ? Texts.UI_MyShop_Main.AllServed
        : Shop.WaitingCustomerCount == 0 ? Texts.UI_MyShop_Main.Expected(Countdown(Shop.CustomerCountDownLeftTime))
        : visitor?.Name ?? "";

    static string TimeText => Shop.OfflineLeftTime > 0 ? Countdown(Shop.OfflineLeftTime) : Texts.UI_MyShop_Main.OfflineDoneText;

    static string Countdown(ulong seconds) => $"{TimeSpan.FromSeconds(seconds):hh\\:mm\\:ss}";

    /// Between two seasons the last one stays on the sign.
    static string SeasonText
    {
        get
        {
            var now = (ulong)Clock.Now;
            // Null if no season has ended yet; the shop's own times are used then.
            var last = MyShopSeasonTemplate.All.Where(season => season.EndTime < now).MaxBy(season => season.EndTime);
            var (start, end) = Shop.IsOpen || last == null ? (Shop.SeasonStartTime, Shop.SeasonEndTime) : (last.StartTime, last.EndTime);
            return Utility.SecondsToDays(start, end);
        }
    }

    /// Far behind, only the share of shops that are better is told.
    static string RankText => Shop.World_rankindex switch
    {
        < 0 => Texts.UI_MyShop_Main.Ranking,
        > LastPlace and var place => $"{(int)Math.Clamp(place * 100f / Math.Max(Shop.World_ranktotal, 1), 1, 99)}%",
        var place => Texts.UI_MyShop_Main.Place(place),
    };

    protected override void RegisterEvents() => Listen(MyShopManager.UpdateShopInfoEvent, LookAround);

    protected override void OnOpening()
    {
        ShopPlace.Show();
        Shop.CurrentCustomer = null;
        LookAround();
    }

    protected override async void OnOpen()
    {
        await Call(Shop.GetMyShopInfo());
        await Call(Shop.GetMyRanking());
    }

    void LookAround()
    {
        // Pay isn't awaited, so the rest of LookAround goes on while the award is being requested.
        if (Shop.OfflineStatus == MyShopOfflineStatus.Done) Pay();
        if (IsAway)
        {
            // A figure already there stays through later calls, while PayWhenDone begins its wait
            // anew each time.
            doll ??= Own(new CharacterModel(new MyShopOfflineCustomer(), Shop.OfflineEquips));
            PayWhenDone();
        }
        else doll = null;
        // An empty line must clear the visitor, because LetIn does nothing as long as one is set.
        if (Shop.WaitingCustomerCount > 0) LetIn();
        else (visitor, model) = (null, null);
    }

    /// The first of the line stands before the counter. Whoever comes while the player looks on rings the bell.
    async void LetIn()
    {
        if (visitor != null || isAsking || IsAway || !Shop.IsOpen) return;
        isAsking = true;
        try
        {
            var next = await Call(Shop.GetCustomer(0));
            var dressed = Own(new CharacterModel(next, feelings: FightRounds.Feelings));
            // She isn't put before the counter until her model is shown; visitor and model then
            // change together.
            await Call(dressed.Shown);
            (visitor, model) = (next, dressed);
            AudioManager.Instance.PlaySound("sound/effects/shop_bell");
        }
        finally
        {
            // Reset even when the call fails, or no later customer would be let in.
            isAsking = false;
        }
    }

    /// Between two seasons each of these doors says so by itself.
    void Serve()
    {
        if (IsAway) return;
        if (Shop is { IsOpen: true, WaitingCustomerCount: 0 }) MessageBox.ShowRoll(Texts.UI_MyShop_Main.NoCustomerHintText);
        else UI_MyShop_CustomerList.Open();
    }

    static void Invite()
    {
        // A full line is mentioned only in an open season; outside it the window opens whatever
        // the count.
        if (!Shop.IsOpen || Shop.WaitingCustomerCount < Shop.MaxWaitingCustomerCount) UI_SetServeCustomer.Open();
        else MessageBox.ShowRoll(Texts.UI_MyShop_Main.WaitingCustomerCountMaxText);
    }

    static void DressWindow()
    {
        if (Shop.TopicData is not { } topic) return;
        if (PlayerPrefsEX.GetBool(MyShopManager.MyshopOfflineInfoShowFlag, isGlobal: false)) UI_MyShop_Offline_ChangeEquip.Open(topic);
        else UI_MyShop_TopicInfo.Open(topic);
    }

    // While she is away

    async void Stop()
    {
        if (await Call(MessageBox.Ask(Texts.UI_Myshop_Main.OfflineStopHintTitleText, Texts.UI_Myshop_Main.OfflineStopHintText(Shop.OfflineAward)))) Pay();
    }

    /// A newer run makes the wait for an older one void. The clock may jump meanwhile: a computer sleeps, too.
    async void PayWhenDone()
    {
        // If LookAround calls twice, the first wait holds run 1 while runs is 2, so it ends at its
        // next look without paying.
        var run = ++runs;
        while (run == runs && Shop.OfflineLeftTime > 0) await Seconds(1);
        // IsAway is asked again, since the absence may have ended during the wait, for example
        // through Stop.
        if (run == runs && IsAway) Pay();
    }

    async void Pay()
    {
        // LookAround, Stop and the wait all lead here, so a second call during a running request
        // is dropped, and nothing is requested while the shop isn't open.
        if (isPaying || !Shop.IsOpen) return;
        isPaying = true;
        try
        {
            UI_MyShop_OfflineResult.Open(await Call(Shop.RequestOfflineAward()));
        }
        finally
        {
            // Reset even after a failed request, so that the award can be asked for again.
            isPaying = false;
        }
    }
}
