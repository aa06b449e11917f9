namespace Hemline;

/// Announcements that pass over whatever screen is open. The heartbeat says when there are others.
public sealed class SystemNoticeManager : Manager<SystemNoticeManager>, ILogin
{
    const int SecondsToNextTry = 60;

    SystemNoticeGetData[] notices = [];
    readonly Dictionary<SystemNoticeGetData, ulong> nextShowTimes = [];
    int? version;
    long nextFetch;

    /// On a stage the topic stands there, over a board its goals, and of a tall dialog the head. What is said in passing comes first.
    public static bool HasRoom => !UI_RollMessage.IsSaying
        && UIManager.Windows.All(window => window.Stays || window.Layer <= UILayer.Bar && window is not (UI_NewFight or UI_PVP_Fight or UI_Match3_GameUI or UI_MyShop_ServeCustomerResult));

    public SystemNoticeManager()
    {
        Listen(TickManager.ServerTickEvent, tick => Follow(tick.m_id));
        AtTheEnd(() => UIManager.Close(nameof(UI_SystemNotice)));
    }

    /// It is there from now on, so it hears the first heartbeat.
    public void LogIn(LoginResponseData_Player login) { }

    async void Follow(int? current)
    {
        if (current == null) (version, notices) = (null, []);
        else if (current != version && nextFetch <= Clock.Now)
        {
            // Should it fail, nobody needs to hear of it: the old ones stay until there are others.
            nextFetch = Clock.Now + SecondsToNextTry;
            notices = await Server.Handler.marqueeinfo(showLoading: false);
            (version, nextFetch) = (current, 0);
            nextShowTimes.Clear();
        }
        CheckNeedShowData();
    }

    /// One at a time, and none through the first morning.
    void CheckNeedShowData()
    {
        if (UIManager.IsOpen(nameof(UI_SystemNotice)) || GuideManager.Instance.IsFirstMorning || !HasRoom) return;
        var now = (ulong)Clock.Now;
        if (Array.Find(notices, IsDue) is not { } due) return;
        nextShowTimes[due] = now + (ulong)due.interval;
        UI_SystemNotice.Open(Localization.Find(due.info) ?? due.info, due.showtime);

        bool IsDue(SystemNoticeGetData notice) =>
            notice.info != "" && notice.starttime < now && now < notice.endtime && nextShowTimes.GetValueOrDefault(notice) < now;
    }
}
