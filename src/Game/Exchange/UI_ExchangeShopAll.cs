/*
 * Lists the doors to the exchange shops and decides which can be entered. WhyOver tells whether a
 * shop is running, the unlock manager whether the player may go in, and Enter needs both. All is
 * built anew at each call: the fixed doors, then one for each further shop that a gacha pool
 * names, without repeats. WaysTo uses the same checks to tell where an item is sold.
 */
namespace Hemline;

public partial class UI_ExchangeShopAll
{
    /// <summary>
    /// Filled once, when the window is made, so a shop that ends later stays listed. Enter
    /// therefore checks again.
    /// </summary>
    readonly ExchangeDoor[] doors = [.. ExchangeDoor.All.Where(door => door.IsThere)];

    protected override bool ComesBack => true;

    protected override void OnOpening() => UIManager.Close(nameof(UI_Menu));
}

/// The way into a shop. It opens with the room in which its money is earned.
public sealed record ExchangeDoor(ExChangeShopInfo Shop, string Room = nameof(UI_Gacha))
{
    static ExchangeDoor To(int shop, string room) => new(ExChangeBaseTemplate.Row(shop), room);

    public string System => Shop.System;

    /// The Trunk's own first, then those of single openings of it.
    public static IEnumerable<ExchangeDoor> All =>
    [
        new(ExChangeBaseTemplate.Row(ExChangeShopInfo.Trunk)),
        To(ExChangeShopInfo.Contest, "UI_Appreciation_TopicInfo"),
        To(ExChangeShopInfo.Arena, "UI_PVP_TopicInfo"),
        To(ExChangeShopInfo.Gallery, "UI_VisitGallery_TopicInfo"),
        To(ExChangeShopInfo.Tower, nameof(UI_TrainingHouse_Main)),
        .. GachaManager.Instance.GetGachaData().Select(pool => pool.Row.ExchangeShopID).Where(shop => shop is not (0 or ExChangeShopInfo.Trunk)).Distinct()
            .Select(ExChangeBaseTemplate.GetData).OfType<ExChangeShopInfo>().Select(shop => new ExchangeDoor(shop)),
    ];

    /// <summary>
    /// Shops that WaysTo searches, in the order in which their ways appear. Each needs a door in
    /// All, or Of throws.
    /// </summary>
    static readonly (DropWayType Way, string Icon, int Shop)[] signs =
    [
        (DropWayType.PVPShop, "contest", ExChangeShopInfo.Arena), (DropWayType.TrainingHouseShop, "clock", ExChangeShopInfo.Tower),
        (DropWayType.AppreciationShop, "heart", ExChangeShopInfo.Contest), (DropWayType.GachaShop, "ticket", ExChangeShopInfo.Trunk),
        (DropWayType.Other, "gallery", ExChangeShopInfo.Gallery),
    ];

    /// The draper's first, whom everybody can pay.
    [Gives(FoundAt.Counter)]
    public static IEnumerable<DropWay> WaysTo(int item)
    {
        // If the draper has it now, the way leads there with a count of at least the default 1.
        // Otherwise a coming sale gives a way that only tells the time left, next minus now.
        if (Sells(ExChangeShopInfo.Draper, item))
            yield return new(DropWayType.EquipShop, "hanger", NameOf(ExChangeShopInfo.Draper), target => UI_ClothShop.Open(item, target?.TargetCount ?? 1, target));
        else if (ExChangeItemsTemplate.NextAtDraper(item, (ulong)Clock.Now) is { } next) yield return DropWay.Later(next - (ulong)Clock.Now, Texts.UI_DropWay.ComesToDraper);
        foreach (var (way, icon, shop) in signs)
            if (Sells(shop, item) && Of(shop) is { IsThere: true, HasRoom: true } door)
                yield return new(way, icon, NameOf(shop), target => UI_ExChangeShop.Open(shop, templateID: item, targetCount: target?.TargetCount ?? 0, checkTarget: target)) { System = door.System };
    }

    static string NameOf(int shop) => Localization.GetText(ExChangeBaseTemplate.Row(shop).ShopName);
    static bool Sells(int shop, int item) => Counter.Of(shop).Any(ware => ware.TemplateID == item);

    /// <summary>
    /// Throws for a shop that has no door, so it isn't for any shop number.
    /// </summary>
    public static ExchangeDoor Of(int shop) => All.First(door => door.Shop.ShopID == shop);

    public bool HasRoom => TemplateStore.Has(Room);
    public bool IsOpen => SystemUnlockManager.Instance.IsOpen(System, Room);
    public bool IsThere => WhyOver(Shop.ShopID) == null;

    /// For the shop's windows.
    public static string? WhyOver(int shop) => shop switch
    {
        ExChangeShopInfo.Tower => UpdateManager.Instance.ServerMapping!.TrainingHouseSwitch == 1 && TrainingHouseManager.IsShopOpen,
        ExChangeShopInfo.Gallery => VisitGalleryViewManager.KVDNSwitch,
        _ => true,
    } ? null : Texts.ActivityFinish;

    /// <summary>
    /// When a shop is both over and locked, the player is told that it is over, since unlocking
    /// wouldn't help.
    /// </summary>
    public void Enter()
    {
        if (IsOpen && IsThere) UI_ExChangeShop.Open(Shop.ShopID);
        else MessageBox.ShowRoll(!IsThere ? Texts.ActivityFinish : SystemUnlockManager.Instance.UnlockTip(System, Room), "lock");
    }
}
