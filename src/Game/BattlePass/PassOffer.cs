/*
 * Prices one track of the pass, or marks it as held, and merges the prizes of the rows that count
 * for it.
 */
namespace Hemline;

public partial class PassOffer
{
    static BattlePassManager Manager => BattlePassManager.Instance;

    bool IsHeld => Manager.Pass.buyflag >= pass;
    StoreTemplateData Product => StoreTemplate.Row(BattlePassProduct.For(pass, Manager.Pass.buyflag));
    string Price => IsHeld ? Texts.UI_BattlePass.Held : Texts.UI_DiamondItem.PriceText(Product.Money);

    /// <summary>
    /// Merged at the first read, then kept.
    /// </summary>
    BattlePassReward[] Highlights => field ??= BattlePassReward.Merge(
        Manager.Levels.Where(row => pass == BattlePassRewardType.Primary ? row.IsPrimaryReward : row.IsAdvanceReward).Select(row => (row, pass)));
}
