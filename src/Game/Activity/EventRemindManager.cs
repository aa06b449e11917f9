namespace Hemline;

/// What the town tells a player who comes home: one thing after the other, and each once a day.
public sealed class EventRemindManager : Manager<EventRemindManager>, ILogin
{
    const string ShownOn = "EventRemindManager.EventRemindIsShowFlag", CardMonth = "EventRemindManager.VIPCardFlag";

    /// Whoever has just moved in has enough to look at.
    bool isFirstDay;

    static int Today => (int)Calendar.Today((ulong)Clock.Now);
    static int Month => (int)Calendar.Today(Calendar.StartOfMonth((ulong)Clock.Now));

    public void LogIn(LoginResponseData_Player login) => isFirstDay = login.isnew == 1;

    static int ShownLast(EventRemindData row) => PlayerPrefsEX.GetInt($"{ShownOn}{row.ID}", isGlobal: false);
    public static bool IsShownToday(EventRemindData row) => ShownLast(row) == Today;
    public static void SetShownToday(EventRemindData row, bool isShown) => PlayerPrefsEX.SetInt($"{ShownOn}{row.ID}", isShown ? Today : 0, isGlobal: false);

    /// If one of them leads her away, the rest waits for the next time.
    [Due(AtHome.Reminder + 1)]
    public async Task OpenEventRemindPanels()
    {
        if (isFirstDay || !GuideManager.Instance.HasWonTenthContest || UIManager.GetUI<UI_MainCity>() is not { } home) return;
        foreach (var row in EventRemindTemplate.DueAt((ulong)Clock.Now))
        {
            if (home.Ended) return;
            if (IsShownToday(row) || IsKnown(row) || !IsDue(row)) continue;
            if (!row.IsEveryTime) SetShownToday(row, true);
            Show(row);
            await UIManager.Uncovered(home);
        }
    }

    /// A poster is news once, and worth another look on its last day.
    static bool IsKnown(EventRemindData row) =>
        row is { Type: EventRemindType.Normal, IsEveryTime: false } && ShownLast(row) >= (int)Calendar.Today(row.StartTime) && ShownLast(row) <= Today && Today < (int)Calendar.Today(row.EndTime - 1);

    static bool IsDue(EventRemindData row)
    {
        if (row.LoadPrefab != "" && !TemplateStore.IsForPlayers(row.LoadPrefab))
        {
            Log.Warn($"Reminder {row.ID} names {row.LoadPrefab}, which isn't there");
            return false;
        }
        return row.Type switch
        {
            EventRemindType.VIPCard => VIPCardManager.AreSold && IsCardDue(),
            EventRemindType.BoxGacha => BoxSignInManager.Instance.CanClaim(Cells.Parse<int>(row.SpecialParam)),
            _ => row.ActivityID == 0 || ActivityMainTemplate.GetData(row.ActivityID) is { } activity && ActivityManager.IsDue(activity),
        };
    }

    /// Whoever holds one hears of it while its diamonds wait, everybody else once a month.
    static bool IsCardDue()
    {
        if (VIPCardManager.Instance.HaveVIPCard) return VIPCardManager.Instance.HasReward;
        if (PlayerPrefsEX.GetInt(CardMonth, isGlobal: false) == Month) return false;
        PlayerPrefsEX.SetInt(CardMonth, Month, isGlobal: false);
        return true;
    }

    static void Show(EventRemindData row)
    {
        if (row.Type == EventRemindType.Normal) UI_EventRemind.Open(row);
        else UIManager.Open(row.LoadPrefab, row.Type switch
        {
            EventRemindType.VIPCard => new() { [row.SpecialParam] = true },
            EventRemindType.BoxGacha => new() { ["id"] = Cells.Parse<int>(row.SpecialParam) },
            _ => row.ActivityID > 0 ? new() { ["ActivityID"] = row.ActivityID } : [],
        });
    }
}
