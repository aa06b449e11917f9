namespace Hemline;

/// What an event can double.
public enum ActivityDoubleRewardType { PVP_DoublePT = 1, Appreciation_DoublePT, HardStage_EquipDoubleDrop, Stage_CoinDoubleDrop }

/// A time in which something pays twice. Both its ends count.
[Table("activity_double_reward.txt", Name = "ActivityDoubleRewardTemplate")]
public sealed record ActivityDoubleRewardData(int ID, ActivityDoubleRewardType Type, bool Enable, ulong StartTime, ulong EndTime);

public sealed partial class ActivityDoubleRewardTemplate
{
    /// The first one of its time, even if that is switched off. Both ends count. Screens ask every second, so nothing is made for the answer.
    public static ActivityDoubleRewardData? At(ActivityDoubleRewardType type, ulong now)
    {
        var all = All;
        for (var i = 0; i < all.Count; i++)
            if (all[i].Type == type && all[i].StartTime <= now && now <= all[i].EndTime) return all[i];
        return null;
    }

    public static bool IsOn(ActivityDoubleRewardType type, ulong now) => At(type, now) is { Enable: true };

    /// By how much that is multiplied now.
    public static int Times(ActivityDoubleRewardType type, ulong now) => IsOn(type, now) ? 2 : 1;
}
