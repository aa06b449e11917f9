namespace Hemline;

/// Each kind has a page of its own in the album.
public enum PostCardType { Explore = 1, Event, MeetPostcard }

[Table("postcard.txt")]
public sealed record PostCardTemplateData(PostCardType Type, [Names("text")] string NameIndex, [Names("icon")] string IconIndex, [Names("text")] string TitleNameIndex);

/// A card on which the dolls of two players meet. Each takes the pose that its column of the poses says.
[Table("postcard_meet.txt")]
public sealed record XieHouPostcardTemplateData(
    int ID, [Names] string InitiativeWawaPoseIndex, [Names] string PassiveWawaPoseIndex, string Perfab, [Names("text")] string DescriptionIndex,
    [Names("picture")] string InAlbumIcon);

/// How a doll is drawn on such a card.
[Table("wawa_pose.txt")]
public sealed record WawaPoseTemplateData(
    [Names("item")] int ID, [Names("picture")] string Pose_idle, [Names("picture")] string Pose_smile, [Names("picture")] string Pose_cry)
{
    /// By the name of its column; empty if there is none.
    public string this[string pose] => pose switch
    {
        nameof(Pose_idle) => Pose_idle,
        nameof(Pose_smile) => Pose_smile,
        nameof(Pose_cry) => Pose_cry,
        _ => "",
    };
}

/// A meeting as the server keeps it: the player's doll stands first, with her name and her heroine's.
public sealed record XieHouPostcardData(
    string guid, ulong time, int id, string openid, int doll1, int doll2, string pname1, string aname1, string pname2, string aname2);

[Module("postcard")]
public interface IPostcard
{
    /// Those that she has saved, in their order. With an event, those from there.
    [Reads] XieHouPostcardData[] geteventccards(int? eventid);
}
