namespace Hemline;

public partial class UI_BattlePass_VipInfo
{
    /// The next season may begin at once, and pays something else.
    readonly ActivityMainData? season = BattlePassManager.Instance.Activity;

    protected override string? WhyOver => ActivityManager.WhyOver(season);

    static string HighTip => BattlePassManager.Instance.Pass.buyflag == BattlePassRewardType.Primary ? Texts.UI_BattlePass.LowToHighBuyTip : Texts.UI_BattlePass.HighBuyTip;
}
