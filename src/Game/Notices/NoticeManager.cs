namespace Hemline;

/// What hangs on the notice board, and what of it the player hasn't read yet.
public sealed class NoticeManager : Manager<NoticeManager>, ILogin
{
    /// The lists were sorted anew.
    public static readonly Event LoadDataEvent = new("UI_Notice.LoadDataEvent");

    const string IsNewNotice = "IsNewNotice";

    Notice_Data[] notices = [];

    [News(nameof(UI_Notice))]
    public bool HasNews => Array.Exists(notices, IsNew);
    public bool HasNewsOf(NoticeEnum type) => Array.Exists(notices, notice => notice.type == type && IsNew(notice));

    /// What matters most comes first, then what is newest.
    public Notice_Data[] Of(NoticeEnum type) =>
        [.. notices.Where(notice => notice.type == type).OrderByDescending(notice => (notice.order, notice.starttime, notice.id))];

    /// What hung there before she came is no news to her.
    public async void LogIn(LoginResponseData_Player login)
    {
        if (login.isnew == 0) return;
        await GetNotices();
        foreach (var notice in notices) MarkRead(notice);
    }

    /// Should it fail, the board keeps what hangs there.
    public async void SendGetNoticeData()
    {
        await GetNotices();
        LoadDataEvent.Fire();
    }

    async Task GetNotices() => notices = [.. (await Server.User.getnotice(showLoading: false)).Where(IsForHer).Select(Worded)];

    /// Nobody hears of an event that isn't there for her.
    static bool IsForHer(Notice_Data notice) =>
        notice.Activity is not { } activity || (notice.type == NoticeEnum.Active ? ActivityManager.IsActivityOpen(activity.ID) : ActivityManager.CanKnow(activity));

    public static bool IsNew(Notice_Data notice) => !PlayerPrefsEX.GetBool($"{IsNewNotice}{notice.id}", isGlobal: false);
    public static void MarkRead(Notice_Data notice) => PlayerPrefsEX.SetBool($"{IsNewNotice}{notice.id}", true, isGlobal: false);

    /// One that the game was delivered with, or else a file on the content server.
    public static string PictureOf(string name) =>
        PictureTemplate.GetData(name) != null ? name : $"{UpdateManager.Instance.ServerMapping?.AndroidResourceServer}/{string.Join('/', name.Split('/').Select(Uri.EscapeDataString))}";

    /// An event can have more to say here than on its poster.
    static Notice_Data Worded(Notice_Data notice) => notice with
    {
        title = Words(notice.title),
        content = Words(notice.Activity is { } activity && Localization.Find($"Notice.{Edition.First(activity.ID)}.Text") is { } more ? more : notice.content),
    };

    static string Words(string text) => (Localization.Find(text) ?? text).Replace("\\n", "\n", StringComparison.Ordinal);
}
