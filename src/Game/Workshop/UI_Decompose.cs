namespace Hemline;

public partial class UI_Decompose
{
    EquipItemTypeCategory[] categories = [];

    /// All that she has more than once, and what of it lies before her.
    Spare[] all = [], shown = [];
    TemplateIDRandomCount[] yield = [], things = [];
    SearchParam? search;
    EquipQualitySearchParam? quality;
    bool isUnpicking;

    public EquipItemTypeCategory? Category { get; private set; }

    int Total { get; set; }
    int Brass => Array.Find(yield, left => left.TemplateID == ItemID.Gold)?.MaxCount ?? 0;
    bool IsAllUseless => Total > 0 && Array.TrueForAll(all, spare => spare.Count == (spare.Equip.IsUseless ? spare.Most : 0));

    public int ChosenIn(EquipItemTypeCategory category) => Of(category).Count(spare => spare.Count > 0);

    IEnumerable<Spare> Of(EquipItemTypeCategory category) => all.Where(spare => category.EquipTypes.Contains(spare.Equip.EquipType) && quality?.Passes(spare.Equip.Quality) != false);

    protected override void RegisterEvents() => Listen(DressingEvents.Dress_Search_Event, Look);

    protected override void OnOpening() => Fill();

    /// There is a drawer for whatever she has too much of.
    void Fill()
    {
        all = [.. EquipItemManager.Instance.GetItems().Where(equip => equip.Template.CanDecompose && equip.CanConsumeNum > 0).Select(equip => new Spare(equip))];
        categories =
        [
            .. EquipItemTypeCategoryTemplate.Categories.Where(category => all.Any(spare => category.EquipTypes.Contains(spare.Equip.EquipType))).OrderBy(category => category.SortId),
        ];
        if (!categories.Contains(Category)) Category = categories.FirstOrDefault();
        Weigh();
        Lay();
    }

    void Weigh()
    {
        Total = all.Sum(spare => spare.Count);
        yield = Spare.Yield(all);
        things = Array.FindAll(yield, left => left.TemplateID != ItemID.Gold);
    }

    public void Select(EquipItemTypeCategory category)
    {
        Category = category;
        Lay();
    }

    void Lay()
    {
        Spare[] found = Category == null ? [] : [.. Of(Category)];
        var fitting = EquipItemManager.SearchEquip(found.Select(spare => spare.Equip), search).ToHashSet();
        shown =
        [
            .. found.Where(spare => fitting.Contains(spare.Equip)).OrderByDescending(spare => spare.Count > 0).ThenByDescending(spare => spare.Equip.IsUseless)
                .ThenBy(spare => spare.Equip.Quality).ThenBy(spare => spare.Equip.TemplateID),
        ];
        controls.EquipList.Position = 0;
    }

    void Look(SearchParam? param)
    {
        search = param;
        Lay();
    }

    bool Rank(EquipQualitySearchParam? param)
    {
        quality = param;
        Lay();
        return true;
    }

    public void Take(Spare spare, int copies)
    {
        spare.Count += copies;
        Weigh();
    }

    void ChooseUseless()
    {
        var isOn = !IsAllUseless;
        foreach (var spare in all) spare.Count = isOn && spare.Equip.IsUseless ? spare.Most : 0;
        Weigh();
        if (isOn && Total == 0) MessageBox.ShowRoll(Texts.UI_Decompose.NothingUseless);
    }

    void Ask() => UI_DecomposeConfirm.Open(Array.FindAll(all, spare => spare.Count > 0), Unpick);

    async void Unpick()
    {
        Spare[] chosen = Array.FindAll(all, spare => spare.Count > 0);
        isUnpicking = true;
        TemplateIDNumber[] left;
        try
        {
            left = (await Call(Server.Work.decompose([.. chosen.Select(spare => $"{new GuidCount(spare.Equip.Guid, spare.Count)}")]))).new_items;
        }
        catch (Refused)
        {
            isUnpicking = false;
            return;
        }
        AudioManager.Instance.PlaySound("sound/effects/unpick");
        Fill();
        await Seconds(Workbench.WorkingTime);
        isUnpicking = false;
        UI_DecomposeResult.Open(left, chosen[0].Equip.EquipType);
        if (checkTarget?.TellIfReached() == true) checkTarget = null;
    }
}

public partial class UI_Decompose_CategoryList_Item
{
    int Chosen => window.ChosenIn(category);
}
