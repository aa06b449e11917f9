/*
 * Gives ranks 1 to 3 a crown, others null.
 */
namespace Hemline;

public partial class RankLine
{
    static readonly string[] crowns = ["icons/marks/place-1", "icons/marks/place-2", "icons/marks/place-3"];

    string? Crown => crowns.ElementAtOrDefault(rank - 1);
}
