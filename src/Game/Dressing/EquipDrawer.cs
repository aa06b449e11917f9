namespace Hemline;

public partial class EquipDrawer
{
    bool HasCondition => clothes.SearchParam != null;

    /// Only what has a picture shows one; a tag is written.
    string ConditionText => clothes.SearchParam?.Type == SearchType.Name
        ? clothes.SearchParam.Name
        : string.Join(", ", clothes.Conditions.Select(affix => affix.Name));

    string Condition(int number) => number < clothes.Conditions.Length ? clothes.Conditions[number].SearchIcon_Off : "";

    public void Search(SearchParam? param)
    {
        if (!clothes.Search(param))
        {
            MessageBox.ShowRoll(Texts.UI_EquipList.NoSearchResultTips, "search");
            DressingEvents.NoSearchResultEvent.Fire();
        }
        ToTop();
    }

    public void CancelSearch()
    {
        Search(null);
        DressingEvents.CancelSearchEvent.Fire();
    }

    public void Sort()
    {
        clothes.Sort();
        ToTop();
    }

    public void ShowAll()
    {
        clothes.Reset();
        ToTop();
    }

    public void Select(ClothesTab tab)
    {
        clothes.Select(tab);
        ToTop();
    }

    void ToTop() => EquipList.Position = 0;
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
    bool IsNew => equip.IsNew && !window.clothes.IsForTrying && !TrainingHouseManager.Instance.IsTrainingHouseChangeEquip;
    bool IsOthers => window.clothes.DisableEquips.Contains(equip.TemplateID);
}
