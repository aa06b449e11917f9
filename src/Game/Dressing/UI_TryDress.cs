/*
 * Lets a heroine try on clothes that needn't be owned. The window holds a ClothesList, which gets
 * its pieces from Source and its order from EquipOrder, and turns the events of the search, sort
 * and heroine windows into changes to it. The order lives in ChangeEquipManager, except for the
 * direction by price, which is kept in coins.
 */
namespace Hemline;

public partial class UI_TryDress
{
    public static readonly Event SendMessageShowMaskEvent = new("UI_TryDress.SendMessageShowMaskEvent");
    public static readonly Event CloseMaskEvent = new("UI_TryDress.CloseMaskEvent");

    /// Another heroine shall wear it. The clothes go along.
    public static readonly Event<int> ChangeCharacterEvent = new("UI_TryDress.ChangeCharacterEvent");

    ClothesList clothes = null!;
    EquipItem[] defaults = [];
    MyShopCoinSortType coins = MyShopCoinSortType.Descending;
    bool isMasked;

    static ChangeEquipManager Settings => ChangeEquipManager.Instance;
    static SortParam Order => new(Settings.TryDressSortType, Settings.TryDressSortOrder);

    protected override void RegisterEvents()
    {
        Listen(DressingEvents.Dress_Search_Event, param => controls.Drawer.Search(param));
        Listen(DressingEvents.SortDress_Event, SortBy);
        Listen(DressingEvents.MyShopEquipSortEvent, SortByPrice);
        // What is put on here feeds the list that Source returns under the History order.
        Listen(DressingEvents.Equip_On_Event, change => TryDressManager.Instance.PutEquipToHistoryList(change.Equip));
        Listen(DressingEvents.Equip_Changed_Event, () => clothes.Sparkle());
        Listen(ChangeCharacterEvent, ChangeHeroine);
        Listen(SendMessageShowMaskEvent, () => isMasked = true);
        Listen(CloseMaskEvent, () => isMasked = false);
    }

    protected override void OnOpening()
    {
        // The history covers one visit, so it starts empty.
        TryDressManager.Instance.ClearHistoryEquips();
        // A sort type given by the caller opens the list by price, whatever was chosen last time.
        if (sortType != null) Settings.TryDressSortType = EquipListSortType.Coin;
        var heroine = Player.Me.CurrentShowCharacter;
        defaults = heroine.DefaultEquips;
        // Source and the sorting are passed as functions that read Settings and coins when they
        // run, so a later choice counts without a new list. Source also reads clothes.Character,
        // so it mustn't run before this assignment is done.
        clothes = new(Source, equips => EquipOrder.SortForTrying(equips, Order, coins))
        {
            Character = heroine,
            Model = Own(new CharacterModel(heroine, [], canBeDressed: true)),
            Categories = categories,
            HideCategories = hide_categories,
            IsForTrying = true,
            DisableEquips = [.. disableEquips ?? []],
        };
        clothes.Search(null);
        DressingEvents.Play_ChangeEquip_UIAnimation_Event.Fire();
    }

    /// <summary>
    /// The steps to undo belong to this visit and mustn't reach into the next.
    /// </summary>
    protected override void OnClose() => UndoRedoManager.Instance.Clear();

    /// <summary>
    /// A RoleSpecific of 0 fits everyone; other pieces show up for their own heroine alone.
    /// </summary>
    IEnumerable<EquipItem> Source() =>
        (Settings.TryDressSortType == EquipListSortType.History ? TryDressManager.Instance.GetAllHistoryEquips() : sourceEquips)
            .Where(equip => equip.RoleSpecific == 0 || equip.RoleSpecific == clothes.Character.Id);

    /// She who wore it so far stays until the other one is dressed.
    async void ChangeHeroine(int role)
    {
        var heroine = CharacterManager.CreateCharacter(role);
        // Default clothes stay behind, and so do pieces made for someone else. For role 3, pieces
        // with RoleSpecific 0 or 3 go along, but one with 2 doesn't.
        var worn = clothes.Model.GetAllEquips().Where(equip => !equip.IsDefaultEquip && (equip.RoleSpecific == 0 || equip.RoleSpecific == role));
        var model = Own(new CharacterModel(heroine, worn, canBeDressed: true));
        using (Block()) await Call(model.Shown);
        // Character changes together with Model, because Source filters by it.
        clothes.Model.End();
        (clothes.Character, clothes.Model) = (heroine, model);
    }

    void SortBy(SortParam sort)
    {
        Settings.ChooseForTrying(sort);
        controls.Drawer.Sort();
    }

    void SortByPrice(MyShopCoinSortType wanted)
    {
        // Without a direction by price the list goes back to the newest first key, not to the key
        // used before.
        Settings.TryDressSortType = wanted == MyShopCoinSortType.None ? EquipListSortType.NewGet : EquipListSortType.Coin;
        // Must be set before Sort, whose order function reads it.
        coins = wanted;
        controls.Drawer.Sort();
    }
}
