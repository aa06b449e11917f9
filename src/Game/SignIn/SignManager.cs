namespace Hemline;

/// What the town gives the player each day: the page on which she is, and how far she has come.
public sealed class SignManager : Manager<SignManager>, ILogin, IChanges
{
    const int SuitStep = 5;

    /// She left the window to look at the suit.
    bool isLookingAtSuit;
    ItemTarget? soughtMeanwhile;

    public SignManager() => Listen(SyncManager.On(SyncFlag.DailyReset), () => IsMorning = true);

    /// A day has begun, and she hasn't been greeted yet. It is kept for whoever quits before she comes home.
    static bool IsMorning
    {
        get => PlayerPrefsEX.GetBool("SignManager.IsMorning", isGlobal: false);
        set => PlayerPrefsEX.SetBool("SignManager.IsMorning", value, isGlobal: false);
    }

    public Dailycheckin Record { get; private set; } = new LoginResponseData_Player().dailycheckin;
    public SignInTemplateData Page { get; private set; } = SignInTemplate.PageAfter(0);
    public SignItem[] Days { get; private set; } = [];

    /// Those that bring a piece of the suit.
    public SignItem[] SuitDays { get; private set; } = [];

    [News(nameof(UI_SignIn)), News(nameof(UI_Menu))]
    public bool HasNews => Record.CanSign;

    /// Today's, also when it has been taken.
    public int DayNumber => (Record.CanSign ? Record.count : Math.Max(0, Record.count - 1)) % SignInTemplateData.Days + 1;

    public void LogIn(LoginResponseData_Player login)
    {
        LoadData(login.dailycheckin);
        if (login.cross == 1) IsMorning = true;
    }

    public void Take(UpdatePlayer_Data changes)
    {
        if (changes.dailycheckin != null) LoadData(changes.dailycheckin);
    }

    void LoadData(Dailycheckin record)
    {
        (Record, Page) = (record, SignInTemplate.PageAfter(record.count));
        Days = SignItem.Calendar(Page.SignDayDatas, record.count % SignInTemplateData.Days, record.CanSign, record.CanReSign);
        SuitDays = [.. Days.Where(day => day.Number % SuitStep == 0)];
    }

    public async Task SignIn() => Gifts.Show((await Server.User.dailycheckin(useruby: null)).items);
    public async Task ReSignIn() => Gifts.Show((await Server.User.dailycheckin(useruby: 1)).items);

    /// Which pieces it brings, the table of ways says.
    [Gives(FoundAt.Gift)]
    public static IEnumerable<DropWay> WaysTo(int item) =>
        ItemDropTemplate.GetData(item)?.DropWays.GetValueOrDefault(DropWayType.SignIn) > 0 ? [new(DropWayType.SignIn, "calendar", Texts.UI_DropWay.SignIn, UI_SignIn.Open)] : [];

    public void LookAtSuit(ItemTarget? sought)
    {
        (isLookingAtSuit, soughtMeanwhile) = (UIManager.GetUI<UI_MainCity>() != null, sought);
        UI_SuitDetailInfo.Open(id: Page.SuitId);
    }

    [Due(AtHome.Return)]
    public void OpenAgain()
    {
        if (!isLookingAtSuit) return;
        isLookingAtSuit = false;
        UI_SignIn.Open(soughtMeanwhile);
    }

    /// The very first one comes before the hand leads her on: soon she will buy something.
    [Due(AtHome.Tutorial - 2)]
    public void GreetNewcomer()
    {
        if (Record.count == 0) SayGoodMorning();
    }

    /// Her first contest comes before her first gift.
    [Due(AtHome.Reminder)]
    public void SayGoodMorning()
    {
        if (!IsMorning || !GuideManager.Instance.HasWonFirstContest) return;
        IsMorning = false;
        if (HasNews) UI_SignIn.Open();
    }
}
