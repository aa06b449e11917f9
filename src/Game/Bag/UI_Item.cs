namespace Hemline;

public partial class UI_Item
{
    /// Something from the bag was used up.
    public static readonly Event ITEM_USE_SUCCESS = new("ITEM_USE_SUCCESS");

    ItemBase[] items = [];

    protected override void RegisterEvents() => Listen(ITEM_USE_SUCCESS, ShowItems);
    protected override void OnOpening() => ShowItems();

    void ShowItems() => items = [.. ItemManager.Instance.GetPreViewItems()];
}

public partial class UI_Item_List_Item
{
    bool CanUse => ItemTemplate.GetData(item.TemplateID) is { UseAtOnce: ItemUseType.Manual };
}
