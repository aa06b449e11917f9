namespace Hemline;

public enum CollectionStatus { GotAward = -1, InProgress = 0, Complete = 1 }

/// A chapter of the book of suits. Those in other colours have pages of their own.
[Table("collection_groups.txt")]
public sealed record CollectionGroupTemplateData(int ID, [Names("text")] string NameIndex, bool IsDyeing);

/// How far a player is with a suit, and whether she has fetched its reward.
public sealed record CollectionInfo(int suitid, CollectionStatus status);

public sealed record GetCollectionAwardResponseData(TemplateIDNumber[] items, CollectionInfo collection_info, int flag) : Reply;

public sealed record GetWawaCollectionAwardResponseData(TemplateIDNumber[] items) : Reply;

public partial interface IMission
{
    [Reads] CollectionInfo[] get_collection();
    GetCollectionAwardResponseData get_collection_award(int suitid);
}

public partial interface IWork
{
    /// The pattern of a doll, which some suits bring as well.
    GetWawaCollectionAwardResponseData getwawapaper(int suitid);
}

public sealed partial record LoginResponseData_Player
{
    public CollectionInfo[] collection { get; set; } = [];
}

public static partial class SystemID
{
    public const string Collection = "22";
}

public static partial class SyncFlag
{
    public const ulong Collection = 256;
}
