namespace Hemline;

/// A season and what it asks for. First one enters, and from StartPraiseTime on everybody votes. Topic is how the town understands it; what RequireEquip names is lent.
[Table("appreciation.seasons.txt")]
public sealed record AppreciationSeasonData(
    int ID, [Names("text")] string TopicNameIndex, ulong StartTime, ulong StartPraiseTime, ulong EndTime, [Names("picture")] string BackgroundPath,
    [Column("EffectInfo"), Since(1)] string[] EffectInfos, int JoinLimit, ulong SendAwardTime, [Names("item")] int[] RequireEquip, [Names("pvp_topics")] int Topic) : IPeriod;

public sealed partial class AppreciationSeasonTemplate
{
    /// The game has each of them in SeasonPlace.xml.
    static readonly string[] effects = ["petals", "snow", "glints"];

    [Sense]
    static void FloatsInTheAir(IWritten written)
    {
        foreach (var (season, line) in written.Rows<AppreciationSeasonData>())
            foreach (var unknown in season.EffectInfos.Except(effects)) line.Blame("EffectInfo", $"'{unknown}' is none of {string.Join(", ", effects)}");
    }
}

/// What is thrown to whoever has voted so often in a season.
[Table("appreciation_praise_gift.txt")]
public sealed record AppreciationPraiseGiftData(int ID, int PraiseCount, [Names("item")] int GiftItemID, int GiftNum)
{
    const int Whole = 100;

    /// How many come at that time, with what a double day and her card add.
    public int CountAt(ulong time, int cardAdds) => GiftNum * ActivityDoubleRewardTemplate.Times(ActivityDoubleRewardType.Appreciation_DoublePT, time) * (Whole + cardAdds) / Whole;
}

public sealed partial class AppreciationPraiseGiftTemplate
{
    /// Null when all have been claimed.
    public static AppreciationPraiseGiftData? After(int claimed) => All.Where(gift => gift.ID > claimed).MinBy(gift => gift.ID);
}

/// Where a player stands in the contest. Without a season, seasonid is 0; before she has entered, roleid is 0 and rank_index -1.
public sealed record AppreciationInfoResponseData(
    int seasonid, int roleid, AppreciationEquipData[] equips, int rank_index, int world_ranktotal, int praise_count, int self_praise_count, int self_praise_limit, int praise_gift_id,
    int joincount, int[] requireequip);

/// A piece that was lent has no guid.
public sealed record AppreciationEquipData(long guid, int templateid);
public sealed record GetJoinIntervalData(int countdown, int rank_index, int praise_count);

/// Ispraised is 1 if she has had the visitor's vote today, as then everybody has.
public sealed record AppreciationViewPlayerData(string openid, string nickname, int roleid, int[] equips, int rank, int total_rank, int praise_count, int ispraised);

public sealed record AppreciationPraiseResponseData(string openid, string nickname, int rank, int total_rank, int praise_count, int self_praise_count);
public sealed record GetAppreciationPraiseGiftResponseData(int praise_gift_id, TemplateIDNumber[] items) : Reply;

/// Best first.
public sealed record GetAppreciationRankListResponseData(AppreciationRankListData[] datas);
public sealed record AppreciationRankListData(string openid, string nickname, string hashkey, int exp, int[] equips, int praise_count, int headframe) : IContestant;

[Module("appreciation")]
public interface IAppreciation
{
    [Reads] AppreciationInfoResponseData getinfo();
    [Reads] GetJoinIntervalData getlastjointime();

    /// Season is the one for whose topic she has dressed.
    AppreciationInfoResponseData join(int roleid, long[] equips_guid, int[] equips_templateid, int? season);

    AppreciationViewPlayerData viewnext();
    AppreciationPraiseResponseData praise(int star, string openid);
    GetAppreciationPraiseGiftResponseData praise_reward(int id);
    [Reads] GetAppreciationRankListResponseData get_world_ranklist();
    [Reads] GetAppreciationRankListResponseData get_friend_ranklist();
    [Reads] PlayerViewData getplayerview(string openid);
}

public static partial class SystemID
{
    public const string Appreciation = "5";
}

public static partial class ErrorCode
{
    public const int NobodyToPraise = 585901, PraisedToday = 585902, EnteredJustNow = 585903, GiftNotEarned = 585904;
    [Told(ErrorCodeHandleType.Info)] public const int OtherTopic = 585906;
}
