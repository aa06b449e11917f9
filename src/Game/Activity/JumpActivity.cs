using System.Text.Json;

namespace Hemline;

/// A poster that only leads somewhere.
public sealed class JumpActivity : Manager<JumpActivity>, IActivityKind
{
    public bool Is(ActivityType type) => type == ActivityType.JumpOnly;

    public void Take(ActivityMainData activity, string state) => ActivityShopManager.Instance.Take(JsonSerializer.Deserialize<ActivityData>(state)!);

    public bool Sells(ActivityMainData activity, int item) =>
        ActivityShopTemplate.GetAllDatasInTime(ActivityShopTemplate.ShopOf(activity), (ulong)Clock.Now).Any(ware => ware.GoodsID == item);

    public void Open(ActivityMainData activity)
    {
        if (activity.LoadPrefab == "UI_PVP_Main" && SystemUnlockManager.Instance.Refuses(UI_PVP_Main.Systems)) return;
        ActivityManager.Show(activity, activity.LoadPrefab switch
        {
            "UI_Stage" => new() { ["difficulty"] = (StageDifficulty)Cells.Parse<int>(activity.LoadUIParam) },
            "UI_PVP_Main" => new() { ["difficulty"] = Cells.Parse<int>(activity.LoadUIParam) },
            nameof(UI_ActivityShop) => new() { ["ActivityID"] = activity.ID },
            "UI_DiamondStore" => Parameters.Parse(activity.LoadUIParam),
            _ => [],
        });
    }
}
