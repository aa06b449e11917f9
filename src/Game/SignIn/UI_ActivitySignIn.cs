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
    int Width => Math.Min(Days.Length, InSight) * (DayWidth + Gap) - Gap;
    string Until => Texts.UI_ActivitySignIn.Until(Utility.SecondsToDay(((ulong)Clock.Now < Activity.EndTime ? Activity.EndTime : Activity.SecondStageEndTime) - 1));

    protected override void OnOpening()
    {
        if (ActivityID == 0) ActivityID = Manager.Current;
        if (ActivityID != 0)
        {
            Turn(Manager.RecordOf(ActivityID).count, isSmooth: false);
            return;
        }
        MessageBox.ShowRoll(Texts.ActivityFinish);
        Close();
    }

    void Turn(int days, bool isSmooth = true)
    {
        first = Math.Clamp(first + days, 0, Last);
        controls.LoopSignList.ScrollTo(first, Sight.Start, isSmooth);
    }

    public async void Press(SignItem day)
    {
        if (day.CanSign) await Call(ActivitySignManager.SignIn(ActivityID));
        else Gifts.LookInto(day.Item.TemplateID);
    }
}
