/*
 * Describes how the two sides of the game talk about the training house: the calls of its module,
 * the records that answer them, and its additions to the partial types for sign-in, player
 * updates, goals and errors. The get call returns the whole standing, with an unfinished stage in
 * cachedata or null there. Calls that use something up answer with the new remaincount and
 * remainbuycount, so a caller can replace its numbers without asking again. Nothing here checks a
 * rule; these are only the shapes that both sides must agree on.
 */
namespace Hemline;

/// How far she has come, and the dressing door that she has left in the middle. Maxlevel is where she stood at the last midnight.
public sealed record TrainingHouseBaseData(
    int maxlevel, int curlevel, int[] a_stageids, int[] s_stageids, int[] ss_stageids, int remaincount, int remainbuycount,
    ServerStageCacheData? cachedata) : Reply;

/// <summary>
/// Records compare arrays and dictionaries by reference, so two caches with the same contents still
/// count as different.
/// </summary>
public sealed record ServerStageCacheData(
    int curstageid, int[] fademaskIds, int[] woreids, Dictionary<string, int> itemused, TrainingHouseFriendItemList[] friendsdata);

public sealed record TrainingHouseCompleteResponse(
    TemplateIDNumber[] items, int remaincount, int remainbuycount, int curlevel, TrainingHouseScoreType pingjia) : Reply;

public sealed record TrainingHouseBuyTicketResponse(TemplateIDNumber[] items, int remaincount, int remainbuycount) : Reply;

/// What a help has done: a piece put on, one that shows its shape, or friends who would lend something. 0 is none.
public sealed record TrainingHouseUseItemResponseData(int woreid, int fademaskid, TrainingHouseFriendItemList[] friendsdata) : Reply;

/// <summary>
/// Not sealed, because the friends' list below builds on it.
/// </summary>
public record TrainingHouseRankListData(
    string openid, string hashkey, int exp, int headframe, string nickname, int level, int score, int count) : IContestant;

/// <summary>
/// Hands its first eight values to the base record and adds only templateids, so a friend can stand
/// wherever a ranked player or an IContestant is expected.
/// </summary>
public sealed record TrainingHouseFriendItemList(
    string openid, string hashkey, int exp, int headframe, string nickname, int level, int score, int count, int[] templateids)
    : TrainingHouseRankListData(openid, hashkey, exp, headframe, nickname, level, score, count);

/// <summary>
/// Both world numbers may be null, which lets one record answer the world's ranking and the
/// friends'.
/// </summary>
public sealed record GetTrainingHouseRankListResponseData(TrainingHouseRankListData[] datas, int? world_ranktotal, int? world_rankindex);

public sealed record TrainingHouseLevelRewardResponse(TemplateIDNumber[] items) : Reply;

public sealed record TrainingHouseLoginData(int reward, int maxlevel);

[Module("traininghouse")]
public interface ITrainingHouse
{
    [Reads] TrainingHouseBaseData get();
    void enterstage(int stageid);
    void exitstage(int stageid);
    void wear(int stageid, int equipid, string openid);
    TrainingHouseUseItemResponseData useitem(int stageid, long itemguid);
    Reply match_item_confirm(long guid, int state);
    void clear_helpitem(int stageid);
    TrainingHouseCompleteResponse completefight(int stageid, int[]? equips, int? star);
    TrainingHouseCompleteResponse quickcomplete(int stageid);
    [Reads] GetTrainingHouseRankListResponseData get_world_rank(TrainingHouseRankCategory type);
    [Reads] GetTrainingHouseRankListResponseData get_friend_rank(TrainingHouseRankCategory type);
    TrainingHouseBuyTicketResponse buy_traininghouse_ticket(int stageid, int num);
    TrainingHouseLevelRewardResponse get_levelreward();
    void stagelog([Comma] int[] message);
}

public sealed partial record LoginResponseData_Player
{
    /// <summary>
    /// Null unless somebody sets it, so whoever reads it has to expect that.
    /// </summary>
    public TrainingHouseLoginData? traininghouse { get; set; }
}

public sealed partial record UpdatePlayer_Data
{
    public TrainingHouseLoginData? traininghouse { get; set; }
}

public static partial class SystemID
{
    public const string Training = "27";
}

public static partial class Goal
{
    public const int PassDoor = 19, ReachFloor = 29;
}

public static partial class ErrorCode
{
    /// <summary>
    /// The compiler refuses a name given twice in this partial class, but not a number given twice.
    /// </summary>
    public const int TowerClosed = 92701;
    public const int FloorLocked = 92702;
    public const int NotThisDoor = 92703;
    public const int TooFewClothes = 92704;
    public const int NothingToHelp = 92705;
    public const int NobodyLends = 92706;
}
