using Hemline;

[assembly: ActivityNames(ActivityType.Stage, nameof(ActivityMainData.ID), "chapters")]

namespace Hemline;

/// How a player stands in the contests of an event. Gifts is what she has had from the counter, by the number of the ware; count is how often she has entered.
public sealed record ActivityBrushDataInfo(int world_rankindex, int collectnum, Dictionary<string, int> gifts, int count);

public partial interface IStage
{
    [Reads] ActivityBrushDataInfo getactivity(int chapterid);
    BuyStageActivityGiftData activity_reward(int chapterid, int num, int itemid);

    /// Num is how many of the best are wanted, or 0 for all.
    [Reads] GetExploreRankListResponseData get_activity_word_rank(int chapterid, int num);
    [Reads] GetExploreRankListResponseData get_activity_friend_rank(int chapterid);
    [Reads] PlayerViewData getactivityplayerview(string openid);
}
