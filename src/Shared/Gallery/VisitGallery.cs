using System.Security.Cryptography;
using System.Text;

namespace Hemline;

/// A work as it is shown: who made it, what it is called, and in data the room itself. Whoever has chosen a remark has no title of her own.
public sealed record VisitGalleryOneWorkInfo(
    string openid, string keyname, string viewid, string data, string hashkey, int exp, string nickname, int attachid, string title, int frameid, int viewnum, int praisenum,
    int headframe);

/// A work in a list. Its picture lies where its keyname says.
public record VisitGalleryWorkItemData(string keyname, int viewnum, int praisenum, string nickname, int frameid, string openid);

/// The best work of a theme.
public sealed record VisitGalleryWorkItemArtData(
    string keyname, int viewnum, int praisenum, string nickname, int frameid, string openid, string activityid, ulong starttime, ulong endtime)
    : VisitGalleryWorkItemData(keyname, viewnum, praisenum, nickname, frameid, openid);

/// The best works of now, and the first one of each theme that is over or still open.
public sealed record VisitGalleryArtGalleryData(VisitGalleryWorkItemData[] curtop, VisitGalleryWorkItemArtData[] everytop, VisitGalleryWorkItemArtData[]? opentop = null);

/// The next works for her to see, and the first of them at once.
public sealed record VisitGalleryGetRecommendListData(string[] workids, VisitGalleryOneWorkInfo? firstworkinfo);

public sealed record VisitGalleryPlayerViewData(int worksnum, int praisenum, int fansnum, int isfollow, int isblacklist);

public sealed record VisitGallerySocialData(string openid, string nickname, string hashkey, int exp, int worksnum, int totalpraise, ulong lastpraisetime, int headframe);

public sealed record Blacklist_Data(string openid, string nickname, int collect, string hashkey, int exp, ulong lastlogintime, int headframe);

public sealed record VisitGalleryPraiseRewardData(TemplateIDNumber[] items);

/// Total is how often the work has been praised by now. The rest are the player's own numbers.
public sealed record VisitGalleryPraiseData(int count, int target, int surplus, int limit, int total, VisitGalleryPraiseRewardData? reward) : Reply;

/// What allows her to lay down the picture of one work, once.
public sealed record VisitGalleryGetUpTextureKeyData(
    string keyname, long expiredTime, long startTime, string sessionToken, string tmpSecretId, string tmpSecretKey, string bucketName);

public sealed record VisitGalleryPushCompleteData : Reply;

/// A player's numbers in the gallery: praise that she can give comes back one after the other, every so many seconds. Guests is how often townspeople have looked into her rooms.
public sealed record VisitGalleryGetServerBaseData(
    int fansmaxnum, int target, int limit, int interval, int surpluspublish, int count, int surplus, string[] praiseworkid, ulong lastrecover,
    int guests = 0, string lastguest = "");

public sealed record VisitGalleryGetServerUpdateData(
    ulong lastrecover, int surplus, int surpluspublish, string[] praiseworkid, int guests = 0, string lastguest = "");

/// Players hang up the rooms that they have furnished, and visit those of others.
[Module("gallery")]
public interface IGallery
{
    /// By its keyname, or by the eight digits that players tell one another.
    VisitGalleryOneWorkInfo getgalleryview(string keyname, int recommend);

    /// These two fetch what she may never get to, so neither is a visit.
    VisitGalleryGetRecommendListData getrecomend(int clear);
    [Reads] VisitGalleryOneWorkInfo getahead(string keyname);

    [Reads] VisitGalleryPlayerViewData getplayerview(string openid);
    VisitGalleryPlayerViewData follow(string openid);
    VisitGalleryPlayerViewData unfollow(string openid);
    VisitGalleryPlayerViewData blacklist(string openid);
    VisitGalleryPlayerViewData unblacklist(string openid);
    [Reads] Blacklist_Data[] getblacklist();
    [Reads] VisitGalleryWorkItemData[] getplayerworks(string openid, int index);
    [Reads] VisitGalleryWorkItemData[] getnewlist(int index);
    [Reads] VisitGalleryWorkItemData[] getactivity_class(int classid, int type, int index);
    [Reads] VisitGalleryWorkItemData[] gethistory(string activityid, int index);
    [Reads] VisitGalleryArtGalleryData getactivity_top();
    [Reads] VisitGallerySocialData[] getfriend();
    [Reads] VisitGallerySocialData[] getfollow();
    VisitGalleryPraiseData praise(string keyname);
    void delete(string keyname);
    VisitGalleryGetUpTextureKeyData getpreurl();
    VisitGalleryPushCompleteData completed(int classid, int attachid, int frameid, string data, string title, int magazine);
}

public sealed partial record LoginResponseData_Player
{
    public VisitGalleryGetServerBaseData? gallery { get; set; }
}

public sealed partial record UpdatePlayer_Data
{
    public VisitGalleryGetServerUpdateData? gallery { get; set; }
}

public static class VisitGallery
{
    public const int WorksOnPage = 50, LongestTitle = 50, MostBlacklisted = 99;

    /// What the gallery pays with.
    public const int Hook = 162004;

    /// So much of each kind stands in a room.
    public const int MostDecor = 10, MostEffects = 10, MostEmotions = 10, MostNPCPictures = 4;

    /// What stands around a heroine, and in a room by itself.
    public const EquipPosition Scenery = EquipPosition.DiaoDing | EquipPosition.QianJing | EquipPosition.HouJing | EquipPosition.DiBan | EquipPosition.WaWa;

    /// A work's picture, as players lay it down.
    public const int PictureWidth = 540, PictureHeight = 960;

    /// Lays down the picture of a work, where everybody fetches it from. The secret itself doesn't travel.
    public static Task<string> LayDown(string gallery, VisitGalleryGetUpTextureKeyData leave, byte[] picture) => HttpPost.Upload(
        $"{gallery}/{leave.keyname}.jpg",
        new() { ["sessionToken"] = leave.sessionToken, ["signature"] = Sign(leave.tmpSecretKey, leave.keyname, picture) }, picture);

    public static string Sign(string secret, string keyname, byte[] picture) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(secret), Encoding.UTF8.GetBytes(keyname).Concat(picture).ToArray()));
}

public static partial class SystemID
{
    public const string Gallery = "19";
}

public static partial class Goal
{
    public const int VisitGallery = 6;
    public const int Admire = 22;
}

public static partial class ErrorCode
{
    public const int WorkIsGone = 13005;
    [Told(ErrorCodeHandleType.Info)] public const int BlacklistIsFull = 13023;
    public const int NoPublishLeft = 165101;
    public const int NoRoom = 165102;
    public const int TitleNotAllowed = 165103;
    public const int PraisedAlready = 165104;
    public const int HerOwnWork = 165105;
    public const int NoPraiseLeft = 165106;
    public const int NoPictureYet = 165107;
    public const int FollowsTooMany = 165108;
    public const int NotHerWork = 165109;

    /// On her walk through the rooms the game asks for works by itself, and passes over what is gone.
    [Told(ErrorCodeHandleType.None)] public const int NextWorkIsGone = 165110;
}
