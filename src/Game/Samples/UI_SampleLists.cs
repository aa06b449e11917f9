/*
 * Supplies numbers, scenes and text lines for trying out lists.
 */
namespace Hemline;

public partial class UI_SampleLists
{
    public int[] numbers = [.. Enumerable.Range(1, 1000)];
    public string[] scenes = ["scenes/home-day", "scenes/seaside", "scenes/rooftop", "scenes/library", "scenes/cafe"];
    public string[] log = [.. Enumerable.Range(1, 60).Select(number => number + " " + string.Concat(Enumerable.Repeat("lace ", number % 7 * 6)))];
    public int pressed;
    int page, pulls;
}
