namespace Hemline;

public partial class UI_HalloweenRewardExchange
{
    const int FirstStage = 1010101;

    ActivityWare[] wares = [];

    ActivityMainData? Activity => ActivityMainTemplate.GetData(ActivityID) ?? HalloweenManager.Activity;
    HalloweenTemplateData Stall => HalloweenTemplate.Row(Activity!.ID);
    bool HasGone => Activity == null || ActivityManager.PhaseOf(Activity) == ActivityPhase.Over;
    bool IsOver => (ulong)Clock.Now >= Activity!.EndTime;

    string Found =>
        IsOver ? Texts.UI_HalloweenRewardExchange.GetTreasureOver
        : HalloweenManager.Instance.HalloweenDataFromServer is { } told ? Texts.UI_HalloweenRewardExchange.CollectText(told.receivedtimes, told.totaltimes)
        : "";

    /// Whoever looks for lights finds the stall again when she comes home.
    protected override bool ComesBack => true;

    protected override void OnOpening()
    {
        // It may have gone while she was on the road.
        if (HasGone) Close();
        else wares = [.. HalloweenManager.WaresOf(Activity!).Select(ware => new ActivityWare(Activity!.ID, ware))];
    }

    void GoToStages()
    {
        if (IsOver) MessageBox.ShowRoll(Texts.UI_HalloweenRewardExchange.GetTreasureOver, "lantern");
        else UI_Stage.Open(ChapterFirst: FirstStage);
    }
}
