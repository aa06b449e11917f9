namespace Hemline;

/// How an activity began and how it ended. Each is told once, however often it comes round, and only then the way there is free.
public static class ActivityStories
{
    public static bool HasHeardSecond(ActivityMainData activity) => ToldStories.Instance.Knows(activity.SecondStory);

    public static void Open(ActivityMainData activity)
    {
        if (activity.FirstStory > 0 && !ToldStories.Instance.Knows(activity.FirstStory))
        {
            if (activity.Type == ActivityType.Dance) StatisticsManager.Instance.StartDanceStoryEvent();
            Tell(activity, activity.FirstStory);
        }
        else if (activity.SecondStory > 0 && !HasHeardSecond(activity) && (ulong)Clock.Now >= activity.SecondStoryUnlockTime) Tell(activity, activity.SecondStory);
        else Enter(activity);
    }

    static void Tell(ActivityMainData activity, int story)
    {
        ToldStories.Instance.Remember(story);
        UI_Story.Open(StoryType.None, story, closingCallback: () => Enter(activity));
    }

    static void Enter(ActivityMainData activity) => ActivityManager.Show(activity, new() { ["ActivityID"] = activity.ID });
}
