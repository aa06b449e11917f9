namespace Hemline;

/// A set of pieces that belong together.
[Table("suit.txt")]
public sealed record SuitData(
    int ID, [Names("text")] string NameIndex, [Names("picture")] string Icon, [Names("picture")] string BorderImage, int Quality, [Names("collection_groups")] int CollectionGroupID,
    [Names("picture")] string CollectionImage, [Names("item")] int[] EquipTemplateIDs, TemplateIDCount[] AwardItems, ulong UnlockTime, int WaWaPaper)
{
    public int EquipCount => EquipTemplateIDs.Length;
    public bool IsReleasedAt(ulong now) => now >= UnlockTime;
}

public sealed partial class SuitTemplate
{
    ILookup<int, SuitData>? byPiece;

    /// The suits to which a piece belongs. It can be part of one and of the same one in other colours.
    public static IEnumerable<SuitData> With(int piece)
    {
        var table = TableManager.Instance.GetTable<SuitTemplate>();
        table.byPiece ??= table.Rows.SelectMany(suit => suit.EquipTemplateIDs, (suit, part) => (suit, part)).ToLookup(pair => pair.part, pair => pair.suit);
        return table.byPiece[piece];
    }

    /// The suit that is named for a piece. Its SuitID is what counts in contests, where a suit in other colours is the same one.
    public static SuitData? Of(int piece) => With(piece).FirstOrDefault();
}
