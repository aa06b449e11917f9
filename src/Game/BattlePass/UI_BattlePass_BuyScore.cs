/*
 * Sells the score that lifts the pass from the present level to a chosen one. Levels sets the
 * target, from which score and price follow; Buy checks that she can pay, asks, then sends.
 */
namespace Hemline;

public partial class UI_BattlePass_BuyScore
{
    readonly ActivityMainData? season = Manager.Activity;
    int start;
    float levels;

    static BattlePassManager Manager => BattlePassManager.Instance;

    public float Levels { get => levels; set => levels = value; }
    int Most => Manager.MaxLevel - start;
    /// <summary>
    /// The cast drops fractions: from level 4 with 2.7 chosen, the target is 6.
    /// </summary>
    int Target => start + (int)levels;
    /// <summary>
    /// Score that she has already is taken off: if the target needs 600 and she has 450, 150 are
    /// sold.
    /// </summary>
    int Score => levels > 0 ? Manager.ScoreOf(Target) - Manager.Pass.exp : 0;
    int Cost => BattlePassItem.PriceOf(BattlePassItem.Score, Score);

    string Holdings => Player.Me.Diamond < Cost
        ? Texts.UI_DiamondBuyHint.HaveNumText(Player.Me.Diamond, Player.Me.Buy_Ruby)
        : Texts.UI_PowerBuy.HaveNumText(Player.Me.Diamond, Player.Me.Buy_Ruby, Player.Me.Diamond - Cost);

    protected override string? WhyOver => ActivityManager.WhyOver(season);

    protected override void OnOpening()
    {
        start = Manager.CurLevel;
        levels = Most;
    }

    void Buy()
    {
        if (!Utility.CanPay(ItemID.Ruby, Cost)) return;
        // Fixed before the question, so the score sent is the one whose price she was shown.
        var score = Score;
        UI_DiamondBuyHint.Open(Texts.UI_BattlePass.BuyLevelConfirm(Cost, Target), Cost, () =>
        {
            Manager.SendBuyScore(score);
            Close();
        }, picture: "icons/ribbon/medal-gold");
    }
}
