namespace Hemline;

public enum ActivityPhase { ToCome, Running, Ending, ShopOnly, Over }

/// What goes on in the town now. What a kind of activity does differently, its IActivityKind says.
public sealed class ActivityManager : Manager<ActivityManager>, ILogin
{
    public static readonly Event GetAllActivityInfoFinishEvent = new("ActivityManager.GetAllActivityInfoFinishEvent");
    public static readonly Event UIActivityRemoveEvent = new("UIActivityRemoveEvent");

    const ulong SoonOver = 2 * Calendar.DaySeconds;

    static readonly IActivityKind usual = new Usual();

    /// Home asks after every touch. The managers themselves end with the session.
    static readonly Dictionary<ActivityType, Func<IActivityKind>> kinds = [];

    public ActivityManager()
    {
        Listen(SyncManager.On(SyncFlag.Activity), GetAllActivityInfo);
        Listen(SyncManager.On(SyncFlag.ActivityMission), GetAllActivityMissionInfo);
    }

    static ulong Now => (ulong)Clock.Now;

    /// The great posters, behind them those of which only the counter is left, and the small ones below, newest first. What is still to come waits at their end.
    public static ActivityMainData[] Events =>
        [.. ActivityMainTemplate.AboutAt(Now).Where(row => row.IsEvent == 1 && row.ShopEndTime > 0 && IsOpen(row)).OrderBy(row => PhaseOf(row) == ActivityPhase.ShopOnly)];
    public static ActivityMainData[] OnTheWall =>
        [.. ActivityMainTemplate.AboutAt(Now).Where(IsActivityPageBannerOpen).OrderBy(row => PhaseOf(row) == ActivityPhase.ToCome).ThenByDescending(row => NewSince(row) ?? row.StartTime)];

    [News(nameof(UI_Activity))]
    public static bool HasNews => Events.Concat(OnTheWall).Any(HasNewsOf);

    public void LogIn(LoginResponseData_Player login) => GetAllActivityInfo();

    public async void GetAllActivityInfo()
    {
        foreach (var (id, state) in await Server.Activity.getAllActivityInfo(showLoading: false))
            if (int.TryParse(id, out var number) && ActivityMainTemplate.GetData(number) is { } activity)
                Loop.Run(() => KindOf(activity).Take(activity, state));
        GetAllActivityInfoFinishEvent.Fire();
    }

    async void GetAllActivityMissionInfo()
    {
        foreach (var (name, missions) in await Server.Activity.getAllActivityMissionInfo(showLoading: false))
            if (name.Split('_', 2) is [var id, var group] && int.TryParse(id, out var number) && ActivityMainTemplate.GetData(number) is { } activity)
                Loop.Run(() => KindOf(activity).Take(activity, group, missions));
    }

    static IActivityKind KindOf(ActivityMainData activity) => (kinds.TryGetValue(activity.Type, out var kind) ? kind : kinds[activity.Type] = Find(activity.Type))();
    static Func<IActivityKind> Find(ActivityType type) => Array.Find(Features.ActivityKinds, kind => kind().Is(type)) ?? (() => usual);

    /// As posters have it.
    public static string TitleOf(ActivityMainData activity) => KindOf(activity).TitleOf(activity);

    public static ulong? NewSince(ActivityMainData activity) => KindOf(activity).NewSince(activity);
    public static bool IsActivityOpen(int id) => ActivityMainTemplate.GetData(id) is { } activity && IsOpen(activity);
    public static bool HasNewsOf(ActivityMainData activity) => IsOpen(activity) && KindOf(activity).HasNews(activity);

    /// OpenLimit names the stage before which nobody hears of it. Nobody hears either of what leads to a door that is still shut.
    public static bool CanKnow(ActivityMainData activity) =>
        (activity.OpenLimit == 0 || StageManager.Instance.IsStageCompleted(activity.OpenLimit)) && SystemUnlockManager.Instance.IsReached(activity.LoadPrefab);

    /// All that are on and have it, or the next one that will have it on its counter.
    [Gives(FoundAt.Event)]
    public static IEnumerable<DropWay> WaysTo(int item)
    {
        DropWay[] ways = [.. ActivityMainTemplate.AboutAt(Now).Where(activity => IsOpen(activity) && Has(activity, item))
            .Select(activity => new DropWay(DropWayType.Activity, "events", Localization.GetText(activity.TopicNameIndex), _ => KindOf(activity).OpenFor(activity, item)) { Number = activity.ID })];
        return ways.Length == 0 && StageExchangeManager.NextWith(item) is { } next
            ? [DropWay.Later(next.StartTime - Now, time => Texts.UI_DropWay.ComesWithEvent(TitleOf(next), time))] : ways;
    }

    /// Brass and cloth lie among the prizes of all, and are better earned elsewhere.
    static bool Has(ActivityMainData activity, int item) =>
        KindOf(activity).Sells(activity, item) || ItemTemplate.IsOneOfAKindInEvents(item) && KindOf(activity).Awards(activity, item);

