namespace Hemline;

public partial class UI_BattlePass_VipInfo
{
    static string HighTip => BattlePassManager.Instance.Pass.buyflag == BattlePassRewardType.Primary ? Texts.UI_BattlePass.LowToHighBuyTip : Texts.UI_BattlePass.HighBuyTip;
}
