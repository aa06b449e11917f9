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

    ulong EndOf(ActivityMainData activity) => activity.LastEnd;

    /// Something can be taken there now.
    bool HasNews(ActivityMainData activity) => false;

    /// Its counter has that item now.
    bool Sells(ActivityMainData activity, int item) => false;

    /// Worth telling a player who comes home.
    bool IsDue(ActivityMainData activity) => true;

    void Open(ActivityMainData activity) => ActivityManager.Show(activity, new() { ["ActivityID"] = activity.ID });
}
