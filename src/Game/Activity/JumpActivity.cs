/*
 * Speaks for activities of type JumpOnly, which lead either to the activity shop or to a window
 * named in their row. What she bought there is kept by ActivityShopManager, which also says what
 * is on sale.
 */
using System.Text.Json;

namespace Hemline;

/// A poster that only leads somewhere.
public sealed class JumpActivity : Manager<JumpActivity>, IActivityKind
{
    public bool Is(ActivityType type) => type == ActivityType.JumpOnly;

    /// <summary>
    /// Kept under the activityid inside the JSON, not under activity.ID.
    /// </summary>
    public void Take(ActivityMainData activity, string state) => ActivityShopManager.Instance.Take(JsonSerializer.Deserialize<ActivityData>(state)!);

    /// <summary>
    /// Wares count only while they are on sale and all their contents are unlocked for her.
    /// </summary>
    public bool Sells(ActivityMainData activity, int item) =>
        ActivityShopManager.WaresIn(ActivityShopTemplate.ShopOf(activity)).Any(ware => ware.GoodsID == item);

    public string Farewell => Texts.UI_ActivityShop.Closed;

    public void Open(ActivityMainData activity)
    {
        // The shop needs to know whose wares to show, so it gets the ID; other windows get what
        // Jump makes of LoadUIParam.
        if (activity.LoadPrefab == nameof(UI_ActivityShop)) ActivityManager.Show(activity, new() { ["ActivityID"] = activity.ID });
        else Jump(activity.LoadPrefab, activity.LoadUIParam);
    }

    /// Both come from a table.
    public static void Jump(string window, string parameter) => ActivityManager.Show(window, window switch
    {
        "UI_Stage" => new() { ["difficulty"] = (StageDifficulty)Cells.Parse<int>(parameter) },
        "UI_DiamondStore" => Parameters.Parse(parameter),
        _ => [],
    });
}
