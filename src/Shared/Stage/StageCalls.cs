namespace Hemline;

/// How far a player has come on one stage: her best grade and score, and today's attempts and resets.
public record StageStatusData(int id, StagePingjia pingjia = StagePingjia.F, int score = 0, int count = 0, int reset = 0, int totalcount = 0) : Reply;

/// The outfit with which she has scored best.
public sealed record GetStage_Data(long[]? equip, int limit, int score);

public sealed record GetStageInfoData(GetStage_Data stagedata, StageRank_Data[] world_rank, StageRank_Data[] friend_rank);

public sealed record StageRank_Data(string openid, int score, string hashkey, string name, int headframe, int exp);

/// A contest has begun. Skills holds what the heroine's skills are worth in it, in ten-thousandths.
public sealed record StartFight_Data(string runcode, Dictionary<string, int> skills) : Reply;

/// The last contest that she has begun. If it has been judged, her own device knows whether she has heard how it ended.
public sealed record LastFight_Data(string runcode, int stageid, int roleid, long[] equipid, Dictionary<string, int> skills, bool isjudged);

public sealed record FinishFight_Data(
    TemplateIDNumber[] items, StageStatusData? stage_status, ulong roleexp, int? world_rankindex, int? world_ranktotal,
    StageRank_Data[] friend_rank) : Reply;

/// What each of several sweeps has given, by its number. Sweepnum is how many there were.
public sealed record StageSweepResponse_Data(
    Dictionary<string, TemplateIDNumber[]> items, StageStatusData stage_status, ulong roleexp, int? sweepnum) : Reply;

public sealed record GetChapterSS_GotRewardData(int[]? gotreward);

public sealed record GetSSRewardCompleteData(int[]? gotreward, TemplateIDNumber[] items) : Reply;

public sealed record GetStageFirstRewardInfoData(int[]? reward);

public sealed record GetStageFirstRewardData(TemplateIDNumber[] items, int[]? reward) : Reply;

/// All asides that she has read.
public sealed record UpdateSubStoryData(int[] substory);

/// What has been exchanged so far, by the number of the ware.
public sealed record GetStageActivityGiftsData(Dictionary<string, int>? gifts);

public sealed record BuyStageActivityGiftData(TemplateIDNumber[] items, Dictionary<string, int> gifts) : Reply;

[Module("stage")]
public partial interface IStage
{
    [Reads] GetChapterSS_GotRewardData getssreward();
    [Reads] int[] getunlockedchapter();
    [Reads] GetStageInfoData getstageinfo(int stageid);
    [Reads] GetStage_Data getstage(int stageid);
    StartFight_Data startfight(int stageid, int roleid, long[] equipid);
    FinishFight_Data finishfight(string runcode, string score, int[] skill);
    FinishFight_Data storystagecomplete(int stageid);
    StageSweepResponse_Data sweep(int stageid, int count, int? itemid, int? itemnum);
    StageStatusData reset(int stageid);
    [Reads] PlayerViewData getplayerview(string openid, int stageid);
    GetSSRewardCompleteData ssreward_complete(int id);
    [Reads] GetStageFirstRewardInfoData getstage_firstreward_info();
    GetStageFirstRewardData getstage_firstreward(int[] stageid);
    UpdateSubStoryData updatesubstory(int[] storyid);
    [Attempts(1)] void story_first_point(string key, int isskip);
}

public sealed partial record LoginResponseData_Player
{
    public StageStatusData[] stagedata { get; set; } = [];

    /// The chapters that she has seen to their end.
    public int[] unlocked_chapter { get; set; } = [];

    public LastFight_Data? lastfight { get; set; }
}

public static partial class SyncFlag
{
    public const ulong NewChapter = 131072;
}

public static partial class Goal
{
    public const int EnterContest = 1, WinContest = 11, BeBest = 12, WinWearing = 13, GiveEncore = 14;

    /// Seen, not counted: how many stages of the campaign lie behind her.
    public const int PassStops = 30;
}

public static partial class ErrorCode
{
    public const int StageLocked = 91501;
    [Told(ErrorCodeHandleType.Info)] public const int FightOver = 91502;
    public const int NothingToSweep = 91503;
    public const int GoalNotReached = 91504;
    public const int NotRanked = 91700;
}
