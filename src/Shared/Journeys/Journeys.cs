using Hemline;

[assembly: ActivityNames(ActivityType.ActivityExplore, nameof(ActivityMainData.Param1), "activityshop_base")]

namespace Hemline;

/// A stop of a journey, and what happens there.
public sealed record ExploreTrackData(int id, int[] events);

/// A journey, until what it has brought has been taken. Whoever was hurried home is there at once.
public sealed record ExploreData(long dollguid, int mapid, ulong starttime, ulong endtime, bool isexpedite, ExploreTrackData[] points)
{
    public bool IsOverAt(ulong now) => isexpedite || now >= endtime;

    /// How many stops she has come to. She sets out at the first.
    public int StopsAt(ulong now) => isexpedite
        ? points.Length
        : (int)Math.Min((ulong)points.Length, (Math.Max(now, starttime) - starttime) / (ulong)ExploreCostTemplate.Cost.SettleAccountsInterval + 1);
}

/// Where her dolls are. Daylimit is how often each heroine's may still leave today, dayreset how often the player has paid for one more.
public sealed record GetActivityExploreData(
    ExploreData? exploredata, XieHouPostcardData? card, int inboxalarm, int cardsavecount, Dictionary<string, int> daylimit, Dictionary<string, int> dayreset);

public sealed record ResetExploreData(Dictionary<string, int> daylimit, Dictionary<string, int> dayreset) : Reply;
public sealed record ExpediteExploreData : Reply;

/// Card is from a meeting, and waits until she says what becomes of it.
public sealed record FinishExplore(TemplateIDNumber[] baseitems, TemplateIDNumber[] eventitems, XieHouPostcardData? card) : Reply;

/// What the other player's thanks are, if the card was shared.
public sealed record SaveMeetPostcardData(TemplateIDNumber[] items) : Reply;

/// Cards that others have written to her, oldest first.
public sealed record MeetPostcardGift(XieHouPostcardData[] cardinbox, int count, TemplateIDNumber[] items) : Reply;

[Module("dollexplore")]
public interface IDollExplore
{
    [Reads] GetActivityExploreData getdetail();
    void startexplore(int veylaid, long dollguid, int mapid);
    ResetExploreData inclimit(int veylaid);
    ExpediteExploreData speedup();
    FinishExplore completeexplore();

    /// Everything that has ever happened to her dolls.
    [Reads] int[] gethistory();

    /// The card from her last journey. Index is the place of the saved card that makes room for it, or -1.
    SaveMeetPostcardData dealselfcard(bool issave, bool isshare, int index);
    void dealinboxcard(bool issave, int index, int inboxindex);

    /// Not only read: what she asks for after it she means anew, since the cards have moved up.
    [Reads] MeetPostcardGift getcardinbox();
}

public partial interface IActivity
{
    [Reads] GetExploreRankListResponseData getActivityWorldRank(int activityid);
    [Reads] GetExploreRankListResponseData getActivityFriendRank(int activityid);
}

public static partial class ErrorCode
{
    public const int DollIsAway = 915701, DollIsTired = 915702, NotBackYet = 915703, DrawerIsFull = 915704;
}
