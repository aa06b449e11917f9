namespace Hemline;

/// Gift packs, and lists of what is in them.
public static class Gifts
{
    /// An item to show, with its number. Nobody owns it by that.
    public static ItemBase Create(TemplateIDNumber item)
    {
        var made = ItemManager.CreateItem(item.templateid) ?? throw new ArgumentException($"No table has item {item.templateid}");
        made.Num = item.num;
        return made;
    }

    /// Clothes show all about themselves, packs what is in them, and backgrounds how they look. Of anything else she reads what it is.
    public static void LookInto(int templateID)
    {
        switch (ItemManager.Instance.GetOrCreateItem(templateID))
        {
            case EquipItem equip:
                UI_EquipInfo.Open(equip);
                break;
            case BackgroundImageItem background:
                UI_ScreemImage.Open(ItemTemplate.Row(templateID).NameIndex, background.IconPath);
                break;
            case { Type: ItemType.Gift or ItemType.BagGift } pack:
                UI_GiftInfo.Open(ItemManager.GetGiftItemInfo(pack));
                break;
            case { Description: not "" } thing:
                UI_ItemInfo.Open(thing);
                break;
        }
    }

    /// One thing has its moment for itself; several are seen together.
    public static void Show(TemplateIDNumber[] items, TemplateIDNumber[]? fromCard = null)
    {
        TemplateIDNumber[] all = [.. Merge(Open(items))];
        if (all.Length > 1) UI_GiftItemShow.Open([.. Merge(WithLeft(all))], [.. Merge(fromCard ?? [])]);
        else UI_ItemGet.Open(items, fromCard);
    }

    /// Behind a piece that she had already stands what she got instead.
    public static IEnumerable<TemplateIDNumber> WithLeft(TemplateIDNumber[] items) => items.SelectMany(item => (TemplateIDNumber[])[item, .. item.left ?? []]);

    /// All that is in them, to be shown one after another. What no table knows can't be.
    public static IEnumerable<TemplateIDNumber> Unpack(TemplateIDNumber[] items)
    {
        foreach (var each in Merge(Open(items)))
            if (Items.RowOf(each.templateid) == null) Log.Warn($"No table has item {each.templateid}, so it can't be shown");
            else yield return each;
    }

    /// What the packs hold comes first, then everything else.
    public static IEnumerable<TemplateIDNumber> Open(TemplateIDNumber[] items) =>
        items.OrderByDescending(item => ItemTemplate.IsPack(item.templateid)).SelectMany(item => ItemTemplate.Open(item));

    /// One entry for each thing, but each piece of clothing by itself.
    public static IEnumerable<TemplateIDNumber> Merge(IEnumerable<TemplateIDNumber> items) => items
        .Select((item, place) => (Item: item, Place: place))
        .GroupBy(each => (each.Item.templateid, Piece: IsClothing(each.Item) ? each.Place : -1), each => each.Item)
        .Select(same => same.First() with { num = same.Sum(item => item.num) });

    static bool IsClothing(TemplateIDNumber item) => Items.RowOf(item.templateid)?.Type == ItemType.Equip;
}
