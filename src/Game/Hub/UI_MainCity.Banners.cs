using System.Globalization;

namespace Hemline;

// What goes on in the town: pictures that slide by, and the way to each of them.
public partial class UI_MainCity
{
    const double BannerSeconds = 5;
    const string FirstStoryFlag = "UI_Activity.ActivityFirstStoryPlayFlag", SecondStoryFlag = "UI_Activity.ActivitySecondStoryPlayFlag";

    ActivityMainData[] banners = [];
    int index;
    double turnsAt;

    /// It makes room for what she says.
    bool HasBanner => banners.Length > 0 && says == null;

    void InitBanner()
    {
        banners = [.. ActivityMainTemplate.All.Where(row => ActivityManager.IsActivityHomeBannerOpen(row) && SystemUnlockManager.Instance.IsReached(row.LoadPrefab)).OrderByDescending(row => row.BannerStartTime)];
        index = Math.Clamp(index, 0, Math.Max(0, banners.Length - 1));
    }

    public bool IsShown(ActivityMainData activity) => banners[index] == activity;

    /// Whoever turns them herself has five seconds to read.
    void WaitForReader() => turnsAt = Clock.Time + BannerSeconds;

    async void TurnBanners()
    {
        WaitForReader();
        while (true)
        {
            await Seconds(Math.Max(0, turnsAt - Clock.Time));
            if (Clock.Time < turnsAt) continue;
            if (banners.Length > 1 && !isViewing) controls.Banners.Turn(1);
            WaitForReader();
        }
    }

    public void Follow(ActivityMainData activity)
    {
        if (activity.Type == ActivityType.WebURL) Global.OpenPage(PageOf(activity));
        else if (IsOver(activity)) MessageBox.ShowRoll(Texts.ActivityFinish);
        else if (activity.Type == ActivityType.Dance) TellStoryFirst(activity);
        else Open(activity);
    }

    static bool IsOver(ActivityMainData activity)
    {
        var now = (ulong)Clock.Now;
        return activity.Type switch
        {
            ActivityType.JumpOnly or ActivityType.ClothingGuide or ActivityType.StageExchange or ActivityType.MyShopVIPCustomerDiscount => false,
            ActivityType.Dance or ActivityType.Stage => now < activity.StartTime || now >= activity.ShopEndTime,
            ActivityType.ExtendSignIn => !ActivitySignManager.Instance.IsOpen(activity.ID),
            ActivityType.ActivityExplore or ActivityType.BattlePass => !activity.IsOpenAt(now),
            _ => now < activity.StartTime || now >= activity.EndTime,
        };
    }

    /// Each of its two stories is told once, and only then the way is free.
    static void TellStoryFirst(ActivityMainData activity)
    {
        var (first, second) = ($"{FirstStoryFlag}{activity.ID}", $"{SecondStoryFlag}{activity.ID}");
        var isFirst = !PlayerPrefsEX.GetBool(first, isGlobal: false);
        if (!isFirst && (PlayerPrefsEX.GetBool(second, isGlobal: false) || (ulong)Clock.Now < activity.SecondStoryUnlockTime))
        {
            Open(activity);
            return;
        }
        PlayerPrefsEX.SetBool(isFirst ? first : second, true, isGlobal: false);
        UI_Story.Open(StoryType.None, isFirst ? activity.FirstStory : activity.SecondStory, closingCallback: () => Open(activity));
    }

    static void Open(ActivityMainData activity)
    {
        if (activity.LoadPrefab == "")
        {
            if (activity.Type is ActivityType.Gacha or ActivityType.Pray) MessageBox.ShowNotOpenWarn();
            return;
        }
        if (activity.Type == ActivityType.MyShopVIPCustomerDiscount && IsClosed("6") || activity.LoadPrefab == "UI_PVP_Main" && IsClosed(UI_PVP_Main.Systems)) return;
        UIManager.Open(activity.LoadPrefab, ParametersOf(activity));
    }

    static bool IsClosed(string systems)
    {
        if (SystemUnlockManager.Instance.IsOpen(systems)) return false;
        MessageBox.ShowRoll(SystemUnlockManager.Instance.UnlockTip(systems), "lock");
        return true;
    }

    static Parameters ParametersOf(ActivityMainData activity) => activity switch
    {
        { Type: ActivityType.Gacha or ActivityType.Pray } => new() { ["GachaID"] = Cells.Parse<int>(activity.LoadUIParam) },
        { Type: ActivityType.JumpOnly, LoadPrefab: "UI_Stage" } => new() { ["difficulty"] = (StageDifficulty)Cells.Parse<int>(activity.LoadUIParam) },
        { Type: ActivityType.JumpOnly, LoadPrefab: "UI_PVP_Main" } => new() { ["difficulty"] = Cells.Parse<int>(activity.LoadUIParam) },
        { Type: ActivityType.JumpOnly, LoadPrefab: "UI_DiamondStore" } => Parameters.Parse(activity.LoadUIParam),
        {
            Type: ActivityType.JumpOnly or ActivityType.ClothingGuide or ActivityType.StageExchange or ActivityType.TotalPay
            or ActivityType.ActivityTotalCost or ActivityType.MyShopVIPCustomerDiscount
        } => [],
        _ => new() { ["ActivityID"] = activity.ID },
    };

    /// Where Param1 is 1, the page learns who comes, and can check it. Without a salt that only both know, anybody could say that.
    static string PageOf(ActivityMainData activity)
    {
        if (activity.Param1 != "1" || Services.Settings.PageSalt == "") return activity.LoadPrefab;
        var player = Player.Me.OpenId;
        return string.Create(CultureInfo.InvariantCulture,
            $"{activity.LoadPrefab}{(activity.LoadPrefab.Contains('?') ? '&' : '?')}openid={Uri.EscapeDataString(player)}&verify={Letter.Md5(Services.Settings.PageSalt + player)}");
    }
}
