/*
 * Shows one contest of a season before she enters it: her rosette so far, the ways in, and what
 * the grades pay in the season's currency. OnOpening derives it all from stageID, so that has to
 * be set before.
 */
namespace Hemline;

/// What a grade pays of the event's currency.
public sealed record GradePay(StagePingjia Grade, int Item, int Count)
{
    public string Rosette => StageStops_StageList_Item.RosetteOf(Grade);
}

public partial class UI_ActivityStageInfo
{
    Stage stage = null!;
    WaysIn ways = null!;
    GradePay[] pays = [];

    /// <summary>
    /// Without a status yet, the rosette is that of grade F.
    /// </summary>
    string Rosette => StageStops_StageList_Item.RosetteOf(stage.Status?.pingjia ?? StagePingjia.F);

    protected override string? WhyOver => StageStart.IsOver(new(stageID)) ? Texts.UI_ActivityStage.Over : null;

    protected override void RegisterEvents() => Listen(UI_StageTips.UpdateStageTipsCacheEvent, tab => Toggle = tab);

    protected override void OnOpening()
    {
        stage = new(stageID);
        ways = Own(new WaysIn(stage, () => null, () => { }));
        // The chapter of such a contest has the same ID as its activity.
        var coin = ActivityMainTemplate.Row(stage.StageInfo.ChapterID).CollectTemplateID;
        // Runs from SS down to A and leaves out other rewards: if S_Reward holds 30 of the coin
        // and a dress, only the 30 are listed. A grade that pays no coin gets no entry.
        pays =
        [
            .. from paid in new[] { (StagePingjia.SS, stage.StageInfo.SS_Reward), (StagePingjia.S, stage.StageInfo.S_Reward), (StagePingjia.A, stage.StageInfo.A_Reward) }
               from reward in paid.Item2
               where reward.TemplateID == coin
               select new GradePay(paid.Item1, coin, reward.Count),
        ];
    }

    protected override void OnOpen()
    {
        // Toggle holds the tab last told by the tips' event; at 0 no tips are opened.
        if (Toggle > 0) UI_StageTips_Simple.Open(stage, Toggle);
    }
}
