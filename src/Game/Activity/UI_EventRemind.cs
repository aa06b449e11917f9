/*
 * Shows a reminder with the title and text of its activity, and leads there, or to the window in
 * LoadPrefab if no such activity is found.
 */
namespace Hemline;

public partial class UI_EventRemind
{
    ActivityMainData? Activity => ActivityMainTemplate.GetData(data.ActivityID);
    string Topic => Activity == null ? "" : ActivityManager.TitleOf(Activity);
    string Line => Activity == null ? "" : Localization.GetText(Activity.ActivityDescTextIndex);

    /// <summary>
    /// A reminder with ActivityID 0 hangs on no activity, so none can end under it.
    /// </summary>
    protected override string? WhyOver => data.ActivityID == 0 ? null : ActivityManager.WhyOver(Activity);

    void Go()
    {
        Close();
        if (Activity is { } activity) ActivityManager.Enter(activity);
        else UIManager.Open(data.LoadPrefab);
    }
}
