namespace Hemline;

/// What is special about a kind of activity. A manager says it, and the build finds it; the wall of posters, home and the reminders follow.
/// Whatever it leaves out is as with all others.
public interface IActivityKind
{
    bool Is(ActivityType type);

    /// What the server remembers of her there, as JSON.
    void Take(ActivityMainData activity, string state) { }

    /// How far she is with a group of its missions.
    void Take(ActivityMainData activity, string group, MissionData[] missions) { }

    /// What it tells of shall not come before the stage that leads up to it.
    bool IsThere(ActivityMainData activity) => ActivityManager.CanKnow(activity);

    /// What is new hangs in front. Null if that is the same day for everybody.
    ulong? NewSince(ActivityMainData activity) => null;

    ulong EndOf(ActivityMainData activity) => activity.LastEnd;

    string TitleOf(ActivityMainData activity) => Localization.GetText(activity.TopicNameIndex);

    /// What she hears whose window is open when it ends.
    string Farewell => Texts.ActivityFinish;

    /// Something can be taken there now.
    bool HasNews(ActivityMainData activity) => false;

    /// Its counter has that item now.
    bool Sells(ActivityMainData activity, int item) => false;

    /// That item is among its prizes, and she hasn't taken it yet.
    bool Awards(ActivityMainData activity, int item) => false;

    /// For whoever looks for that item.
    void OpenFor(ActivityMainData activity, int item) => UI_Activity.Open(OpenActivity: activity.ID);

    /// Worth telling a player who comes home.
    bool IsDue(ActivityMainData activity) => true;

    void Open(ActivityMainData activity) => ActivityManager.Show(activity, new() { ["ActivityID"] = activity.ID });
}
