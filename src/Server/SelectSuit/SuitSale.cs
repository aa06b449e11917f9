/*
 * Answers for select-suit activities alone: the shop number is read from the activity's first
 * parameter, and when it isn't positive there is no state to report.
 */
namespace Hemline.GameServer;

/// A sale at which a player chooses whole suits.
public sealed class SuitSale(Account player, World world) : IActivityState
{
    public int ShopOf(ActivityMainData activity, string? season) => activity.Type == ActivityType.SelectSuit ? Cells.Parse<int>(activity.Param1) : 0;

    public object? StateOf(ActivityMainData activity) =>
        ShopOf(activity, season: null) is > 0 and var shop ? new ActivitySelectSuitData(activity.ID, new ActivityShops(player, world).CountIn(shop)) : null;
}
