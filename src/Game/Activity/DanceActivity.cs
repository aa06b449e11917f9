using System.Text.Json;

namespace Hemline;

/// Each of its two stories is told once, and only then the way is free.
public sealed class DanceActivity : Manager<DanceActivity>, IActivityKind
{
    static string First(ActivityMainData activity) => $"UI_Activity.ActivityFirstStoryPlayFlag{activity.ID}";
    static string Second(ActivityMainData activity) => $"UI_Activity.ActivitySecondStoryPlayFlag{activity.ID}";

    public static bool HasHeardSecond(ActivityMainData activity) => PlayerPrefsEX.GetBool(Second(activity), isGlobal: false);

    public bool Is(ActivityType type) => type == ActivityType.Dance;

    public void Take(ActivityMainData activity, string state) => StageExchangeManager.Instance.Keep(activity.ID, JsonSerializer.Deserialize<Dictionary<string, int>>(state)!);
    public bool HasNews(ActivityMainData activity) => StageExchangeManager.Instance.HasNews(activity);
    public bool Sells(ActivityMainData activity, int item) => StageExchangeManager.Instance.Sells(activity, item);

    public void Open(ActivityMainData activity)
    {
        if (activity.FirstStory > 0 && !PlayerPrefsEX.GetBool(First(activity), isGlobal: false))
        {
            if (Is(activity.Type)) StatisticsManager.Instance.StartDanceStoryEvent();
            Tell(activity, First(activity), activity.FirstStory);
        }
        else if (activity.SecondStory > 0 && !HasHeardSecond(activity) && (ulong)Clock.Now >= activity.SecondStoryUnlockTime) Tell(activity, Second(activity), activity.SecondStory);
        else Enter(activity);
    }

    static void Tell(ActivityMainData activity, string flag, int story)
    {
        PlayerPrefsEX.SetBool(flag, true, isGlobal: false);
        UI_Story.Open(StoryType.None, story, closingCallback: () => Enter(activity));
    }

    static void Enter(ActivityMainData activity) => ActivityManager.Show(activity, new() { ["ActivityID"] = activity.ID });
}
