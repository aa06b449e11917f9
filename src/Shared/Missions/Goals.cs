using System.Reflection;

namespace Hemline;

/// What can be asked of a player, as the tables number it. Each feature adds what happens there.
/// A mission of a kind that isn't among them is never given: nobody would count it.
public static partial class Goal
{
    /// Days on which she plays, and rewards of the day that she claims.
    public const int PlayADay = 26, ClaimReward = 9;

    /// These are seen, not counted: how many clothes she owns, and how many suits are whole.
    public const int OwnClothes = 27, OwnSuits = 28;

    static readonly HashSet<int> known = [.. typeof(Goal).GetFields(BindingFlags.Public | BindingFlags.Static).Select(goal => (int)goal.GetValue(null)!)];

    public static bool Exists(int type) => known.Contains(type);

    /// Of the others only the sum is known, and no day or season can ask for its share.
    public static bool HasDays(int type) => type is not (OwnClothes or OwnSuits or PassStops or ReachFloor);

    internal static void MustHaveDays<TRow>(IWritten written, string title, Func<TRow, int> goal)
    {
        foreach (var (row, line) in written.Rows<TRow>())
            if (!HasDays(goal(row))) line.Blame(title, $"nobody counts goal {goal(row)} by the day: only achievements can ask for it");
    }
}

/// A row that asks something of a player. The parameters say what it must be like; each kind has its own.
public interface IGoal
{
    int Type { get; }
    int Count { get; }
    string Param1 { get; }
    string Param2 { get; }
    string Param3 { get; }
}
