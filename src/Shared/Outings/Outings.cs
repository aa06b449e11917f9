namespace Hemline;

public sealed record GetExploreTopicData(int id);
public sealed record StartExploreData(ulong endtime) : Reply;

/// A heroine who is away, and what she wears there. Status is 1 once she stands at the door again.
public sealed record GetExploreData(int id, ulong endtime, int status, int topic, long[] equips)
{
    public const int IsBack = 1;
}

/// What she has brought. Her new experience stands under her number; gold and exp are what has been added. Postcard is an item, or 0.
public sealed record FinishExploreData(TemplateIDNumber[] items, Dictionary<string, ulong> role_data, int postcard, int gold, int exp) : Reply;

[Module("explore")]
public interface IExplore
{
    [Reads] GetExploreTopicData getexploretopic();
    StartExploreData startexplore(int id, string[] items, long[] equips, int roleid);
    [Reads] GetExploreData[] getexplore();
    FinishExploreData completeexplore(int roleid);
}

public static class Picnic
{
    /// So many things to eat fit into the basket.
    public const int Places = 8;

    /// For how many seconds it lasts on the way; 0 if it is nothing to eat.
    public static int SecondsOf(int food) =>
        ItemTemplate.GetData(food) is { Type: ItemType.Food } row && int.TryParse(row.ExtParam1, out var seconds) ? Math.Max(0, seconds) : 0;
}

public sealed partial record LoginResponseData_Player
{
    public GetExploreData[] explore { get; set; } = [];
}

public static partial class SystemID
{
    public const string Outings = "7";
}

public static partial class SyncFlag
{
    public const ulong Explore = 16;
}

public static partial class Goal
{
    public const int MeetOuting = 18;
}

public static partial class ErrorCode
{
    public const int SheIsAway = 363501, SheStaysHome = 363502, NotThisTopic = 363503, WontFitBasket = 363504, NothingToShow = 363505;
}
