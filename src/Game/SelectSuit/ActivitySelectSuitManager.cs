/*
 * Keeps how many suits the player has had from a sale, and buys more. That number comes from the
 * server, first as the state given to Take and then in each reply to Buy; both replace told, from
 * which LeftOf and IsThere answer. Wares and limit come from the shop whose number stands in the
 * activity's Param1.
 */
using System.Text.Json;

namespace Hemline;

/// A sale at which she chooses a whole suit. How many she has had, the server says.
public sealed class ActivitySelectSuitManager : Manager<ActivitySelectSuitManager>, IActivityKind
{
    ActivitySelectSuitData? told;

    static ulong Now => (ulong)Clock.Now;

    public bool Is(ActivityType type) => type == ActivityType.SelectSuit;

    /// One that nobody has described can't be shown.
    public void Take(ActivityMainData activity, string state)
    {
        if (ActivitySelectSuitTemplate.GetData(activity.ID) == null) Log.Error($"activity.selectsuit has no row {activity.ID}");
        else told = JsonSerializer.Deserialize<ActivitySelectSuitData>(state);
    }

    /// <summary>
    /// Only one activity's state is kept, so a sale with another ID isn't there, nor is any before
    /// the first state has come.
    /// </summary>
    public bool IsThere(ActivityMainData activity) => told?.activityid == activity.ID && ActivityManager.CanKnow(activity);

    public string Farewell => Texts.UI_ActivitySelectSuit.OverBuyTime;

    /// Whoever has had her suit finds nothing more there.
    public bool Sells(ActivityMainData activity, int item) => LeftOf(activity) > 0 && WaresOf(activity).Any(ware => ware.Contents.Any(piece => piece.TemplateID == item));

    static int ShopOf(ActivityMainData activity) => Cells.Parse<int>(activity.Param1);

    public static ActivityShopTemplateData[] WaresOf(ActivityMainData activity) => [.. ActivityShopManager.WaresIn(ShopOf(activity)).Where(ware => ware.IsSuit)];

    public static int LimitOf(ActivityMainData activity) => ActivityShopBaseTemplate.Row(ShopOf(activity)).ShopLimit;
    /// <summary>
    /// Before the server has said anything, none count as bought. A limit of 1 with 2 bought gives
    /// 0, not -1.
    /// </summary>
    public int LeftOf(ActivityMainData activity) => Math.Max(0, LimitOf(activity) - (told?.buynum ?? 0));

    public async Task<TemplateIDNumber[]> Buy(ActivityMainData activity, ActivityShopTemplateData ware)
    {
        var reply = await Server.Shop.activityexchange(activity.ID, seasonid: null, ware.ID, num: 1);
        // The reply's count is taken over at once, so LeftOf is right as soon as the purchase
        // ends.
        told = new(activity.ID, reply.buynum);
        return reply.items;
    }
}
