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
