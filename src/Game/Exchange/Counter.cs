namespace Hemline;

/// A group of wares: all, clothes for the same part of the body, or things of the same kind.
public sealed record CounterTab(string Name, string Icon, Func<Ware, bool> Holds)
{
    public bool IsEmpty { get; internal set; }

    /// There is something that she hasn't got, and that wasn't there before.
    public bool HasNew { get; internal set; }
}

/// A shop as the player looks through it: what she has before her, and what she holds in her hand.
public sealed class Counter
{
    Ware[] all = [];
    Ware[] found = [];

    public Counter(ExChangeShopInfo shop)
    {
        Shop = shop;
        Fill();
        Turn(Kinds.Contains(shop.ShopType) ? shop.ShopType : Kinds.FirstOrDefault(shop.ShopType));
    }

    public ExChangeShopInfo Shop { get; }
    public ExChangeItemType[] Kinds { get; private set; } = [];
    public ExChangeItemType Kind { get; private set; }

    /// Patterns lie in the same drawers as what they make.
    public bool IsWorn => Kind != ExChangeItemType.Props;
    public CounterTab[] Tabs { get; private set; } = [];
    public CounterTab Tab { get; private set; } = null!;
    public Ware[] Wares { get; private set; } = [];
    public Ware? Chosen { get; private set; }

    /// Stays in force behind every tab, until she has had enough of it.
    public SearchParam? SearchParam { get; private set; }

    /// What that shop has for her now.
    public static IEnumerable<ExChangeItemTemplateInfo> Of(int shop) =>
        ExChangeItemsTemplate.GetAllDatasInTime(shop, (ulong)Clock.Now).Where(ware => SystemUnlockManager.Instance.CanUse(ware.TemplateID));

    void Fill()
    {
        all = [.. Of(Shop.ShopID).Where(IsKnown).Select(row => new Ware(row, Shop))];
        Kinds = [.. all.Select(ware => ware.Row.ExChangeItemType).Distinct().Order()];
    }

    /// After midnight other things are there. She stays where she was, and keeps what she has in her hand if it still belongs to the shop.
    public void Restock()
    {
        var held = Chosen?.Row.TemplateID;
        Fill();
        Find();
        Select(Tab);
        Chosen = Array.Find(Wares, ware => ware.Row.TemplateID == held) ?? Chosen;
    }

    /// A slip in the table leaves out one ware, not the shop.
    static bool IsKnown(ExChangeItemTemplateInfo row)
    {
        var isKnown = (row.ExChangeItemType == ExChangeItemType.Clothes ? EquipItemTemplate.GetData(row.TemplateID) : Items.RowOf(row.TemplateID)) != null;
        if (!isKnown) Log.Warn($"Shop {row.ShopID} sells {row.TemplateID}, which isn't there");
        return isKnown;
    }

    public void Turn(ExChangeItemType kind)
    {
        Kind = kind;
        Tabs = [new(Texts.UI_ExChangeShop.All, IsWorn ? "hanger" : "shop", _ => true), .. IsWorn ? Clothes : Things];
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
        found = Array.FindAll(all, ware => ware.Row.ExChangeItemType == Kind);
        if (IsWorn && SearchParam != null)
        {
            var matching = EquipItemManager.SearchEquip(found.Select(ware => ware.Equip!), SearchParam).ToHashSet();
            found = Array.FindAll(found, ware => matching.Contains(ware.Equip!));
        }
        Mark();
    }

    /// After she has bought something.
    public void Mark()
    {
        Ware[] news = Array.FindAll(found, ware => ware.Row.IsNew && ware.Owned == 0);
        foreach (var tab in Tabs) (tab.IsEmpty, tab.HasNew) = (!found.Any(tab.Holds), news.Any(tab.Holds));
    }

    /// What she hasn't got comes first, and of that what is new.
    public void Sort() =>
        Wares = [.. found.Where(Tab.Holds).OrderBy(ware => ware.Owned > 0).ThenByDescending(ware => ware.Row.IsNew).ThenBy(ware => ware.Row.TemplateID)];
}
