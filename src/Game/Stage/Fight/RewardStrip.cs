namespace Hemline;

public partial class RewardStrip
{
    const int MostWithNames = 4, Columns = 6, RowsInPlace = 2;
    const float RowHeight = 116;

    bool AreMany => items.Length > MostWithNames;

    /// By how much it must be higher than usual, so that so many are all seen.
    public static float MoreRoomFor(int count) => Math.Max(0, (count + Columns - 1) / Columns - RowsInPlace) * RowHeight;
}
