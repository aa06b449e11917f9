/*
 * Shows the clothes of a category, owned or not, with counts of how much the player has. What she
 * chose lives in WardrobeState, outside the window, so that it outlasts a trip to where a missing
 * piece is to be had. Select and the filters change that state and then call Load, which builds
 * the grid from it. The piece she asked about is remembered in cache, which on return both keeps
 * the state and tells where to scroll.
 */
namespace Hemline;

/// How the player last looked through her wardrobe. A way to a shop and back doesn't change it.
public sealed class WardrobeState : Manager<WardrobeState>
{
    /// <summary>
    /// Null until a category is selected; the window then starts with the first.
    /// </summary>
    public EquipItemTypeCategory? Category { get; set; }
    public bool IsGet { get; set; } = true;
    public bool IsNoGet { get; set; } = true;
    public EquipQualitySearchParam? QualitySearch_Param { get; set; }
    public SearchParam? Search_Param { get; set; }
}

public partial class UI_Wardrobe
{
    readonly EquipItemTypeCategory[] categories = [.. EquipItemTypeCategoryTemplate.Categories.OrderBy(category => category.SortId)];
    /// <summary>
    /// Holds pieces she lacks, too, with a Num of 0.
    /// </summary>
    readonly EquipItem[] all = EquipItemManager.Instance.GetOrCreateAllEquipItems();

    /// What stands in the grid, and what of it she has.
    EquipItem[] shown = [], owned = [];
    (int Owned, int All) inCategory, inAll;

    static WardrobeState State => WardrobeState.Instance;
    /// <summary>
    /// Something is listed, but she owns none of it.
    /// </summary>
    bool HasNone => owned.Length == 0 && shown.Length > 0;

    /// She looks for what she doesn't have, and there is no such thing.
    bool IsComplete => !State.IsGet && State.IsNoGet && inCategory.Owned == inCategory.All;
    /// <summary>
    /// Must not be read before OnOpening has called Select.
    /// </summary>
    public EquipItemTypeCategory Category => State.Category!;

    /// <summary>
    /// An empty category gives 0 instead of a division by zero.
    /// </summary>
    static float Part((int Owned, int All) count) => count.All == 0 ? 0 : (float)count.Owned / count.All;
    /// <summary>
    /// 1 of 3 gives 33.33%, 1 of 2 gives 50%, with a point in every language.
    /// </summary>
    static string Percent((int Owned, int All) count) => string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{100 * Part(count):0.##}%");

    protected override void RegisterEvents() => Listen(DressingEvents.Dress_Search_Event, param => Filter(() => State.Search_Param = param));

    protected override void OnOpening()
    {
        UI_Scene.Change_Scene_Background_Event.Fire(controls.BackgroundImagePath);
        // No piece was asked about, so this is a fresh visit and the old choices are dropped.
        if (cache == null) (State.Category, State.IsGet, State.IsNoGet, State.QualitySearch_Param, State.Search_Param) = (null, true, true, null, null);
        inAll = Count(all);
        Select(State.Category ?? categories[0]);
    }

    public void Select(EquipItemTypeCategory category)
    {
        State.Category = category;
        // Counted before search and filters, so the numbers speak of the whole category.
        inCategory = Count(OfCategory);
        Load();
    }

    void Filter(Action change)
    {
        change();
        Load();
    }

    bool FilterByQuality(EquipQualitySearchParam param)
    {
        Filter(() => State.QualitySearch_Param = param);
        // True lets the quality window close.
        return true;
    }

    IEnumerable<EquipItem> OfCategory => all.Where(equip => Category.EquipTypes.Contains(equip.EquipType));

    /// <summary>
    /// Pieces are counted once each, however many copies she has.
    /// </summary>
    static (int, int) Count(IEnumerable<EquipItem> equips) => (equips.Count(equip => equip.Num > 0), equips.Count());

    void Load()
    {
        // Without a quality choice the test gives null, which isn't false, so the piece stays.
        var found = EquipItemManager.SearchEquip(OfCategory, State.Search_Param)
            .Where(equip => State.QualitySearch_Param?.Passes(equip.Quality) != false)
            .Where(equip => equip.Num > 0 ? State.IsGet : State.IsNoGet);
        shown = [.. found.OrderByDescending(equip => equip.Num > 0).ThenBy(equip => equip.Quality).ThenBy(equip => equip.TemplateID)];
        // Kept apart for Show, so that leafing in UI_EquipInfo skips what she lacks.
        owned = Array.FindAll(shown, equip => equip.Num > 0);
        ScrollToLastAsked();
    }

    /// Back from where something is to be had, she finds the place where she was reading.
    async void ScrollToLastAsked()
    {
        controls.Grid.Position = 0;
        var asked = Array.FindIndex(shown, equip => equip.TemplateID == cache);
        // Nothing was asked about, or the filters hide it: the grid stays at the top.
        if (asked < 0) return;
        // Used up now, so that later loads start at the top and the next opening is a fresh visit.
        cache = null;
        await Seconds(0);
        controls.Grid.ScrollTo(asked);
    }

    public void Show(EquipItem equip)
    {
        if (equip.Num > 0)
        {
            UI_EquipInfo.Open(equip, owned);
            return;
        }
        // Set before leaving, for ScrollToLastAsked to find on return.
        cache = equip.TemplateID;
        UI_DropWay.Open(equip.TemplateID);
    }
}

public partial class UI_Wardrobe_Grid_Item
{
    /// <summary>
    /// A single copy needs no number.
    /// </summary>
    string Count => equip.Num switch { 0 => Texts.UI_Wardrobe.NoGetItem, 1 => "", _ => Texts.UI_Dyeing.EquipCountFormat(equip.Num) };
}
