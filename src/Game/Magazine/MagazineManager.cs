using System.Text.Json;

namespace Hemline;

/// The town's paper: one issue at a time is new and pays whoever reads it to the end. The others lie in the album.
public sealed class MagazineManager : Manager<MagazineManager>, IActivityKind
{
    MagazineData? current;

    static ulong Now => (ulong)Clock.Now;

    /// From then on it prints rooms of its readers.
    public static bool CanContribute => Clock.Now >= UpdateManager.Instance.ServerMapping!.MagazineUnLockTimeStamp;

    public static IEnumerable<ActivityMagazineTemplateData> PastIssues => ActivityMagazineTemplate.All.Where(issue => issue.Activity.EndTime < Now && CanKnow(issue.Activity));

    /// It writes about people and places that she shall meet first.
    static bool CanKnow(ActivityMainData activity) => activity.OpenLimit == 0 || StageManager.Instance.IsStageCompleted(activity.OpenLimit);

    static string Announced(int activity) => $"UI_ActivityMagazinePopPage_{activity}";
    static string ReadToTheEnd(int activity) => $"ReadAllPageInThisMagazine{activity}";

    public bool Is(ActivityType type) => type == ActivityType.ActivityMagazine;
    public void Take(ActivityMainData activity, string state) => current = JsonSerializer.Deserialize<MagazineData>(state);
    public bool IsThere(ActivityMainData activity) => CanKnow(activity);
    public bool HasNews(ActivityMainData activity) => CanGetReward(activity.ID);

    /// Each issue is announced once.
    public bool IsDue(ActivityMainData activity) => !PlayerPrefsEX.GetBool(Announced(activity.ID), isGlobal: false);
    public static void SetAnnounced(int activity) => PlayerPrefsEX.SetBool(Announced(activity), true, isGlobal: false);

    public bool CanGetReward(int activity) => current?.activityid == activity && current.hasgotreward == 0 && Now < ActivityMainTemplate.Row(activity).EndTime;

    public static bool ReadAllPage(int activity) => PlayerPrefsEX.GetBool(ReadToTheEnd(activity), isGlobal: false);

    /// She has turned to the last page.
    public async Task Finish(int activity)
    {
        PlayerPrefsEX.SetBool(ReadToTheEnd(activity), true, isGlobal: false);
        if (!CanGetReward(activity)) return;
        var reply = await Server.Activity.magazinereward(activity);
        current = new(reply.activityid, reply.hasgotreward);
        UI_ItemGet.Open(reply.items);
    }
}
