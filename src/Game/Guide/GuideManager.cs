namespace Hemline;

public enum GuideMode { None, Short, Long }

/// How far the player has come in the tutorial, and her way from the title to her home.
public sealed class GuideManager : Manager<GuideManager>
{
    public static readonly Event UI_GuideClickStory = new("UI_GuideClickStory");

    /// Bits of mask 2 whose tutorials are no longer given.
    static readonly int[] retired = [2, 3, 13];

    readonly ulong[] masks = new ulong[4];
    bool playerInfoIsInit;

    /// The guide overlay shows a step. The back key does nothing meanwhile.
    public bool IsGuideing { get; set; }

    /// The step that it shows or showed last.
    public int GuideID { get; set; }

    public int First_SelectCharacterID { get; private set; } = 1;

    public GuideMode PlayerGuideMode => CheckGuideComplete(2, 3) ? GuideMode.Short : CheckGuideComplete(1, 3) ? GuideMode.Long : GuideMode.None;

    public bool CheckGuideComplete(int index, int flag = 0) => flag is >= 0 and < 4 && (masks[flag] & 1UL << index) != 0;

    /// The bit stays set here, whatever the server says.
    public async Task SetUpdateGuideMask(int index, int flag = 0, bool sendServer = true)
    {
        if (flag is < 0 or >= 4) return;
        masks[flag] |= 1UL << index;
        if (sendServer) await Server.User.setguide(masks[flag], flag);
    }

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
        (masks[0], masks[1], masks[2], masks[3]) = (login.guide_mask, login.guide_mask_1, login.guide_mask_2, login.guide_mask_3);
        if (login.first_select > 0) First_SelectCharacterID = login.first_select;

        Player.Me = new();
        Player.Me.InitData(login);
        ResetGuideMask();
        UpdateAgeSelect();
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

    /// An age that was chosen before anybody had signed in belongs to her who does.
    static void UpdateAgeSelect()
    {
        const string Age = "PlayerSetAge";
        var age = PlayerPrefsEX.GetInt(Age, isGlobal: true);
        if (age == 0) return;
        PlayerPrefsEX.SetInt(Age, 0, isGlobal: true);
        PlayerPrefsEX.SetInt(Player.Me.OpenId + Age, age, isGlobal: true);
    }

    /// The first steps are done. What the game has put off fetching until now comes before home.
    public static async void NoGuideAction()
    {
        if (UpdateManager.Instance.HaveAnyUpdates())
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
        TodayFirstLoginManager.InitAllData();
        UI_MainCity.Open();
    }

    public void EnterNextGuide() { }

    [Due(AtHome.Tutorial)]
    public bool StartNextStep() => false;
}
