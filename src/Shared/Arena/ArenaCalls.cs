namespace Hemline;

/// Where a player stands in the arena. It always comes whole. Without a season, seasonid is 0.
public sealed record PVPInfoResponseData(
    int seasonid, ulong starttime, ulong endtime, int ranklevel, int rankscore, int keepwin, int battlenum, int buynum,
    PVPTopicInfoResponseData topicdata, int world_rankindex, int world_ranktotal);

/// The topic, and the outfit with which she has scored best on it.
public sealed record PVPTopicInfoResponseData(int id, int maxscore, long[]? equips);

/// Somebody to compete with. Equips are numbers of rows, since they aren't the player's. Haswon is how it went between them last time, or null.
public sealed record MatchResponseData(
    string openid, string nickname, int roleid, int[] equips, int skilllv, int ranklevel, int rankscore, int collect, string hashkey, int roleexp, int headframe,
    bool? haswon = null);

/// The verdict. Result is 1 if she has won. Skills are worth so many ten-thousandths, by their numbers.
public sealed record PVPFightResponseData(
    int result, int user_score, int enemy_score, string enemy_name, Dictionary<string, int> user_skills, Dictionary<string, int> enemy_skills,
    TemplateIDNumber[] items, PVPInfoResponseData sync_pvp) : Reply
{
    public bool IsWon => result == 1;
}

public sealed record PVPFightCountBuyResponseData(int buynum) : Reply;

/// Best first.
public sealed record GetPVPRankListResponseData(PVPRankListData[] datas);
public sealed record PVPRankListData(string openid, string nickname, string hashkey, int score, int exp, int headframe) : IContestant;

[Module("pvp")]
public interface IPvp
{
    [Reads] PVPInfoResponseData getpvpinfo();
    MatchResponseData match();
    PVPFightResponseData completefight(int roleid, long[] equips);
    PVPFightCountBuyResponseData buy();
    void setskill(int[] skills);
    [Reads] GetPVPRankListResponseData get_world_ranklist();
    [Reads] GetPVPRankListResponseData get_friend_ranklist();
    [Reads] PlayerViewData getplayerview(string openid);
}

public static partial class SystemID
{
    public const string Arena = "4";
}

public static partial class Goal
{
    public const int FightInArena = 15;
}

public static partial class ErrorCode
{
    public const int NoOpponent = 4001;
}
