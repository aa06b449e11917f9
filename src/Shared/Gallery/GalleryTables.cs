namespace Hemline;

/// A theme for which rooms are furnished. Before it begins nobody hears of it, and after its end its works can still be seen.
[Table("visitgalleryclass.txt")]
public sealed record VisitGalleryClassData(
    [Column("ID")] int ClassID, [Names("picture")] string BannerPath, [Column("ClassName"), Names("text")] string NameIndex, ulong StartTime, ulong EndTime, bool IsEnable,
    [Names("picture")] string ClassBgPath, [Spare, Names("picture")] string ClassTextPath, bool ShowTimeFlag) : IPeriod
{
    /// Its last second still counts.
    public bool IsOpenAt(ulong now) => StartTime < now && now <= EndTime;
}

public sealed partial class VisitGalleryClassTemplate
{
    public static IEnumerable<VisitGalleryClassData> Open(ulong now) => All.Where(row => row.IsEnable && row.IsOpenAt(now));
    public static IEnumerable<VisitGalleryClassData> Over(ulong now) => All.Where(row => row.IsEnable && row.EndTime < now);
}

/// What hangs around a work: in lists, and round what is said of it.
[Table("visitgalleryframe.txt")]
public sealed record VisitGalleryFrameTemplateData(
    int ID, [Names("picture")] string FramePath, string FrameTextColor, [Names("picture")] string InfoFramePath, string InfoFrameTextColor, [Names("picture")] string ViewIconPath, [Names("picture")] string PraiseIconPath,
    [Filled] int CostNum, [Blank, Names("item")] int CostTemplateID, [Names("picture")] string ShowIconPath);

/// What can stand in place of a title.
[Table("visitgalleryremarks.txt")]
public sealed record VisitGalleryRemarkTemplateData(int ID, [Column("Content"), Names("text")] string ContentIndex);

/// A room that somebody in the town has furnished, so that there is something to see before players come. Beside its things stands whoever is dressed for it.
[Table("visitgallery_neighbours.txt")]
public sealed record NeighboursRoomData(
    int ID, [Names("pvp_strangers")] int Author, [Names("text")] string TitleIndex, [Names("visitgalleryclass")] int ClassID, [Names("visitgalleryframe")] int FrameID, [Names("item")] int Background,
    [Names("role")] int[] Heroines, [Names("suit")] int[] Suits, int[] Things)
{
    const int FirstNumber = 10_000_000, Turns = 7919;

    /// Among the works of players.
    public string Keyname => $"town-{ID}";
    public string AuthorID => $"{PVPStrangerData.Sign}{Author}";

    /// No player's work has so low a number.
    public int ViewID => ID * Turns % FirstNumber;

    /// No two rooms have the same, from 1 to 60.
    int Turn => ID * Turns % 61;

    /// Three times a week it is somebody's turn to hang up her room, or what she has made of it since.
    public ulong HungAt(ulong now)
    {
        var (all, often) = (NeighboursRoomTemplate.All.Count, Calendar.DaySeconds * 7 / 3);
        var turns = (long)now / often;
        return (ulong)((turns - (turns - Turn) % all) * often);
    }

    public int Views => 40 + ID * Turns % 460;
    public int Praise => Views * (15 + ID * Turns % 31) / 100;
}

public sealed partial class NeighboursRoomTemplate
{
    const string Town = "town-";

    /// Null if it is a player's work.
    public static NeighboursRoomData? Find(string keyname) =>
        keyname.StartsWith(Town, StringComparison.Ordinal) && int.TryParse(keyname.AsSpan(Town.Length), out var id) ? GetData(id) : null;
}
