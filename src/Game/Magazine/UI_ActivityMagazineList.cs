namespace Hemline;

/// A place on a shelf. Those of issues to come are free, and the cat takes the first one.
public sealed record ShelfPlace(ActivityMagazineTemplateData? Issue, bool HasCat = false);

/// One of the four kinds of shelf in the album's bookcase, and what lies there.
public sealed record PaperShelf(int Number, ShelfPlace First, ShelfPlace Second);

public partial class UI_ActivityMagazineList
{
    const int Places = 2, Shelves = 4;

    PaperShelf[] shelves = [];
    bool isEmpty;

    protected override void OnOpening()
    {
        ShelfPlace[] issues = [.. MagazineManager.PastIssues.Select(issue => new ShelfPlace(issue))];
        isEmpty = issues.Length == 0;
        ShelfPlace PlaceAt(int number) => number < issues.Length ? issues[number] : new(null, HasCat: number == issues.Length && !isEmpty);
        shelves = [.. Enumerable.Range(0, Math.Max(Shelves, issues.Length / Places + 1)).Select(row => new PaperShelf(row % Shelves + 1, PlaceAt(row * Places), PlaceAt(row * Places + 1)))];
    }
}
