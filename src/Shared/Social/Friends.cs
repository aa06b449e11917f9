namespace Hemline;

/// Somebody in a list of friends, of those who apply, or of those whom she might like.
public sealed record FriendList_Data(string openid, string nickname, int collect, string hashkey, int exp, ulong lastlogintime, int headframe);

public sealed record Friend_Data(FriendList_Data[]? friendlist, FriendList_Data[]? applylist)
{
    /// So many players can be one's friends. Townspeople aren't counted.
    public const int Most = 50;
}

/// With those to whom she has sent pep today.
public sealed record FriendAll_Data(Friend_Data? data, string[]? sendpower);

public sealed record RecommendFriend_Data(FriendList_Data[] datas);

[Module("friend")]
public interface IFriend
{
    [Reads] FriendAll_Data get();
    [Reads] RecommendFriend_Data recommend();
    [Reads] FriendList_Data search(string openid);
    void invite(string openid);

    /// Takes in those who have applied, or turns them away.
    Friend_Data @operator([Comma] string[] openids, int approve);
    Friend_Data delete(string openid);

    /// All who have had theirs today.
    string[] sendpower([Comma] string[] openids);
}

public sealed partial record LoginResponseData_Player
{
    public FriendAll_Data? friend_data { get; set; }
    public int friendmaxnum { get; set; }
}

public static partial class SystemID
{
    public const string Friends = "14";
}

public static partial class SyncFlag
{
    public const ulong Friend = 2;
}

public static partial class Goal
{
    public const int SendPep = 21;
}

public static partial class ErrorCode
{
    public const int FriendsAlready = 447701;
    public const int HerOwnNumber = 447702;
    [Told(ErrorCodeHandleType.Info)] public const int NoRoomForFriends = 447703;
    [Told(ErrorCodeHandleType.Info)] public const int NoRoomWithHer = 447704;
    public const int NotApplied = 447705;
    public const int PepIsSent = 447706;
}
