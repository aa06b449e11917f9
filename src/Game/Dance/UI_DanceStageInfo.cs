/*
 * The sheet of one stage, where a dance is started or more dances are bought. Both go through
 * DanceManager, from whose counts Left and ResetsLeft are worked out at each reading.
 */
namespace Hemline;

public partial class UI_DanceStageInfo
{
    DanceStageData stage = null!;
    NPCData partner = null!;

    /// What the paper says today.
    string News => Calendar.Today((ulong)Clock.Now) % Papers is > 0 and var day ? Localization.GetText($"Dance.{stage.ID}.Call.{day + 1}") : Localization.GetText(stage.StageDescIndex);
    /// <summary>
    /// The days take turns by their remainder: 0 shows the stage's own description, 1 the text
    /// Call.2 and 2 the text Call.3.
    /// </summary>
    const int Papers = 3;

    static DanceManager Manager => DanceManager.Instance;
    int Left => Manager.GetGameCount(stage);
    int ResetsLeft => Manager.GetResetCount(stage);

    /// Dances end before the ball does: its counter stays.
    protected override string? WhyOver => Manager.Ball is { } ball && ball.EndTime <= (ulong)Clock.Now ? Texts.ActivityOver_TimeToExchange : null;

    protected override void OnOpening()
    {
        stage = DanceStageTemplate.Row(stageID);
        partner = NPCTemplate.Row(stage.NPC_ID);
    }

    async void Start() => await Call(Manager.AskToDance(stage.NPC_ID));

    void BuyDances()
    {
        if (ResetsLeft < 1)
        {
            MessageBox.ShowRoll(Texts.UI_StageInfo.NoLimitHintText, "clock");
            return;
        }
        // A stage that still has resets must have a price, or this throws.
        var price = stage.ResetPrice!.Count;
        UI_DiamondBuyHint.Open(Texts.UI_DanceStageInfo.ResetCountTips(price), price, Buy, picture: partner.HalfIcon, countText: Texts.UI_PowerBuy.CountText(ResetsLeft));
    }

    async void Buy() => await Call(Manager.BuyDances(stage));
}
