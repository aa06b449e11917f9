namespace Hemline;

/// A tab of the drawer. Those of level 1 and 2 stand below the tab that they belong to.
/// Sign is whose picture it bears: if not all that belongs to it may be worn here, that of something that may.
public sealed record ClothesTab(EquipItemTypeCategory Category, EquipItemTypeCategory Sign, int Level, bool IsEmpty, bool HasNew, bool IsLocked);

/// The clothes beside a heroine: which tabs there are, what was searched for, and what is in the drawer.
public sealed class ClothesList(Func<IEnumerable<EquipItem>> source, Func<IEnumerable<EquipItem>, EquipItem[]> order)
{
    const int Levels = 3, MostConditions = 2;

    /// The chosen tab of each level, and the one whose children are shown below it.
    readonly EquipItemTypeCategory?[] chosen = new EquipItemTypeCategory?[Levels], unfolded = new EquipItemTypeCategory?[Levels];

    EquipItem[] found = [];
    bool isPuttingOn;

    public required CharacterBase Character { get; set; }
    public required CharacterModel Model { get; set; }

    /// The only tabs that there may be; their parents come along. Others are left out.
    public int[]? Categories { get; init; }
    public int[]? HideCategories { get; init; }

    /// What a contest judges by, if she dresses for one, and its attributes: their letters are lit.
    public ITopic? Topic { get; init; }
    public int[]? Letters => field ??= Topic?.Attributes.Select(wanted => wanted.Key).ToArray();

    /// What advice has named hangs in front, and is lit until she wears it.
    public HashSet<EquipItem> Advised { get; private set; } = [];

    /// Nothing stays of what is tried on. So nothing is marked as new, and tabs that there may not be stand there locked.
    public bool IsForTrying { get; init; }

    /// Pieces that the customer has brought herself.
    public HashSet<int> DisableEquips { get; init; } = [];

    public SearchParam? SearchParam { get; private set; }
    public EquipItemTypeCategory? Category { get; private set; }
    public ClothesTab[] Tabs { get; private set; } = [];
    public EquipItem[] Equips { get; private set; } = [];

    public string Title => Category?.Name ?? Texts.UI_EquipList.AllTypeEquips;

    /// Something sparkles whenever one of these numbers grows.
    public int TimesPutOn { get; private set; }
    public int SuitsPutOn { get; set; }

    /// By which words the player has searched.
    public AffixData[] Conditions =>
        SearchParam == null ? [] : [.. SearchParam.Ids.Take(MostConditions).Select(id => AffixTemplate.GetData(id)).OfType<AffixData>()];

    public bool IsChosen(ClothesTab tab) => chosen[tab.Level] == tab.Category;

    /// False if nothing matches. Then everything is there as before the search.
    public bool Search(SearchParam? param)
    {
        SearchParam = param;
        Load();
        var hasFound = param == null || found.Length > 0;
        if (!hasFound)
        {
            SearchParam = null;
            Load();
        }
        Reset();
        return hasFound;
    }

    void Load() => found = [.. EquipItemManager.SearchEquip(source(), SearchParam)];

    /// No tab is chosen, and none unfolded. What was searched for stays.
    public void Reset()
    {
        Array.Clear(chosen);
        Array.Clear(unfolded);
        Category = null;
        Fill();
        Sort();
    }

    public void Select(ClothesTab tab)
    {
        if (tab.IsLocked || tab.Level == Levels - 1 && IsChosen(tab)) return;
        if (tab.IsEmpty)
        {
            MessageBox.ShowRoll(Texts.UI_EquipList.NoEquipCategoryTips);
            return;
        }
        // A second touch on the same tab folds its children away, a third one brings them back.
        var isFolding = unfolded[tab.Level] != null && IsChosen(tab);
        Array.Clear(unfolded, tab.Level, Levels - tab.Level);
        Array.Clear(chosen, tab.Level, Levels - tab.Level);
        if (!isFolding && tab.Level < Levels - 1 && tab.Category.Children.Any()) unfolded[tab.Level] = tab.Category;
        chosen[tab.Level] = Category = tab.Category;
        Fill();
        Sort();
    }

