/*
 * Shows the gift calendar of one activity as a strip with four days in sight. It begins at the
 * first day not yet taken, and pressing a day takes its gift or shows what it is.
 */
namespace Hemline;

public partial class UI_ActivitySignIn
{
    const int InSight = 4, DayWidth = 136, Gap = 16;

    /// Of the days that can be seen.
    int first;

    static ActivitySignManager Manager => ActivitySignManager.Instance;

    ActivityMainData Activity => ActivityMainTemplate.Row(ActivityID);
    SignItem[] Days => Manager.DaysOf(ActivityID);
    int Last => Math.Max(0, Days.Length - InSight);
    /// <summary>
    /// The last day has no gap after it: four days make 4 * (136 + 16) - 16 = 592.
    /// </summary>
    int Width => Math.Min(Days.Length, InSight) * (DayWidth + Gap) - Gap;
    /// <summary>
    /// A second less, so that an end at exactly midnight names the day before it.
    /// </summary>
    string Until => Texts.UI_ActivitySignIn.Until(Utility.SecondsToDay(Manager.EndOf(Activity) - 1));

    protected override string? WhyOver => ActivityManager.WhyOver(ActivityID == 0 ? Manager.Current : ActivityID);

    protected override void OnOpening()
    {
        if (ActivityID == 0) ActivityID = Manager.Current;
        Turn(Manager.RecordOf(ActivityID).count, isSmooth: false);
    }

    void Turn(int days, bool isSmooth = true)
    {
        // Stops where the last four days are in sight: of 7 days, 3 is the furthest start, even if
        // 5 are taken.
        first = Math.Clamp(first + days, 0, Last);
        controls.LoopSignList.ScrollTo(first, Sight.Start, isSmooth);
    }

    async void Take() => await Call(ActivitySignManager.SignIn(ActivityID));

    public void Press(SignItem day)
    {
        if (day.CanSign) Take();
        else Gifts.LookInto(day.Item.TemplateID);
    }
}
