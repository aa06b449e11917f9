namespace Hemline;

public enum GuideMode { None, Short, Long }

/// How far the player has come in the tutorial, and her way from the title to her home.
public sealed partial class GuideManager : Manager<GuideManager>
{
    /// What the steps of the guide tell when they are done, by the names that their rows have.
    static readonly Dictionary<string, Event> events = [];

    /// Bits of mask 2 whose tutorials are no longer given.
    static readonly int[] retired = [2, 3, 13];

    readonly ulong[] masks = new ulong[4];
    bool playerInfoIsInit;

    /// The saves of each mask, one after the other, and what the last one has told.
    readonly Task[] saves = [Task.CompletedTask, Task.CompletedTask, Task.CompletedTask, Task.CompletedTask];
    readonly ulong[] saved = new ulong[4];

    /// The guide shows a step, or waits for what the next one points at.
    public static bool IsGuideing => UIManager.IsOpen(nameof(UI_Guide));

    /// The step that it shows or showed last.
    public int GuideID { get; set; }

    public int First_SelectCharacterID { get; private set; } = 1;

    /// Who says what nobody else does.
    public string Speaker => CharacterTemplate.Row(First_SelectCharacterID).Icon;

    public GuideMode PlayerGuideMode => CheckGuideComplete(2, 3) ? GuideMode.Short : CheckGuideComplete(1, 3) ? GuideMode.Long : GuideMode.None;

    public bool CheckGuideComplete(int index, int flag = 0) => flag is >= 0 and < 4 && (masks[flag] & 1UL << index) != 0;

    public bool HasWonFirstContest => CheckGuideComplete(1, 1);

    /// The first chapter is behind her. Until then the road is what comes next.
    public bool HasWonTenthContest => CheckGuideComplete(1, 2);

    /// The bit stays set here, whatever the server says.
    public Task SetUpdateGuideMask(int index, int flag = 0, bool sendServer = true)
    {
        if (flag is < 0 or >= 4) return Task.CompletedTask;
        masks[flag] |= 1UL << index;
        return sendServer ? saves[flag] = Save(flag, saves[flag]) : Task.CompletedTask;
    }

