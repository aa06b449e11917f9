/*
 * Joins the clothes list to the drawer on screen. Searching, sorting and choosing tabs all go
 * through Turn, which marks what was seen as old, makes the change and scrolls to the top. The
 * item parts ask the same clothes object how a tab or piece should look.
 */
namespace Hemline;

public partial class EquipDrawer
{
    bool HasCondition => clothes.SearchParam != null;

    /// <summary>
    /// A search by name shows that name; any other shows the names of its conditions, of which
    /// ClothesList keeps at most two.
    /// </summary>
    string ConditionText => clothes.SearchParam?.Type == SearchType.Name
        ? clothes.SearchParam.Name
        : string.Join(", ", clothes.Conditions.Select(affix => affix.Name));

    /// <summary>
    /// A place without a condition gets an empty path: with one condition, number 1 yields "".
    /// </summary>
    string Condition(int number) => number < clothes.Conditions.Length ? clothes.Conditions[number].SearchIcon_Off : "";

    public void Search(SearchParam? param) => Turn(() =>
    {
        // On false the list has already dropped the search and shows everything again, so only the
        // notice is left to do.
        if (clothes.Search(param)) return;
        MessageBox.ShowRoll(Texts.UI_EquipList.NoSearchResultTips, "search");
        DressingEvents.NoSearchResultEvent.Fire();
    });

    public void CancelSearch()
    {
        Search(null);
        DressingEvents.CancelSearchEvent.Fire();
    }

    public void Sort() => Turn(clothes.Sort);
    public void ShowAll() => Turn(clothes.Reset);
    public void Select(ClothesTab tab) => Turn(() => clothes.Select(tab));
    public void LightUp(IEnumerable<EquipItem> advised) => Turn(() => clothes.LightUp(advised));

    /// Other clothes, from the top.
    void Turn(Action change)
    {
        // Has to come before the change, because it reads the old pieces and the old scroll
        // position.
        NoteSeen();
        change();
        EquipList.Position = 0;
    }

    /// What has passed before her eyes isn't new the next time.
    public void NoteSeen()
    {
        // Counts from the top of the list: if the last piece in sight has index 7, the first 8
        // become old, those scrolled past included.
        if (!clothes.IsForTrying && !TrainingHouseManager.Instance.IsTrainingHouseChangeEquip)
            EquipItemManager.Instance.MakeEquipsOld(clothes.Equips.Take(EquipList.InSight.Last + 1));
    }
}

public partial class EquipDrawer_PartList_Item
{
    bool IsChosen => window.clothes.IsChosen(tab);

    /// The chosen one stands out. Those below another are shorter.
    float Width => (tab.Level == 0 ? 128 : 116) + (IsChosen ? 16 : 0);
}

public partial class EquipDrawer_EquipList_Item
{
    bool IsWorn => window.clothes.IsWorn(equip);
    bool IsAdvised => !IsWorn && window.clothes.Advised.Contains(equip);
    bool IsNew => equip.IsNew && !window.clothes.IsForTrying && !TrainingHouseManager.Instance.IsTrainingHouseChangeEquip;
    bool IsOthers => window.clothes.DisableEquips.Contains(equip.TemplateID);
}
