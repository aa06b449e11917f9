namespace Hemline;

/// Rare customers can be invited to her own shop for less.
public sealed class ShopDiscountActivity : Manager<ShopDiscountActivity>, IActivityKind
{
    /// What that costs while it is on, or 0.
    public static int Price =>
        ActivityMainTemplate.GetInShopTimeData(ActivityType.MyShopVIPCustomerDiscount, (ulong)Clock.Now) is { } activity ? Cells.Parse<int>(activity.Param1) : 0;

    public bool Is(ActivityType type) => type == ActivityType.MyShopVIPCustomerDiscount;

    public void Open(ActivityMainData activity)
    {
        if (!SystemUnlockManager.Instance.Refuses("6")) ActivityManager.Show(activity, []);
    }
}
