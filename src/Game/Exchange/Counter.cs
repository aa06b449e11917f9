namespace Hemline;

/// A group of wares: all, clothes for the same part of the body, or things of the same kind.
public sealed record CounterTab(string Name, string Icon, Func<Ware, bool> Holds);

/// A shop as the player looks through it: what she has before her, and what she holds in her hand.
public sealed class Counter
{
    readonly Ware[] all;
    Ware[] found = [];

    public Counter(ExChangeShopInfo shop)
    {
        Shop = shop;
        all = [.. ExChangeItemsTemplate.GetAllDatasInTime(shop.ShopID, (ulong)Clock.Now).Select(row => new Ware(row, shop))];
        Kinds = [.. all.Select(ware => ware.Row.ExChangeItemType).Distinct().Order()];
        Turn(Kinds.Contains(shop.ShopType) ? shop.ShopType : Kinds.FirstOrDefault(shop.ShopType));
    }

    public ExChangeShopInfo Shop { get; }
    public ExChangeItemType[] Kinds { get; }
    public ExChangeItemType Kind { get; private set; }
    public CounterTab[] Tabs { get; private set; } = [];
    public CounterTab Tab { get; private set; } = null!;
    public Ware[] Wares { get; private set; } = [];
    public Ware? Chosen { get; private set; }

    /// Stays in force behind every tab, until she has had enough of it.
    public SearchParam? SearchParam { get; private set; }

    public bool HasSomething(CounterTab tab) => found.Any(tab.Holds);

    /// She hasn't got it, and it wasn't there before.
    public bool HasNew(CounterTab tab) => Array.Exists(found, ware => ware.Row.IsNew && tab.Holds(ware) && ware.Owned == 0);

    public void Turn(ExChangeItemType kind)
    {
        Kind = kind;
        Tabs = [new(Texts.UI_ExChangeShop.All, kind == ExChangeItemType.Clothes ? "hanger" : "shop", _ => true), .. kind == ExChangeItemType.Clothes ? Clothes : Things];
        Find();
        Select(Tabs[0]);
    }

    static IEnumerable<CounterTab> Clothes =>
        from category in EquipItemTypeCategoryTemplate.Categories
        orderby category.SortId
        select new CounterTab(category.Name, category.Icon, ware => category.EquipTypes.Contains(ware.Equip!.EquipType));

    IEnumerable<CounterTab> Things =>
        from kind in ExChangePropTypeTemplate.All
        where Shop.PropType.Contains(kind.TypeID)
        select new CounterTab(Localization.GetText(kind.NameIndex), kind.IconPath, ware => ware.Item.Type == kind.TypeID);

    public void Select(CounterTab tab)
    {
        Tab = tab;
        Sort();
        Chosen = Wares.FirstOrDefault();
    }

    public void Search(SearchParam? param)
    {
        SearchParam = param;
        Find();
        Select(Tab);
    }

    public void Choose(Ware ware) => Chosen = ware;

    /// What somebody has sent her for. False if it isn't sold here.
    public bool Fetch(int item)
    {
        if (Array.Find(all, ware => ware.Row.TemplateID == item) is not { } wanted) return false;
        SearchParam = null;
        Turn(wanted.Row.ExChangeItemType);
        Select(Array.FindLast(Tabs, tab => tab.Holds(wanted))!);
        Chosen = wanted;
        return true;
    }

    void Find()
    {
        var kind = Array.FindAll(all, ware => ware.Row.ExChangeItemType == Kind);
        if (Kind != ExChangeItemType.Clothes || SearchParam == null)
        {
            found = kind;
            return;
        }
        var matching = EquipItemManager.SearchEquip(kind.Select(ware => ware.Equip!), SearchParam).ToHashSet();
        found = Array.FindAll(kind, ware => matching.Contains(ware.Equip!));
    }

    /// What she hasn't got comes first, and of that what is new.
    public void Sort() =>
        Wares = [.. found.Where(Tab.Holds).OrderBy(ware => ware.Owned > 0).ThenByDescending(ware => ware.Row.IsNew).ThenBy(ware => ware.Row.TemplateID)];
}
