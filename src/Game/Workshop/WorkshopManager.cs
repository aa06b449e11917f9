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

    /// The tables at which it is made, or left over. Perhaps she comes from another pattern, which takes this piece. It waits for her on the way back.
    [Gives(FoundAt.Workshop)]
    public IEnumerable<DropWay> WaysTo(int item)
    {
        if (GetBlueprintOf(item) is { IsListed: true } pattern)
            yield return pattern.IsDoll
                ? new(DropWayType.DollWorkshop, "doll", Texts.UI_DropWay.DollWorkshopName, target => UI_DollWorkshop.Open(item, target)) { System = SystemID.Dolls }
                : new(DropWayType.WorkshopCompose, "needle", Texts.UI_DropWay.WorkshopComposeName, target =>
                {
                    UIManager.Close(nameof(UI_Compose));
                    UI_Compose.Open(item, target?.TargetCount ?? 1, target != null, target);
                })
                { System = SystemID.Sewing };
        if (GetDyeingBlueprintsByTarget(item).Any())
            yield return new(DropWayType.WorkshopDyeing, "dye", Texts.UI_DropWay.WorkshopDyeingName, target =>
            {
                UIManager.Close(nameof(UI_Dyeing));
                UI_Dyeing.Open(item, target?.TargetCount ?? 1, target != null, target);
            })
            { System = SystemID.Dyeing };
        else if (DyeingTemplate.All.Any(dye => dye.TargetEquipTemplateID == item)) yield return DropWay.Later(Texts.UI_DropWay.ComesFromDyeing);
        if (item != ItemID.Gold && EquipDecomposeTemplate.All.Any(piece => piece.FixedDrop.Any(left => left.TemplateID == item) || piece.RandomDrop.Any(left => left.TemplateID == item)))
            yield return new(DropWayType.WorkshopDecompose, "scissors", Texts.UI_DropWay.WorkshopDecomposeName, UI_Decompose.Open) { System = SystemID.Unpicking };
    }
}
