namespace Hemline;

// What is to be known before one plays: pictures over the title, one after the other.
public partial class UI_Login2
{
    const int StaffTaps = 10;
    const double StaffSeconds = 15, ZoomSeconds = 0.2;

    LoginPopBaseInfoData? notice;
    bool isNoticeShown;
    TaskCompletionSource closed = new();
    int staffTaps;

    /// Ten quick taps in a corner take a blocking notice away, on the devices of those who mend what it is about.
    static bool IsForStaff => PlayerPrefsEX.GetBool("IsForStaff", isGlobal: true);

    /// Whatever goes wrong here, the way into the game is open.
    async void ShowNotices()
    {
        var all = await FetchNotices();
        // Their hours are the town's.
        (var now, Calendar.Clocks) = await Call(Server.Handler.notice(showLoading: false));
        // Another clock than this machine's has thrown the tables away. Home would read them while it opens.
        _ = Task.Run(TableManager.Instance.ReadAll);
        LoginPopBaseInfoData[] running = [.. LoginPopBaseInfoData.Read(all).Where(notice => notice.Runs(now))];
        if (Array.Find(running, notice => notice.IsBlocking) is { } blocking)
        {
            await Show(blocking, blocking.EndTime - now);
            return;
        }
        foreach (var one in running) await Show(one, double.MaxValue);
    }

    async Task<string> FetchNotices()
    {
        if (UpdateManager.Instance.ServerMapping is not { LoginPopURL: { } file } mapping) return "";
        return await Call(UpdateManager.DownloadTextFile($"{mapping.AndroidResourceServer}/{file}")) ?? "";
    }

    static string PictureOf(LoginPopBaseInfoData? one) => $"{UpdateManager.Instance.ServerMapping?.AndroidResourceServer}/{one?.ImgPath}";

    /// Until she closes it, or its time is over. Without its picture there is nothing to read.
    async Task Show(LoginPopBaseInfoData one, double seconds)
    {
        while (Pictures.Exists(PictureOf(one)) == null) await Seconds(0);
        if (Pictures.Exists(PictureOf(one)) == false) return;

        (notice, isNoticeShown, closed, staffTaps) = (one, true, new(), 0);
        await Call(seconds == double.MaxValue ? closed.Task : Task.WhenAny(closed.Task, Loop.Seconds(seconds)));
        isNoticeShown = false;
        await Seconds(ZoomSeconds);
        notice = null;
    }

    void CloseNotice()
    {
        if (notice is { IsBlocking: false }) closed.TrySetResult();
    }

    async void CountStaffTap()
    {
        if (++staffTaps == StaffTaps) closed.TrySetResult();
        if (staffTaps != 1) return;
        await Seconds(StaffSeconds);
        staffTaps = 0;
    }
}
