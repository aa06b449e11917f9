namespace Hemline;

public partial class UI_ExchangeShopAll
{
    readonly ExchangeDoor[] doors = [.. ExchangeDoor.All.Where(door => door.IsThere)];

    protected override bool ComesBack => true;

    protected override void OnOpening() => UIManager.Close(nameof(UI_Menu));
}

/// The way into a shop. It opens with the system and the room in which its money is earned.
public sealed record ExchangeDoor(ExChangeShopInfo Shop, string System = "", string Room = nameof(UI_Gacha))
{
    static ExchangeDoor To(int shop, string system, string room) => new(ExChangeBaseTemplate.Row(shop), system, room);

    /// The Trunk's own first, then those of single openings of it.
    public static IEnumerable<ExchangeDoor> All =>
    [
        new(ExChangeBaseTemplate.Row(ExChangeShopInfo.Trunk)),
        To(ExChangeShopInfo.Contest, "5", "UI_Appreciation_TopicInfo"),
        To(ExChangeShopInfo.Arena, "4", "UI_PVP_TopicInfo"),
        To(ExChangeShopInfo.Gallery, "19", "UI_VisitGallery_TopicInfo"),
        To(ExChangeShopInfo.Tower, TrainingHouseManager.OwnSystem, nameof(UI_TrainingHouse_Main)),
        .. GachaManager.Instance.GetGachaData().Select(pool => pool.Row.ExchangeShopID).Where(shop => shop is not (0 or ExChangeShopInfo.Trunk)).Distinct()
            .Select(ExChangeBaseTemplate.GetData).OfType<ExChangeShopInfo>().Select(shop => new ExchangeDoor(shop)),
    ];

    public static ExchangeDoor Of(int shop) => All.First(door => door.Shop.ShopID == shop);

    public bool HasRoom => TemplateStore.Has(Room);
    public bool IsOpen => SystemUnlockManager.Instance.IsOpen(System, Room);
    public bool IsThere => Shop.ShopID switch
    {
        ExChangeShopInfo.Tower => UpdateManager.Instance.ServerMapping!.TrainingHouseSwitch == 1 && TrainingHouseManager.IsShopOpen,
        ExChangeShopInfo.Gallery => VisitGalleryViewManager.KVDNSwitch,
        _ => true,
    };

    public void Enter()
    {
        if (IsOpen && IsThere) UI_ExChangeShop.Open(Shop.ShopID);
        else MessageBox.ShowRoll(!IsThere ? Texts.ActivityFinish : SystemUnlockManager.Instance.UnlockTip(System, Room), "lock");
    }
}
