namespace Hemline;

public partial class UI_ActivitySelectSuit
{
    SuitData[] suits = [];

    ActivityMainData Activity => ActivityMainTemplate.Row(ActivityID);

    /// The market may fold up while she looks through the rail.
    bool IsOpen => suits.Length > 0 && ActivityManager.PhaseOf(Activity) is not (ActivityPhase.ToCome or ActivityPhase.Over);

    /// Whoever has looked through the rail finds the stall again.
    protected override bool ComesBack => true;

    protected override void OnOpening() => suits = [.. ActivitySelectSuitManager.WaresOf(Activity).Select(ware => SuitTemplate.Row(ware.GoodsID))];

    void Choose() => UI_ActivitySelectSuitExChange.Open(ActivityID);
}
