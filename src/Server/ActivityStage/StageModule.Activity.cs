namespace Hemline.GameServer;

// Contests that belong to an event.
public sealed partial class StageModule
{
    /// After the last evening the counter and the ranking are left.
    ActivityMainData Enter(int chapterid) =>
        ActivityMainTemplate.GetData(chapterid) is { Type: ActivityType.Stage } activity && activity.IsOpenAt(world.Now) ? activity : throw new Refused(ErrorCode.ActivityOver);

    /// Whoever is on the stage when the event ends may finish.
    void MustRun(StageData stage)
    {
        if (stage.StageType == StageType.Activity && world.Now >= Enter(stage.ChapterID).EndTime) throw new Refused(ErrorCode.ActivityOver);
    }

    /// What they pay of the event's currency counts for its ranking.
    void Collect(StageData stage, IEnumerable<TemplateIDNumber> items)
    {
        if (stage.StageType == StageType.Activity) new EventRanks(player, world).Add(ActivityMainTemplate.Row(stage.ChapterID), items);
    }

    public ActivityBrushDataInfo getactivity(int chapterid)
    {
        var activity = Enter(chapterid);
        var ranks = new EventRanks(player, world).Own(activity);
        return new(ranks.world_rankindex, ranks.collectnum, player.BoughtIn(chapterid),
            StageTemplate.GetChapterStages(chapterid, StageDifficulty.Normal).Sum(stage => stages.Tries.GetValueOrDefault(stage.StageID)));
    }

    public BuyStageActivityGiftData activity_reward(int chapterid, int num, int itemid)
    {
        var (item, bought) = player.Exchange(ActivityType.Stage, chapterid, itemid, num);
        return new([item], bought);
    }

    public GetExploreRankListResponseData get_activity_word_rank(int chapterid, int num)
    {
        var ranks = new EventRanks(player, world).World(Enter(chapterid));
        return num > 0 ? ranks with { datas = [.. ranks.datas.Take(num)] } : ranks;
    }

    public GetExploreRankListResponseData get_activity_friend_rank(int chapterid) => new EventRanks(player, world).Friends(Enter(chapterid));
    public PlayerViewData getactivityplayerview(string openid) => new UserModule(player, world).getplayerview(openid);
}
