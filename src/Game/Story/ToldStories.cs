namespace Hemline;

/// What she has been told without asking for it. The server knows it, too, so that no other device begins anew.
public sealed class ToldStories : Manager<ToldStories>, ILogin
{
    const string Here = "ToldStories";

    HashSet<int> told = [];

    public void LogIn(LoginResponseData_Player login)
    {
        told = [.. login.toldstories];
        Remember([.. PlayerPrefsEX.GetIntArray(Here, isGlobal: false).Concat(KnownBefore()).SelectMany(EarlierRoad.StoriesOf)]);
    }

    public bool Knows(int story) => told.Contains(story);

    /// If the line is down, this device remembers, and the next login tells the server.
    public async void Remember(params int[] stories)
    {
        int[] news = [.. stories.Distinct().Except(told)];
        if (news.Length == 0) return;
        told.UnionWith(news);
        PlayerPrefsEX.SetIntArray(Here, [.. told], isGlobal: false);
        await Server.User.storytold(news, showLoading: false);
    }

    /// Once each device kept a mark of its own for each of them.
    static IEnumerable<int> KnownBefore()
    {
        foreach (var activity in ActivityMainTemplate.All)
        {
            var first = Edition.First(activity.ID);
            if (IsMarked($"UI_Activity.ActivityFirstStoryPlayFlag{first}") || IsMarked($"ActivityLotteryManager.HasHeard{activity.FirstStory}")
                || activity.Type == ActivityType.Recall && PlayerPrefsEX.GetString("RecallManager.Heard", isGlobal: false) != "") yield return activity.FirstStory;
            if (IsMarked($"UI_Activity.ActivitySecondStoryPlayFlag{first}")) yield return activity.SecondStory;
        }
        foreach (var stage in StageTemplate.All)
            if (IsMarked($"StoryTold{stage.StageID}")) yield return stage.StageID;
    }

    static bool IsMarked(string mark) => PlayerPrefsEX.GetBool(mark, isGlobal: false);
}
