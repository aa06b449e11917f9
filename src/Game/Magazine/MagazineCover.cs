/*
 * Picks the paper's name picture by the client's language, and the month by the issue's start.
 */
namespace Hemline;

public partial class MagazineCover
{
    static string PaperName => $"banners/magazine/name-{UpdateManager.Instance.ClientVersion.Language}";

    public static string MonthOf(ActivityMagazineTemplateData issue) => Utility.SecondsToDay(issue.Activity.StartTime, Texts.UI_ActivityMagazine.Month);
}
