namespace Hemline;

/// Everything that the player owns and that is counted. Clothes hang with EquipItemManager, which answers here, too.
public sealed class ItemManager : Manager<ItemManager>
{
    readonly Dictionary<long, ItemBase> byGuid = [];
    readonly OrderedDictionary<int, List<ItemBase>> byTemplate = [];
    readonly Dictionary<ItemType, List<ItemBase>> byType = [];

    /// An item of the class that its type has. It isn't owned by that. Null if no table knows it.
    public static ItemBase? CreateItem(int templateID) => ItemTemplate.GetData(templateID) switch
    {
        null => EquipItemTemplate.GetData(templateID) == null ? null : EquipItemManager.CreateEquipItem(templateID),
        { Type: ItemType.BackgroundImage } row => new BackgroundImageItem(row),
        var row => new ItemBase(row),
    };

    /// A guid that is there already takes the new item.
    public void AddItem(ItemBase item)
    {
        if (item is EquipItem equip)
        {
            EquipItemManager.Instance.AddEquipItem(equip);
            return;
        }
        if (byGuid.TryGetValue(item.Guid, out var earlier)) RemoveItem(earlier);
        byGuid.Add(item.Guid, item);
        ListOf(byTemplate, item.TemplateID).Add(item);
        ListOf(byType, item.Type).Add(item);
    }

    static List<ItemBase> ListOf<TKey>(IDictionary<TKey, List<ItemBase>> lists, TKey key) =>
        lists.TryGetValue(key, out var list) ? list : lists[key] = [];

    public void RemoveItem(ItemBase item) => RemoveItems([item]);

    /// All at once, so that no list is gone through more than once.
    public void RemoveItems(ItemBase[] items)
    {
        foreach (var equip in items.OfType<EquipItem>()) EquipItemManager.Instance.RemoveEquipItem(equip);
        ItemBase[] gone = [.. items.Where(item => byGuid.Remove(item.Guid))];
        foreach (var type in gone.Select(item => item.Type).Distinct()) byType[type].RemoveAll(IsGone);
        foreach (var template in gone.Select(item => item.TemplateID).Distinct())
        {
            byTemplate[template].RemoveAll(IsGone);
            if (byTemplate[template].Count == 0) byTemplate.Remove(template);
        }
    }

    bool IsGone(ItemBase item) => !byGuid.ContainsKey(item.Guid);

    public ItemBase? GetItem(long guid) => byGuid.GetValueOrDefault(guid) ?? EquipItemManager.Instance.GetEquipItem(guid);

    /// The one that the player has had longest. What has run out isn't hers any more, here and below.
    public ItemBase? GetItem(int templateID) =>
        byTemplate.TryGetValue(templateID, out var items) ? Lasting(items).FirstOrDefault() : EquipItemManager.Instance.GetEquipItem(templateID);

    /// Only what can run out needs the time.
    static IEnumerable<ItemBase> Lasting(IEnumerable<ItemBase> items) => items.Where(item => item.EndTime == 0 || item.LastsAt(Clock.Now));

    public bool HaveItem(int templateID) => GetItem(templateID) is { Num: > 0 };

    /// The player's own, or one that is only shown.
    public ItemBase? GetOrCreateItem(int templateID) => GetItem(templateID) ?? CreateItem(templateID);

    /// How many the player has in all, clothes included.
    public int GetItemNum(int templateID)
    {
        if (!byTemplate.TryGetValue(templateID, out var items)) return EquipItemManager.Instance.GetEquipItem(templateID)?.Num ?? 0;
        // Bindings ask after all that happens, so it must allocate nothing.
        var sum = 0;
        foreach (var item in items)
            if (item.EndTime == 0 || item.LastsAt(Clock.Now)) sum += item.Num;
        return sum;
    }

    /// The one to use first: what ends soonest, and last what lasts for ever.
    public ItemBase? GetFirstToEnd(int templateID)
    {
        ItemBase? first = null;
        if (!byTemplate.TryGetValue(templateID, out var items)) return null;
        foreach (var item in items)
        {
            var isThere = item.EndTime == 0 ? item.Num > 0 : item.LastsAt(Clock.Now);
            if (isThere && (first == null || item.EndTime != 0 && (first.EndTime == 0 || item.EndTime < first.EndTime))) first = item;
        }
        return first;
    }

    public IEnumerable<ItemBase> GetItems(ItemType type) => Lasting(byType.GetValueOrDefault(type) ?? []);

    /// What the player has of one template. What has run out is left out on request.
    public ItemBase[] GetItemList(int templateID, bool removeInvalidTime)
    {
        if (!byTemplate.TryGetValue(templateID, out var items))
            return EquipItemManager.Instance.GetEquipItem(templateID) is { } equip ? [equip] : [];
        return removeInvalidTime ? [.. items.Where(item => item.EndTime == 0 ? item.Num > 0 : item.LastsAt(Clock.Now))] : [.. items];
    }

    /// What the bag shows.
    public IEnumerable<ItemBase> GetPreViewItems() =>
        byTemplate.Values.SelectMany(items => items).Where(item =>
            item.InPackage && item.Num > 0 && item.LastsAt(Clock.Now) && (item.ShowLastTime == 0 || item.ShowLastTime > (ulong)Clock.Now));

    /// What is in a gift pack.
    public static TemplateIDNumber[] GetGiftItemInfo(ItemBase item)
    {
        if (item.ExtParam1 == "") Log.Warn($"gift:{item.TemplateID}  no config");
        return ItemTemplate.ContentsOf(item.ExtParam1);
    }

    /// The player has looked at it.
    public static Task MakeItemOld(ItemBase item) => Server.User.make_equip_old([item.Guid], showLoading: false);
}
