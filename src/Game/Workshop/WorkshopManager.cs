namespace Hemline;

/// What can be made, in the order in which she would look for it.
public sealed class WorkshopManager : Manager<WorkshopManager>
{
    /// A slip in a table leaves out one pattern, not the workshop.
    readonly BlueprintItem[] patterns =
    [
        .. from item in ItemTemplate.GetDatas(ItemType.Blueprint)
           let pattern = BlueprintTemplate.GetData(item.TemplateID)
           where pattern != null && EquipItemTemplate.GetData(pattern.EquipTemplateID) != null
           select new BlueprintItem(item, pattern),
    ];

    public BlueprintItem? Find(int blueprint) => Array.Find(patterns, pattern => pattern.TemplateID == blueprint);

    /// The pattern for a piece, or null.
    public BlueprintItem? GetBlueprintOf(int equip) => Array.Find(patterns, pattern => pattern.TargetEquip.TemplateID == equip);

    public BlueprintItem[] GetBlueprints(EquipType[] types) => InOrder(pattern => !pattern.IsDoll && types.Contains(pattern.TargetEquip.EquipType));

    public BlueprintItem[] GetBlueprints_Wawa(int role) => InOrder(pattern => pattern.IsDoll && pattern.TargetEquip.RoleSpecific == role);

    BlueprintItem[] InOrder(Func<BlueprintItem, bool> fits) =>
    [
        .. patterns.Where(pattern => pattern.IsListed && fits(pattern))
            .OrderByDescending(pattern => pattern.Unlock).ThenByDescending(pattern => pattern.IsReady).ThenBy(pattern => pattern.Owned > 0).ThenBy(pattern => pattern.TargetEquip.TemplateID),
    ];

    static IEnumerable<DyeingData> Dyes => DyeingTemplate.GetDatas((ulong)Clock.Now)
        .Where(row => EquipItemTemplate.GetData(row.SourceEquipTemplateID) != null && EquipItemTemplate.GetData(row.TargetEquipTemplateID) != null);

    /// All colours for pieces of those types. First come those that can be had now, then those of which she has one to spare, and the plainest before the finest.
    public DyeingBlueprint[] GetDyeingBlueprints(EquipType[] types) =>
    [
        .. Dyes.Select(row => new DyeingBlueprint(row)).Where(dye => types.Contains(dye.SourceEquip.EquipType))
            .OrderByDescending(dye => dye.IsReady).ThenByDescending(dye => dye.SourceEquip.Num > 1).ThenBy(dye => dye.Owned > 0)
            .ThenBy(dye => dye.TargetEquip.Quality).ThenBy(dye => dye.TargetEquip.TemplateID),
    ];

    public IEnumerable<DyeingBlueprint> GetDyeingBlueprintsByTarget(int target) => Dyes.Where(row => row.TargetEquipTemplateID == target).Select(row => new DyeingBlueprint(row));
}
