using System.Text.Json;

namespace Hemline;

/// The town's paper: one issue at a time is new and pays whoever reads it to the end. The others lie in the album.
public sealed class MagazineManager : Manager<MagazineManager>, IActivityKind
{
    MagazineData? current;

    static ulong Now => (ulong)Clock.Now;

    /// From then on it prints rooms of its readers.
    public static bool CanContribute => Clock.Now >= UpdateManager.Instance.ServerMapping!.MagazineUnLockTimeStamp;

    /// They write about people and places that she shall meet first.
    public static IEnumerable<ActivityMagazineTemplateData> PastIssues =>
        ActivityMagazineTemplate.All.Where(issue => issue.Activity.EndTime < Now && ActivityManager.CanKnow(issue.Activity)).DistinctBy(issue => issue.Issue);

    static string Announced(int activity) => $"UI_ActivityMagazinePopPage_{Edition.First(activity)}";
    static string ReadToTheEnd(int activity) => $"ReadAllPageInThisMagazine{Edition.First(activity)}";
    static string ToldLate(int activity) => $"first_in_last_page_str{activity}";

    public bool Is(ActivityType type) => type == ActivityType.ActivityMagazine;

    /// One that nobody has written can't be read.
    public bool IsThere(ActivityMainData activity) => ActivityMagazineTemplate.GetDataByActivityID(activity.ID) != null && ActivityManager.CanKnow(activity);

    public void Take(ActivityMainData activity, string state) => current = JsonSerializer.Deserialize<MagazineData>(state);
    public bool HasNews(ActivityMainData activity) => CanGetReward(activity.ID);

    /// Each issue is announced once, however often it comes round.
    public bool IsDue(ActivityMainData activity) => !PlayerPrefsEX.GetBool(Announced(activity.ID), isGlobal: false);
    public static void SetAnnounced(int activity) => PlayerPrefsEX.SetBool(Announced(activity), true, isGlobal: false);

    public bool CanGetReward(int activity) => current?.activityid == activity && current.hasgotreward == 0 && Now < ActivityMainTemplate.Row(activity).EndTime;

    public static bool ReadAllPage(int activity) => PlayerPrefsEX.GetBool(ReadToTheEnd(activity), isGlobal: false);

    /// She has turned to the last page.
    public async Task Finish(int activity)
    {
        PlayerPrefsEX.SetBool(ReadToTheEnd(activity), true, isGlobal: false);
        if (!CanGetReward(activity))
        {
            SayOnceThatItIsLate(activity);
            return;
        }
        var reply = await Server.Activity.magazinereward(activity);
        current = new(reply.activityid, reply.hasgotreward);
        UI_ItemGet.Open(reply.items);
    }

    /// She opened it while it was new, and turned the last page when it no longer was.
    void SayOnceThatItIsLate(int activity)
    {
        if (current?.activityid != activity || current.hasgotreward != 0 || PlayerPrefsEX.GetBool(ToldLate(activity), isGlobal: false)) return;
        PlayerPrefsEX.SetBool(ToldLate(activity), true, isGlobal: false);
        MessageBox.ShowRoll(Texts.UI_ActivityMagazine.ActivityIsOverCantGetReward);
    }
}
