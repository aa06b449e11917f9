namespace Hemline;

/// A place on the shelf. Those of issues to come are free, and the cat takes the first one.
public sealed record ShelfPlace(ActivityMagazineTemplateData? Issue, bool HasCat = false);

public partial class UI_ActivityMagazineList
{
    const int InRow = 2, Least = 4;

    ShelfPlace[] places = [];

    protected override void OnOpening()
    {
        ShelfPlace[] issues = [.. MagazineManager.PastIssues.Select(issue => new ShelfPlace(issue))];
        var free = Math.Max(Least - issues.Length, issues.Length % InRow);
        if (issues.Length > 0) places = [.. issues, .. Enumerable.Range(0, free).Select(number => new ShelfPlace(null, HasCat: number == 0))];
    }
}
