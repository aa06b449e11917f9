namespace Hemline;

public partial class UI_ActivityMagazineList
{
    ActivityMagazineTemplateData[] issues = [];

    protected override void OnOpening() => issues = [.. MagazineManager.PastIssues];
}
