/*
 * Lets her choose how many spare copies to give up, and has the server unpick them. Fill builds
 * the spares and their categories from what she has, Lay filters and sorts the rows to show, and
 * Weigh adds up what would be left. A changed count therefore needs Weigh, a changed search or
 * category needs Lay, and changed belongings need Fill, which ends with both. Ask leads through
 * the confirmation to Unpick, which clears the choice and opens the result.
 */
namespace Hemline;

public partial class UI_Decompose
{
    EquipItemTypeCategory[] categories = [];

    /// All that she has more than once, and what of it lies before her.
    Spare[] all = [], shown = [];
    /// <summary>
    /// Both are set by Weigh: yield holds everything, things the same without the brass.
    /// </summary>
    TemplateIDRandomCount[] yield = [], things = [];
    SearchParam? search;
    EquipQualitySearchParam? quality;
    /// <summary>
    /// The number of spare copies at the last Fill, by which Recount sees whether anything has
    /// changed.
    /// </summary>
    int hanging;

    /// What came from the Trunk is shown, and what didn't.
    bool fromTrunk = true, fromElsewhere = true;
    /// <summary>
    /// Holds Recount back from the sending until the result is due, while Unpick does its own
    /// filling.
    /// </summary>
    bool isUnpicking;

    public EquipItemTypeCategory? Category { get; private set; }

    int Total { get; set; }
    int Brass => Array.Find(yield, left => left.TemplateID == ItemID.Gold)?.MaxCount ?? 0;
    bool IsSearching => search != null || quality != null || !fromTrunk || !fromElsewhere;
    Spare[] Useless => Array.FindAll(all, spare => spare.Equip.IsUseless);
    /// <summary>
    /// An empty list would pass TrueForAll, so having nothing useless is ruled out first.
    /// </summary>
    bool IsAllUseless => Useless is { Length: > 0 } useless && Array.TrueForAll(useless, spare => spare.Count == spare.Most);

    public int ChosenIn(EquipItemTypeCategory category) => Of(category).Sum(spare => spare.Count);

    /// <summary>
    /// Without a quality search the comparison is null != false, so everything passes.
    /// </summary>
    IEnumerable<Spare> Of(EquipItemTypeCategory category) => all.Where(spare => category.EquipTypes.Contains(spare.Equip.EquipType) && quality?.Passes(spare.Equip.Quality) != false);

    protected override void RegisterEvents()
    {
        Listen(DressingEvents.Dress_Search_Event, Look);
        Listen(PlayerManager.Update_TopBor_Info, Recount);
    }

    protected override void OnOpening()
    {
        // Must come first, because the search for a wanted piece goes through the lists that it
        // builds.
        Fill();
        if (Array.Find(all, IsWanted) is { } wanted) Select(categories.First(category => category.EquipTypes.Contains(wanted.Equip.EquipType)));
    }

    /// It may leave the thing for which she has been sent.
    bool IsWanted(Spare spare) =>
        checkTarget != null && spare.Equip.DecomposeData is { } yield
        && ((yield.FixedDrop ?? []).Any(left => left.TemplateID == checkTarget.TemplateID) || (yield.RandomDrop ?? []).Any(left => left.TemplateID == checkTarget.TemplateID));

    /// There is a drawer for whatever she has too much of. What she has chosen stays chosen, as far as it is still there.
    void Fill()
    {
        hanging = OnHangers();
        // The spares are built anew below, so the counts are carried over by Guid. The setter of
        // Count clamps them: 3 chosen with only 2 still to spare become 2.
        var chosen = all.ToDictionary(spare => spare.Equip.Guid, spare => spare.Count);
        all =
        [
            .. EquipItemManager.Instance.GetItems().Where(equip => equip.Template.CanDecompose && equip.CanConsumeNum > 0)
                .Select(equip => new Spare(equip) { Count = chosen.GetValueOrDefault(equip.Guid) }),
        ];
        categories =
        [
            .. EquipItemTypeCategoryTemplate.Categories.Where(category => all.Any(spare => category.EquipTypes.Contains(spare.Equip.EquipType))).OrderBy(category => category.SortId),
        ];
        // The open category stays if it still has something in it. With no categories left it
        // becomes null, and Lay then shows nothing.
        if (!categories.Contains(Category)) Category = categories.FirstOrDefault();
        Weigh();
        Lay();
    }

    /// Copies may come and go while she looks.
    void Recount()
    {
        if (!isUnpicking && OnHangers() != hanging) Fill();
    }

    static int OnHangers() => EquipItemManager.Instance.GetItems().Where(equip => equip.Template.CanDecompose).Sum(equip => equip.CanConsumeNum);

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

    /// <summary>
    /// Rows are sorted here and not when a count changes, so a card keeps its place while she
    /// counts. Chosen ones come first, then those that may leave what she was sent for, then the
    /// useless, and among equals the lowest quality.
    /// </summary>
    void Lay()
    {
        Spare[] found = Category == null ? [] : [.. Of(Category)];
        var fitting = EquipItemManager.SearchEquip(found.Select(spare => spare.Equip), search).ToHashSet();
        shown =
        [
            .. found.Where(spare => fitting.Contains(spare.Equip) && (spare.Equip.Template.GachaOnly ? fromTrunk : fromElsewhere)).OrderByDescending(spare => spare.Count > 0).ThenByDescending(IsWanted).ThenByDescending(spare => spare.Equip.IsUseless)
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

    /// <summary>
    /// Copies may be negative. Count stays between 0 and Most: with 3 of 4 chosen, adding 2 gives
    /// 4.
    /// </summary>
    public void Take(Spare spare, int copies)
    {
        spare.Count += copies;
        Weigh();
    }

    /// What else she has chosen, by hand, stays as it is.
    void ChooseUseless()
    {
        if (Useless.Length == 0)
        {
            MessageBox.ShowRoll(Texts.UI_Decompose.NothingUseless);
            return;
        }
        // Read before the loop, since the answer changes as the counts do. If all the useless ones
        // are fully chosen, this lets go of them, otherwise it takes them all.
        var isOn = !IsAllUseless;
        foreach (var spare in Useless) spare.Count = isOn ? spare.Most : 0;
        Weigh();
    }

    void Ask() => UI_DecomposeConfirm.Open(Array.FindAll(all, spare => spare.Count > 0), Unpick);

    async void Unpick()
    {
        // Kept apart from all, which is emptied before the result needs the first piece's type.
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
            // A refusal leaves the counts in all, so her choice survives as far as the copies are
            // still there.
            Fill();
            return;
        }
        AudioManager.Instance.PlaySound("sound/effects/unpick");
        // With no old spares, Fill finds no counts to carry over, and nothing stays chosen.
        all = [];
        Fill();
        await Seconds(Workbench.WorkingTime);
        isUnpicking = false;
        UI_DecomposeResult.Open(left, chosen[0].Equip.EquipType);
        // Once the target is reached, no piece is put forward for it any longer.
        if (checkTarget?.TellIfReached() == true) checkTarget = null;
    }
}

public partial class UI_Decompose_CategoryList_Item
{
    int Chosen => window.ChosenIn(category);
}
