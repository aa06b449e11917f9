/*
 * Lists backgrounds, owned ones first, and acts on the one chosen: an unlocked one is hung, one
 * for sale is offered, and for others the player reads how to unlock them. After a purchase the
 * list is loaded again, since a newly unlocked item changes its place.
 */
namespace Hemline;

public partial class UI_BackgroundImageList
{
    BackgroundImageItem[] items = [];

    protected override void OnOpening() => Load();

    /// The player's own, and those that are on offer now.
    void Load() => items =
    [
        .. ItemTemplate.GetDatas(ItemType.BackgroundImage)
            .Select(row => (BackgroundImageItem)ItemManager.Instance.GetOrCreateItem(row.TemplateID)!)
            .Where(item => item.IsUnLock || item.IsInValidTime)
            .OrderByDescending(item => item.IsUnLock).ThenBy(item => item.TemplateID),
    ];

    public void Choose(BackgroundImageItem item)
    {
        if (item.IsUnLock) Hang(item);
        else if (item.UnLockType == BGUnLockType.BuyUnLock) OfferToBuy(item);
        else MessageBox.ShowRoll(Localization.GetText(item.UnLockInfo ?? ""));
    }

    async void Hang(BackgroundImageItem item)
    {
        // The event names the heroine, as the background is hung for her.
        DressingEvents.Change_BackgroundImage_Event.Fire(new(this, FittingRoomManager.Instance.CurrentCharacter.Id, item));
        Close();
        // Comes last, so that the window needn't wait for it to close.
        if (item.IsNew) await Call(ItemManager.MakeItemOld(item));
    }

    /// What isn't sold here, others have.
    void OfferToBuy(BackgroundImageItem item)
    {
        // The purchase itself runs from the callback, once the hint window calls it.
        if (BackgroundShopItemTemplate.GetDataID(item.TemplateID) is { } ware) UI_DiamondBuyHint.Open("", ware.Price, () => Buy(ware), item.TemplateID, cost: ware.CostID);
        else UI_DropWay.Open(item.TemplateID);
    }

    async void Buy(RandomItemTemplateInfo ware)
    {
        // Looked up again at the moment of buying, since the shop is bound to a time. If none is
        // open by then, nothing is bought.
        if (RandomShopBaseTemplate.GetEnableShopData(RandomShopBaseTemplate.Backgrounds, (ulong)Clock.Now) is not { } shop) return;
        await Call(Server.Shop.buyrandom(shop.ID, ware.ID, shopstatus: null));
        Load();
    }
}

public partial class UI_BackgroundImageList_ItemList_Item
{
    bool IsShown => FittingRoomManager.Instance.CurrentCharacterModel?.BackgroundItem?.TemplateID == item.TemplateID;
    bool IsNewHere => item.IsNew && !IsShown;
    /// <summary>
    /// An unlocked one has no ware, even if the shop lists it.
    /// </summary>
    RandomItemTemplateInfo? Ware => item.IsUnLock ? null : BackgroundShopItemTemplate.GetDataID(item.TemplateID);
}
