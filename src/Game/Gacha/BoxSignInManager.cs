namespace Hemline;

/// What an opening hands out to whoever comes by, one thing a day.
public sealed class BoxSignInManager : Manager<BoxSignInManager>, ILogin
{
    const int Waiting = 0;

    readonly Dictionary<int, SignItem[]> days = [];

    public BoxSignInManager()
    {
        Listen(GachaManager.GachaDataReciveEnd, AskAll);
        Listen(SyncManager.On(SyncFlag.DailyReset), AskAll);
    }

    /// The pools come a moment later, and this is told of it.
    public void LogIn(LoginResponseData_Player login) => AskAll();

    public bool CanClaim(int activity) => Array.Exists(GachaManager.Instance.GetGachaData(), pool => pool.Opening.ActivityID == activity && CanClaim(pool));

    /// What is over hands out nothing more.
    public bool CanClaim(GachaData pool) => Array.Exists(DaysOf(pool.Opening.ActivityID), day => day.CanSign) && !pool.IsOver;

    public SignItem[] DaysOf(int activity) => days.GetValueOrDefault(activity) ?? [];

    async void AskAll()
    {
        foreach (var opening in GachaManager.Instance.GetGachaData().Where(pool => !pool.IsOver && pool.Opening.BoxGachaSignInReward.Length > 0).Select(pool => pool.Opening.ActivityID).ToArray())
            Learn(opening, await Server.Gacha.queryboxtick(opening, showLoading: false));
    }

    void Learn(int activity, GachaTickInfoData told) =>
        days[activity] = SignItem.Calendar(GachaActivityTemplate.Row(activity).BoxGachaSignInReward, told.boxgachacheckin, told.haveboxgachaflag == Waiting);

    public async Task Claim(int activity)
    {
        var reply = await Server.Gacha.getboxtick(activity);
        Learn(activity, new(reply.haveboxgachaflag, reply.boxgachacheckin));
        UI_ItemGet.Open(reply.items);
    }
}
