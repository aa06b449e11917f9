/*
 * Shows the stall's wares and how the search for lights is going. Opening settles the activity and
 * builds the wares once, while the texts ask the manager afresh at each reading and change when
 * the activity's end has passed.
 */
namespace Hemline;

public partial class UI_HalloweenRewardExchange
{
    ActivityWare[] wares = [];

    ActivityMainData? Activity => ActivityMainTemplate.GetData(ActivityID) ?? HalloweenManager.Activity;
    HalloweenTemplateData Stall => HalloweenTemplate.Row(Activity!.ID);
    bool IsOver => (ulong)Clock.Now >= Activity!.EndTime;

    static HalloweenManager Manager => HalloweenManager.Instance;

    string Found => !IsOver && Manager.HalloweenDataFromServer is { } told ? Texts.UI_HalloweenRewardExchange.CollectText(told.receivedtimes, Manager.WithinReach) : "";
    string Tonight => IsOver ? Texts.UI_HalloweenRewardExchange.GetTreasureOver : Manager.HalloweenDataFromServer != null ? Manager.Tonight : "";
    bool IsDark => Manager.Burning.Length == 0;

    protected override string? WhyOver => ActivityManager.WhyOver(Activity);

    /// Whoever looks for lights finds the stall again when she comes home.
    protected override bool ComesBack => true;

    protected override void OnOpening()
    {
        // Without a row for the given ID the activity now in shop time steps in; keeping its ID
        // makes later readings find that same one.
        ActivityID = Activity!.ID;
        wares = [.. HalloweenManager.WaresOf(Activity).Select(ware => new ActivityWare(ActivityID, ware))];
    }

    /// To the chapter in which the first of them stands.
    void GoToStages()
    {
        // With nothing burning the pattern fails, and the player is told why instead.
        if (Manager.Burning is [var nearest, ..]) UI_Stage.Open(ChapterFirst: nearest.StageID);
        else MessageBox.ShowRoll(Tonight, "lantern");
    }
}
