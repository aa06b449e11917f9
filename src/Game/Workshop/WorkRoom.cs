/*
 * Passes on to the Workbench what she pulls, chooses or searches, and moves the list of recipes to
 * match.
 */
namespace Hemline;

public partial class WorkRoom
{
    static readonly EquipAttribute[] none = [];

    Recipe Chosen => bench.Chosen!;
    EquipItem Equip => Chosen.TargetEquip;
    /// <summary>
    /// Asks the bench directly, because a search that finds nothing leaves no recipe chosen.
    /// </summary>
    EquipAttribute[] Virtues => bench.Chosen?.TargetEquip.GetMainAttributes() ?? none;
    /// <summary>
    /// Whenever there are recipes, the bench has chosen one, so Equip and CanCount can be read
    /// then.
    /// </summary>
    bool IsShown => bench.Recipes.Length > 0;
    bool CanCount => Chosen.Unlock && !IsDoll;
    bool IsDoll => bench.Chosen is BlueprintItem { IsDoll: true };

    public void Pull(Drawer drawer)
    {
        bench.Pull(drawer);
        ToTop();
    }

    public void Choose(Recipe recipe)
    {
        AudioManager.Instance.PlaySound($"sound/effects/{ClothSounds.Of(recipe.TargetEquip.EquipType)}");
        bench.Choose(recipe);
    }

    public void Look(SearchParam? search)
    {
        bench.Look(search);
        // The search has changed the rows, so the old position no longer fits them.
        ToTop();
    }

    void ToTop() => BlueprintList.Position = 0;

    /// She finds the row again on which she was.
    public void ShowChosen() => BlueprintList.ScrollTo(Array.IndexOf(bench.Recipes, bench.Chosen));
}

public partial class WorkRoom_CategoryList_Item
{
    bool IsOpen => drawer == window.bench.Drawer;
    bool IsAnyReady => window.bench.IsReady(drawer);
}
