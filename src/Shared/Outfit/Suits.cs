namespace Hemline;

/// A set of pieces that belong together.
[Table("suit.txt")]
public sealed record SuitData(
    int ID, [Names("text")] string NameIndex, [Names("picture")] string Icon, string BorderImage, int Quality, int CollectionGroupID,
    [Names("picture")] string CollectionImage, [Names("item")] int[] EquipTemplateIDs, TemplateIDCount[] AwardItems, ulong UnlockTime, int WaWaPaper)
{
    public int EquipCount => EquipTemplateIDs.Length;
    public bool IsReleasedAt(ulong now) => now >= UnlockTime;
}
