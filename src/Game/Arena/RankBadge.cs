/*
 * Lays out a level's stars, rebuilding the list of places only when their number changes, and
 * lights the first ones up to the given count, or all without one.
 */
namespace Hemline;

public partial class RankBadge
{
    public int StarSize => size / 5;
    int[] Places => field?.Length == level.StarNum ? field : field = [.. Enumerable.Range(0, level.StarNum)];

    public bool IsLit(int star) => star < (stars ?? level.StarNum);
}
