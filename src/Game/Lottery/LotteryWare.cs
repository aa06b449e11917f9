/*
 * Turns a shop row that sells a pattern into a ware: picture, name and quality come from the
 * equipment it makes, while Exchange trades for the row itself. Whether its season is the
 * manager's current one decides both the price and whether a shut shop matters. Buy checks
 * ownership, then the season, then the shop, before the base class takes over.
 */
namespace Hemline;

/// A pattern from under the floorboards, shown as what it makes. What earlier seasons have left there costs its full price.
public sealed class LotteryWare(ActivityMainData season, ActivityShopTemplateData row) : EventWare
{
    /// <summary>
    /// A row whose goods are no known pattern throws here, so no ware exists without one.
    /// </summary>
    readonly BlueprintItem pattern = WorkshopManager.Instance.Find(row.GoodsID) ?? throw new MissingRow(nameof(BlueprintTemplate), row.GoodsID);

    static ActivityLotteryManager Manager => ActivityLotteryManager.Instance;

    bool IsLeftover => season != Manager.Activity;

    public override int Item => row.GoodsID;
    public override string Picture => pattern.TargetEquip.IconPath;
    public override string Name => pattern.TargetEquip.Name;
    public override int Quality => pattern.TargetEquip.Quality;
    public override int Count => 1;
    public override string Kind => Items.IconPath(row.GoodsID);

    public override int Cost => row.Cost;
    public override int Price => IsLeftover ? row.OriginalPrice : row.Price;
    public override int OriginalPrice => row.OriginalPrice;
    /// <summary>
    /// A Discount of 80 is praised as 20. A leftover costs the original price, so it gets no
    /// praise.
    /// </summary>
    public override string Praise => Price < OriginalPrice ? Texts.UI_Shop_Sale(100 - row.Discount) : "";

    public override bool IsOwned => pattern.Unlock;
    /// <summary>
    /// A shut shop holds back only the current season's wares.
    /// </summary>
    public override bool IsSoldOut => !IsLeftover && Manager.IsShopShut;
    public override string Note => Texts.UI_ActivityLotteryBuyBlueprint.IsPattern;
    public override string WhyNot => IsOwned ? base.WhyNot : Texts.UI_ActivityLotteryBuyBlueprint.Shut;

    /// On the last day it is worth saying that she will get up again.
    public override string Reason =>
        !IsSoldOut ? base.Reason
        : season.ShopEndTime < (ulong)Clock.Now + Calendar.DaySeconds ? Texts.UI_ActivityLotteryBuyBlueprint.InCannotBuyTimeLast
        : Texts.UI_ActivityLotteryBuyBlueprint.InCannotBuyTime;

    public override void LookInto() => UI_EquipInfo.Open(pattern.TargetEquip);

    public override void Buy()
    {
        // IsInRightSeason tells her the reason itself, so nothing more is said here.
        if (IsOwned || !Manager.IsInRightSeason()) return;
        if (IsSoldOut) SayWhyNot();
        else base.Buy();
    }

    public override int Most => 1;
    public override bool RunsOut => true;
    public override string? WhyOver => Manager.WhyOver;
    public override Task Exchange(int num) => ActivityShopManager.Instance.Exchange(season.ID, season.Param1, row, num);
}