    /// Over is over, even if somebody forgot to take down the reminder.
    public static bool IsDue(ActivityMainData activity) => PhaseOf(activity) != ActivityPhase.Over && KindOf(activity) is var kind && kind.IsThere(activity) && kind.IsDue(activity);

    static bool IsOpen(ActivityMainData activity) => PhaseOf(activity) is not (ActivityPhase.ToCome or ActivityPhase.Over) && KindOf(activity).IsThere(activity);

    public static bool IsActivityHomeBannerOpen(ActivityMainData activity) =>
        activity.BannerStartTime <= Now && Now < activity.BannerEndTime && KindOf(activity).IsThere(activity);

    public static bool IsActivityPageBannerOpen(ActivityMainData activity) =>
        activity.IsEvent != 1 && activity.Type != ActivityType.WebURL && activity.ActivityBannerStartTime <= Now
        && Now < (activity.ShopEndTime == 0 ? activity.ActivityBannerEndTime : activity.ShopEndTime) && KindOf(activity).IsThere(activity);

    /// Its counter may stay open for longer, but who reads the day of that misses the last evening. A stall is nothing but a counter.
    static ulong NextEnd(ActivityMainData activity, ulong end) => HasCounter(activity) && Now < activity.EndTime ? Math.Min(activity.EndTime, end) : end;
    static bool HasCounter(ActivityMainData activity) => activity.ShopEndTime > 0 && activity.Type != ActivityType.JumpOnly;

    public static ActivityPhase PhaseOf(ActivityMainData activity)
    {
        var end = KindOf(activity).EndOf(activity);
        return Now < activity.StartTime ? ActivityPhase.ToCome
            : Now >= end ? ActivityPhase.Over
            : HasCounter(activity) && Now >= activity.EndTime && activity.EndTime < end ? ActivityPhase.ShopOnly
            : NextEnd(activity, end) - Now <= SoonOver ? ActivityPhase.Ending
            : ActivityPhase.Running;
    }

    /// For the window of an activity: what she hears once that is over, or where there is none.
    public static string? WhyOver(ActivityMainData? activity) =>
        activity == null ? Texts.ActivityFinish : PhaseOf(activity) == ActivityPhase.Over ? KindOf(activity).Farewell : null;

    public static string? WhyOver(int activity) => WhyOver(ActivityMainTemplate.GetData(activity));

    public static bool Stays(ActivityMainData activity) => KindOf(activity).EndOf(activity) >= ActivityMainData.FarAway;

    /// When it begins, or how long it still is there.
    public static string TimeOf(ActivityMainData activity)
    {
        var end = KindOf(activity).EndOf(activity);
        return PhaseOf(activity) switch
        {
            ActivityPhase.ToCome => Texts.UI_Activity.From(Utility.SecondsToStart(activity.StartTime)),
            ActivityPhase.Running when Stays(activity) => Texts.UI_Activity.longtime,
            ActivityPhase.Running => Texts.UI_Activity.Until(Utility.SecondsToDay(NextEnd(activity, end) - 1)),
            ActivityPhase.Ending => Texts.UI_Activity.Left(Utility.LeftTimeToString(NextEnd(activity, end) - Now)),
            ActivityPhase.ShopOnly => Texts.UI_Activity.ShopUntil(Utility.SecondsToDay(end - 1)),
            _ => Texts.ActivityFinish,
        };
    }

    /// From when until when it is on. Once that is over, how long its counter still is there.
    public static string DaysOf(ActivityMainData activity) =>
        PhaseOf(activity) == ActivityPhase.ShopOnly ? TimeOf(activity) : Utility.SecondsToDays(activity.StartTime, activity.EndTime);

    /// From the wall, from home, or from wherever else one hears of it.
    public static void Enter(ActivityMainData activity)
    {
        if (activity.Type == ActivityType.WebURL || IsOpen(activity)) KindOf(activity).Open(activity);
        else MessageBox.ShowRoll(PhaseOf(activity) == ActivityPhase.ToCome ? TimeOf(activity) : Texts.ActivityFinish, "clock");
    }

    /// The window's name comes from a table.
    public static void Show(ActivityMainData activity, Parameters param) => Show(activity.LoadPrefab, param);

    public static void Show(string window, Parameters param)
    {
        if (!TemplateStore.IsForPlayers(window)) MessageBox.ShowNotOpenWarn();
        else if (!Refuses(window)) UIManager.Open(window, param);
    }

    /// Any of the contests opens the way to the room in which all have their doors.
    static bool Refuses(string window) =>
        window == nameof(UI_PVP_Main) ? SystemUnlockManager.Instance.Refuses(UI_PVP_Main.Systems) : SystemUnlockManager.Instance.RefusesWindow(window);

    sealed class Usual : IActivityKind
    {
        public bool Is(ActivityType type) => true;
    }
}
