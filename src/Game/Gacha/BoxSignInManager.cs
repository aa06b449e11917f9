namespace Hemline;

/// What an opening hands out to whoever comes by, one thing a day.
public sealed class BoxSignInManager : Manager<BoxSignInManager>, ILogin
{
    const int Waiting = 0;

    readonly Dictionary<int, GachaTickInfoData> visits = [];

    public BoxSignInManager()
    {
        Listen(GachaManager.GachaDataReciveEnd, AskAll);
        Listen(SyncManager.On(SyncFlag.DailyReset), AskAll);
    }

    /// The pools come a moment later, and this is told of it.
    public void LogIn(LoginResponseData_Player login) => AskAll();

    [News(nameof(UI_Gacha))]
    public bool HasAny => visits.Keys.Any(CanClaim);

    /// What is over hands out nothing more.
    public bool CanClaim(int activity) =>
        visits.GetValueOrDefault(activity) is { haveboxgachaflag: Waiting } && Array.Exists(GachaManager.Instance.GetGachaData(), pool => pool.Opening.ActivityID == activity && !pool.IsOver);
    public int Claimed(int activity) => visits.GetValueOrDefault(activity)?.boxgachacheckin ?? 0;

    async void AskAll()
    {
        foreach (var opening in GachaManager.Instance.GetGachaData().Where(pool => !pool.IsOver && pool.Opening.BoxGachaSignInReward.Length > 0).Select(pool => pool.Opening.ActivityID).ToArray())
            visits[opening] = await Server.Gacha.queryboxtick(opening, showLoading: false);
    }

    public async Task Claim(int activity)
    {
        var reply = await Server.Gacha.getboxtick(activity);
        visits[activity] = new(reply.haveboxgachaflag, reply.boxgachacheckin);
        UI_ItemGet.Open(reply.items);
    }
}
