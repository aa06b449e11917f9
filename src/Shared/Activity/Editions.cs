namespace Hemline;

/// What comes round has another number each time, so that whatever is remembered by it begins anew. The content builder gives them.
public static class Edition
{
    /// The numbers in tables are lower. A quarter of a year later they are so much higher.
    public const int Size = 10_000_000;

    const int FirstYear = 2027, Quarters = 4, Months = 3;

    /// By how much, if it begins on that day.
    public static int RaiseIn(DateOnly day) => Math.Max(0, (day.Year - FirstYear) * Quarters + (day.Month - 1) / Months) * Size;

    /// The number in the table, for what is the same each time: words, and stories that are told once.
    public static int First(int number) => number % Size;
}

/// Stands at the top of a feature's file: what its kind of activity names in a cell that means something else for other kinds.
/// When the activity comes round, the content builder brings that along and writes its new number there.
[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
public sealed class ActivityNamesAttribute(ActivityType type, string column, string kind) : Attribute
{
    public ActivityType Type => type;
    public string Column => column;
    public string Kind => kind;
}

/// A row that gives something of which no column says so.
public interface IGives
{
    /// The row with what is given this time in place of each thing; 0 leaves its place empty. Null if nothing is left.
    object? With(Func<int, int> prize);
}
