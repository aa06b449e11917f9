namespace Hemline;

/// A tab of the wardrobe, and the kinds of clothing behind it. A parent below 1 makes it one of the great ones.
[Table("avatar_categories.txt")]
public sealed record EquipItemTypeCategory(
    [Column("ID")] int Id, [Column("ParentID"), Names("avatar_categories")] int ParentId, [Names("text")] string NameIndex, [Names("icon")] string Icon,
    [Column("IconDark"), Names("icon")] string Icon_Dark, [Column("EquipType")] EquipType[] EquipTypes, [Column("SortID"), Names] int SortId, int Depth)
{
    public EquipItemTypeCategory? Parent => EquipItemTypeCategoryTemplate.GetData(ParentId);
    public IEnumerable<EquipItemTypeCategory> Children => EquipItemTypeCategoryTemplate.All.Where(category => category.ParentId == Id);
    public EquipPosition EquipPosition => EquipTypes.Aggregate(EquipPosition.None, (all, type) => all | EquipItemTemplate.PositionOf(type));
}

public sealed partial class EquipItemTypeCategoryTemplate
{
    /// The great ones. A tab whose parent is missing counts as one, so that its clothes can be found.
    public static EquipItemTypeCategory[] Categories => [.. All.Where(category => category.ParentId < 1 || category.Parent == null)];

    public static EquipItemTypeCategory? GetParentCategory(EquipType type) =>
        All.FirstOrDefault(category => category.ParentId == 0 && category.EquipTypes.Contains(type));
}

/// A picture for each kind of clothing.
[Table("equiptoicon.txt")]
public sealed record EquipToIconTemplateData(EquipType EquipType, [Names("icon")] string Icon, [Names("icon")] string IconSelect);

public sealed partial class EquipToIconTemplate
{
    public static string GetIconPath(EquipType type, bool isSelect) => (isSelect ? GetData(type)?.IconSelect : GetData(type)?.Icon) ?? "";
}
