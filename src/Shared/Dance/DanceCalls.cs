namespace Hemline;

/// The best that a player has worn in a step.
public sealed record GetDanceModeHighScore(int maxscore, long[] equips);

/// A partner today. Events are the steps in the order in which they are danced; what isn't 0 is done, and names the story that followed.
public sealed record GetDanceData(int count, int complete, int reset, Dictionary<string, int> events)
{
    public const int IsOpen = 0;
}

public sealed record GetDanceAllData(
    Dictionary<string, GetDanceData> stage, Dictionary<string, GetDanceModeHighScore> extend, int[] story_history, Dictionary<string, int> gifts, int world_rankindex,
    int world_ranktotal);

public sealed record GetDanceStageData(int complete, int count, Dictionary<string, int> events, Dictionary<string, GetDanceModeHighScore> extend, int reset);

/// Iswin is there when she had to dress. Collect is all that she has danced together.
public sealed record GetFinishDanceModeData(int? iswin, GetDanceStageData stage, TemplateIDNumber[] items, int collect) : Reply;

public sealed record ResetGameCountData(int count);
public sealed record GetDanceUpdateCountData(int reset, int count) : Reply;

/// Gifts are what she has had so far, by the number of the ware.
public sealed record DanceRewardGetData(TemplateIDNumber[] items, Dictionary<string, int> gifts) : Reply;

[Module("dance")]
public interface IDance
{
    [Reads] GetDanceAllData getdance(int danceid);
    GetDanceStageData getstage(int npcid);

    /// Data is nothing after a story, the place of an answer in its row, or what she wears, with commas between.
    GetFinishDanceModeData event_complete(int npcid, int eventid, string data);

    ResetGameCountData event_reset(int npcid);
    GetDanceUpdateCountData reset_count(int npcid);
    DanceRewardGetData dance_reward(int danceid, int itemid, int? num);
    [Reads] GetExploreRankListResponseData get_dance_world_rank(int danceid);
    [Reads] GetExploreRankListResponseData get_dance_friend_rank(int danceid);
    [Reads] PlayerViewData getplayerview(string openid, int danceid);
}

public static partial class ErrorCode
{
    public const int OutOfStep = 734601;
}