    /// A save carries the whole mask. So none overtakes another, and one that has nothing new to tell isn't sent.
    async Task Save(int flag, Task before)
    {
        await before.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ContinueOnCapturedContext);
        if (saved[flag] == masks[flag]) return;
        var mask = masks[flag];
        await Server.User.setguide(mask, flag);
        saved[flag] = mask;
    }

    // The guide

    public GuideManager() => Listen(UIManager.OpenedEvent, window =>
    {
        // At home, other things come first.
        if (window is not UI_MainCity && !Begin(window.UIName, window.Param)) PopScreenImageManager.Instance.Welcome(window.UIName);
    });

    /// Happens when a step is done whose row has that EventName or SkipEventName.
    public static Event On(string name) => events.TryGetValue(name, out var known) ? known : events[name] = new(name);

    /// Takes the player by the hand, from that step on. A text takes the place of what the step says.
    public static void Show(int guideID, string? text = null)
    {
        if (UIManager.GetUI<UI_Guide>() is { } guide) guide.SetGuideData(guideID, text);
        else UI_Guide.Open(guideID, text);
    }

    /// What belongs together: the steps that follow, and all that have the same SkipEventName, whenever their turn comes.
    public static HashSet<GuideData> LessonOf(GuideData step)
    {
        HashSet<GuideData> lesson = [];
        for (var next = step; next != null && lesson.Add(next); next = GuideTemplate.GetData(next.NextID)) { }
        if (step.SkipEventName != "") lesson.UnionWith(GuideTemplate.All.Where(other => other.SkipEventName == step.SkipEventName));
        return lesson;
    }

    /// Once all of a lesson is known, a picture may sum it up.
    public void SumUp(GuideData last)
    {
        if (last.SkipEventName != "" && LessonOf(last).All(step => step.Learnt.All(IsLearnt))) PopScreenImageManager.Instance.Welcome(last.SkipEventName);
    }

    /// What guide_start.csv says of that window, or of a moment that a feature names.
    public bool Begin(string place, Parameters? openedWith = null)
    {
        if (IsGuideing || GuideStartTemplate.All.FirstOrDefault(start => start.UIName == place && IsDue(start, openedWith ?? [])) is not { } due) return false;
        if (due.Once) PlayerPrefsEX.SetBool(Offered(due), true, isGlobal: false);
        Show(due.GuideID);
        return true;
    }

    /// What lies open already may have had to wait for another lesson.
    public void BeginWhereSheIs() => UIManager.Windows.Reverse().Any(window => window is not UI_MainCity && Begin(window.UIName, window.Param));

    bool IsDue(GuideStartData start, Parameters openedWith) =>
        start.After.All(IsLearnt) && !start.Until.All(IsLearnt) && !(start.Once && PlayerPrefsEX.GetBool(Offered(start), isGlobal: false))
        && Player.Me.CurrentShowCharacter.Level >= start.Level
        && Parameters.Parse(start.UIParm).All(wanted => $"{openedWith.GetValueOrDefault(wanted.Key)}" == $"{wanted.Value}")
        && (start.System == "" || SystemUnlockManager.Instance.IsSystemUnlock(start.System))
        && (start.System != SystemID.MyShop || MyShopManager.IsInSeason)
        && IsThere(start);

    /// Not every chapter, say, has everything that the map can show.
    static bool IsThere(GuideStartData start) =>
        GuideTemplate.GetData(start.GuideID) is { } step
        && (!step.GuideUIName.StartsWith(start.UIName + "/", StringComparison.Ordinal) || WidgetPath.Find(step.GuideUIName, out _, isScrolling: false) is { IsSeen: true });

    static string Offered(GuideStartData start) => $"GuideOffered.{start.GuideID}";

    bool IsLearnt(KeyValuePair<int, int> bit) => CheckGuideComplete(bit.Key, bit.Value);

    /// Signs the player in. Whoever asks again later finds her signed in. A refusal has been shown by then.
    public async Task CheckAndSetPlayerInit()
    {
        if (playerInfoIsInit) return;
        TickManager.Instance.StopTick();
        var login = await PlayerManager.Instance.Login();
        playerInfoIsInit = true;
        StatisticsManager.Instance.Kelbra.StartUp("StartUpKeys.LoginSuccess");
        if (!GameManager.CheckVersion(login.f_id)) throw new OperationCanceledException("The game starts again first");
        LoginResponseHandler(login);
    }

    void LoginResponseHandler(LoginResponseData_Player login)
    {
        // First of all: a letter with the time of a wrong clock is refused.
        Clock.Set(login.servertime);
        Calendar.Clocks = login.clocks;
        (masks[0], masks[1], masks[2], masks[3]) = (login.guide_mask, login.guide_mask_1, login.guide_mask_2, login.guide_mask_3);
        masks.CopyTo(saved);
        if (login.first_select > 0) First_SelectCharacterID = login.first_select;

        Player.Me = new();
        Player.Me.InitData(login);
        ResetGuideMask();
        SystemUnlockManager.Instance.Init(login.unlocksystem);
        Features.LogIn(login);
        TickManager.Instance.StartTick();

        StatisticsManager.Instance.Kelbra.Login(login.openid, Player.Me.Level);
        if (login.isnew == 1) StatisticsManager.Instance.FirstLoginEvent();
    }

    async void ResetGuideMask()
    {
        foreach (var index in retired)
            if (!CheckGuideComplete(index, 2)) await SetUpdateGuideMask(index, 2);
    }

    /// The first steps are done. What the game has put off until now, fetching or reading, comes before home.
    public static async void NoGuideAction()
    {
        if (UpdateManager.Instance.HaveAnyUpdates() || UpdateManager.Instance.NeedReloadAssets)
        {
            TickManager.Instance.StopTick();
            await LevelLauncher.FetchTheRest();
        }
        EnterMainCity();
    }

    public static void EnterMainCity()
    {
        TickManager.Instance.StartTick();
        if (!UIManager.IsOpen(nameof(UI_BottomBar))) UI_BottomBar.Open();
        if (!UIManager.IsOpen(nameof(UI_TopBar))) UI_TopBar.Open();
        UI_MainCity.Open();
    }

    [Due(AtHome.Tutorial)]
    public bool StartNextStep() => Begin(nameof(UI_MainCity));
}
