namespace Hemline;

/// What can be made, in the order in which she would look for it.
public sealed class WorkshopManager : Manager<WorkshopManager>
{
    /// How long a piece is worked on before one may look.
    public const float WorkingTime = 1.7f;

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
            .OrderByDescending(pattern => pattern.Unlock).ThenBy(pattern => pattern.Owned > 0).ThenByDescending(pattern => pattern.CanMake).ThenBy(pattern => pattern.TargetEquip.TemplateID),
    ];

    static IEnumerable<DyeingData> Dyes => DyeingTemplate.GetDatas((ulong)Clock.Now)
        .Where(row => EquipItemTemplate.GetData(row.SourceEquipTemplateID) != null && EquipItemTemplate.GetData(row.TargetEquipTemplateID) != null);

    public IEnumerable<DyeingBlueprint> GetDyeingBlueprints(int source) => Dyes.Where(row => row.SourceEquipTemplateID == source).Select(row => new DyeingBlueprint(row));

    public IEnumerable<DyeingBlueprint> GetDyeingBlueprintsByTarget(int target) => Dyes.Where(row => row.TargetEquipTemplateID == target).Select(row => new DyeingBlueprint(row));

    /// From the piece as it was made, or else from one that she has.
    public DyeingBlueprint? GetDefaultBlueprintByTarget(int target)
    {
        DyeingBlueprint[] all = [.. GetDyeingBlueprintsByTarget(target)];
        return Array.Find(all, dye => dye.SourceEquip.Template.IsOriginalColor) ?? Array.Find(all, dye => dye.SourceEquip.Num > 0);
    }

    /// Says what is missing for so many, if anything is.
    public static bool Lacks(Recipe recipe, int num)
    {
        var missing = !recipe.Unlock ? Texts.UI_Compose.NotHaveBlueprint
            : !recipe.HasMaterials(num) ? Texts.UI_Compose.NotHaveEnoughCostItem
            : !recipe.HasMoney(num) ? Texts.Common.NoEnoughGold : null;
        if (missing == null) return false;
        MessageBox.ShowRoll(missing);
        AudioManager.Instance.PlaySound("sound/effects/not_possible");
        return true;
    }
}