    public void Sort() => Equips =
        [.. order(Category == null ? found : found.Where(equip => Category.EquipTypes.Contains(equip.EquipType))).OrderByDescending(Advised.Contains)];

    public void LightUp(IEnumerable<EquipItem> advised)
    {
        Advised = [.. advised];
        Search(null);
    }

    /// Puts up the tabs again, since some pieces may not be new any more.
    public void Fill()
    {
        HashSet<EquipType> types = [.. found.Select(equip => equip.EquipType)], newTypes = [.. found.Where(equip => equip.IsNew).Select(equip => equip.EquipType)];
        Tabs = [.. TabsOf(EquipItemTypeCategoryTemplate.Categories, level: 0)];

        IEnumerable<ClothesTab> TabsOf(IEnumerable<EquipItemTypeCategory> categories, int level)
        {
            foreach (var category in categories.OrderBy(category => category.SortId))
            {
                var (isAllowed, isEmpty) = (IsAllowed(category), !category.EquipTypes.Any(types.Contains));
                if (HideCategories?.Contains(category.Id) == true || !isAllowed && !IsForTrying) continue;
                if (isEmpty && SearchParam != null) continue;

                yield return new(category, SignOf(category), level, isEmpty, !IsForTrying && !Tower.IsTrainingHouseChangeEquip && category.EquipTypes.Any(newTypes.Contains), !isAllowed);
                if (unfolded[level] != category) continue;
                foreach (var child in TabsOf(category.Children, level + 1)) yield return child;
            }
        }

        EquipItemTypeCategory SignOf(EquipItemTypeCategory category) =>
            category.Children.All(IsAllowed) ? category : category.Children.Where(IsAllowed).MaxBy(child => child.EquipTypes.Any(types.Contains)) ?? category;
    }

    static TrainingHouseManager Tower => TrainingHouseManager.Instance;

    public bool IsWorn(EquipItem equip) => Tower.IsTrainingHouseChangeEquip ? Tower.IsWore(equip.TemplateID) : Model.IsEquipOn(equip);

    /// A finger is on it. When it lets go, her drawings may be there already.
    public void Expect(EquipItem equip)
    {
        if (!Tower.IsTrainingHouseChangeEquip) Model.Expect(equip);
    }

    /// What a touch on a piece does.
    public void PutOnOrOff(EquipItem equip)
    {
        if (Tower.IsTrainingHouseChangeEquip)
        {
            TrainingHouseManager.EquipOnEvent.Fire(equip.TemplateID);
            return;
        }
        AudioManager.Instance.PlaySound($"sound/effects/{ClothSounds.Of(equip.EquipType)}");
        var isWorn = Model.IsEquipOn(equip);
        isPuttingOn = !isWorn;
        UndoRedoManager.Instance.AddAction(new EquipOnAction(Character.Id, isWorn ? null : [equip], Model.GetSamePositionEquips(equip.Position)));
        (isWorn ? DressingEvents.Equip_Off_Event : DressingEvents.Equip_On_Event).Fire(new(this, Character.Id, equip));
    }

    /// She is seen in what was touched.
    public void Sparkle()
    {
        if (isPuttingOn) TimesPutOn++;
        isPuttingOn = false;
    }

    /// These and nothing else.
    public void PutOnOnly(EquipItem[] equips)
    {
        AudioManager.Instance.PlaySound("sound/effects/undo");
        UndoRedoManager.Instance.AddAction(new EquipOnAction(Character.Id, equips, Model.GetAllEquips()));
        DressingEvents.Equip_On_Many_Event.Fire(new(this, Character.Id, equips));
    }

    bool IsAllowed(EquipItemTypeCategory category) =>
        Categories is not { Length: > 0 } || Categories.Contains(category.Id) || category.Children.Any(IsAllowed);
}
