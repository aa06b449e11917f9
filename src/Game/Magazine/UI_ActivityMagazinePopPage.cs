/*
 * Ties the pop-up to one activity: ActivityID picks the template row and the reason it is over,
 * and opening marks it announced.
 */
namespace Hemline;

public partial class UI_ActivityMagazinePopPage
{
    ActivityMagazineTemplateData Issue => ActivityMagazineTemplate.GetDataByActivityID(ActivityID)!;

    protected override string? WhyOver => ActivityManager.WhyOver(ActivityID);

    protected override bool ComesBack => true;

    protected override void OnOpening() => MagazineManager.SetAnnounced(ActivityID);

    void Read() => UI_ActivityMagazine.Open(ActivityID);
}
