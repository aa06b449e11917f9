namespace Hemline;

/// A poster for one of the Trunk's pools.
public sealed class GachaActivity : Manager<GachaActivity>, IActivityKind
{
    public bool Is(ActivityType type) => type is ActivityType.Gacha or ActivityType.Pray;

    public void Open(ActivityMainData activity) => ActivityManager.Show(activity, new() { ["GachaID"] = Cells.Parse<int>(activity.LoadUIParam) });
}
