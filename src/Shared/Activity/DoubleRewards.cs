namespace Hemline;

/// What an event can double.
public enum ActivityDoubleRewardType { PVP_DoublePT = 1, Appreciation_DoublePT, HardStage_EquipDoubleDrop, Stage_CoinDoubleDrop }

/// A time in which something pays twice. Both its ends count.
[Table("activity_double_reward.txt", Name = "ActivityDoubleRewardTemplate")]
public sealed record ActivityDoubleRewardData(int ID, ActivityDoubleRewardType Type, bool Enable, ulong StartTime, ulong EndTime);

public sealed partial class ActivityDoubleRewardTemplate
{
    /// The first one of its time, even if that is switched off.
    public static ActivityDoubleRewardData? At(ActivityDoubleRewardType type, ulong now) =>
        All.FirstOrDefault(row => row.Type == type && row.StartTime <= now && now <= row.EndTime);

    public static bool IsOn(ActivityDoubleRewardType type, ulong now) => At(type, now) is { Enable: true };

    /// By how much that is multiplied now.
    public static int Times(ActivityDoubleRewardType type, ulong now) => IsOn(type, now) ? 2 : 1;
}
