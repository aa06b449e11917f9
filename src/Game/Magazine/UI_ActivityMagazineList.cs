namespace Hemline;

/// Two issues side by side; shelves are counted from the top. The first free place at the right is the cat’s.
public sealed record PaperShelf(int Number, ActivityMagazineTemplateData? Left, ActivityMagazineTemplateData? Right, bool HasCat);

public partial class UI_ActivityMagazineList
{
    const int OnShelf = 2, Drawn = 4;

    PaperShelf[] shelves = [];
    bool IsEmpty => shelves is [{ Left: null }, ..];

    protected override void OnOpening()
    {
        ActivityMagazineTemplateData[] issues = [.. MagazineManager.PastIssues];
        var full = issues.Length / OnShelf;
        shelves =
        [
            .. from shelf in Enumerable.Range(0, Math.Max(Drawn, full + 1))
               let first = shelf * OnShelf
               select new PaperShelf(shelf % Drawn + 1, issues.ElementAtOrDefault(first), issues.ElementAtOrDefault(first + 1), HasCat: issues.Length > 0 && shelf == full),
        ];
    }
}
