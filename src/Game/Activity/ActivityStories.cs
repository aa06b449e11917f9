namespace Hemline;

/// How an activity began and how it ended. Each is told once, however often it comes round, and only then the way there is free.
public static class ActivityStories
{
    static string First(ActivityMainData activity) => $"UI_Activity.ActivityFirstStoryPlayFlag{Edition.First(activity.ID)}";
    static string Second(ActivityMainData activity) => $"UI_Activity.ActivitySecondStoryPlayFlag{Edition.First(activity.ID)}";

    public static bool HasHeardSecond(ActivityMainData activity) => PlayerPrefsEX.GetBool(Second(activity), isGlobal: false);

    public static void Open(ActivityMainData activity)
    {
        if (activity.FirstStory > 0 && !PlayerPrefsEX.GetBool(First(activity), isGlobal: false))
        {
            if (activity.Type == ActivityType.Dance) StatisticsManager.Instance.StartDanceStoryEvent();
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
