/*
 * Shows one row of an event's rewards as a ware on its counter. The row gives item, price and
 * limit, while StageExchangeManager knows how many were bought, so what is left is worked out
 * afresh at each look. Of makes the wares of an activity and hands each the same exchange
 * function, which Exchange calls with the ware's row.
 */
namespace Hemline;

/// What the counter of an event has for the money that its contests or dances pay.
public sealed class RewardWare(ActivityRewardData row, int coin, Func<ActivityRewardData, int, Task> exchange) : EventWare
{
    static StageExchangeManager Manager => StageExchangeManager.Instance;

    /// <summary>
    /// With a limit of 5 and 3 bought, 2 are left. Without a limit this is 0, so Note shows it only
    /// where there is one.
    /// </summary>
    int Left => Math.Max(0, row.BuyLimit - Manager.BoughtOf(row));

    public override int Item => row.Reward.TemplateID;
    public override string Picture => Items.IconPath(Item);
    public override string Name => Items.NameOf(Item);
    public override int Quality => Items.RowOf(Item)?.Quality ?? 0;
    public override int Count => row.Reward.Count;

    public override int Cost => coin;
    public override int Price => row.CostInfo;

    /// <summary>
    /// Sold out goes first: a ware bought up to its limit doesn't count as owned as well.
    /// </summary>
    public override bool IsOwned => !IsSoldOut && StageExchangeManager.IsOwned(row);
    public override bool IsSoldOut => Manager.IsSoldOut(row);
    public override bool Calls => Manager.Calls(row, coin);
    public override string WhyNot => IsSoldOut ? Texts.UI_StageRewardExchange.SoldOut : base.WhyNot;
    public override string Reason => IsSoldOut ? Texts.UI_DanceBuyOver : base.Reason;
    public override string Note => row.BuyLimit > 0 ? Texts.UI_Shop_LimitCountTip(Left, row.BuyLimit) : "";

    /// What is few is handed out one by one.
    public override int Most => RunsOut ? 1 : ActivityRewardData.MostAtOnce;
    public override bool RunsOut => row.BuyLimit > 0 || row.IsOneOfAKind;

    public override string? WhyOver => ActivityManager.WhyOver(row.ActivityID);
    public override Task Exchange(int num) => exchange(row, num);

    public static RewardWare[] Of(ActivityMainData activity, Func<ActivityRewardData, int, Task> exchange) =>
        [.. StageExchangeManager.WaresOf(activity).Select(row => new RewardWare(row, activity.CollectTemplateID, exchange))];

    /// To which the last piece of clothing among them belongs, or 0.
    public static int SuitIn(RewardWare[] wares) => wares.Select(ware => SuitTemplate.Of(ware.Item)?.ID ?? 0).LastOrDefault(id => id > 0);
}
