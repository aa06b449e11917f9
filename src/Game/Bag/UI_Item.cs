namespace Hemline;

public partial class UI_Item
{
    /// Something from the bag was used up.
    public static readonly Event ITEM_USE_SUCCESS = new("ITEM_USE_SUCCESS");

    ItemBase[] items = [];

    protected override void RegisterEvents() => Listen(ITEM_USE_SUCCESS, ShowItems);
    protected override void OnOpening() => ShowItems();

    /// What she can use lies on top, and nothing has changed its place when she comes back another day.
    void ShowItems() => items = [.. ItemManager.Instance.GetPreViewItems().OrderByDescending(CanUse).ThenBy(item => item.TemplateID)];

    public static bool CanUse(ItemBase item) => ItemTemplate.GetData(item.TemplateID) is { UseAtOnce: ItemUseType.Manual };
}

public partial class UI_Item_List_Item
{
    bool CanUse => UI_Item.CanUse(item);
}
