/*
 * Shows what buying a track would bring: all of its prizes, and those to be had at once. Both
 * lists are worked out when the window opens.
 */
namespace Hemline;

public partial class UI_BattlePass_ViewReward
{
    readonly ActivityMainData? season = Manager.Activity;
    BattlePassReward[] all = [], atOnce = [];

    static BattlePassManager Manager => BattlePassManager.Instance;

    bool IsHeld => Manager.Pass.buyflag >= viewTag;
    StoreTemplateData Product => StoreTemplate.Row(BattlePassProduct.For(viewTag, Manager.Pass.buyflag));
    string Price => IsHeld ? Texts.UI_BattlePass.Held : Texts.UI_DiamondItem.PriceText(Product.Money);

    protected override string? WhyOver => ActivityManager.WhyOver(season);

    protected override void OnOpening()
    {
        var held = Manager.Pass.buyflag;
        // The product may bring score of its own, so the level is the one she would have after
        // buying.
        var level = Manager.ScoreToLevel(Manager.Pass.exp + BattlePassProduct.Of(Product.ProductID, held).Score);
        // Tracks up to the held one are left out: whoever holds Primary and views Advanced isn't
        // shown Primary's prizes again.
        var opened = Enum.GetValues<BattlePassRewardType>().Where(track => track > held && track <= viewTag).ToArray();
        (all, atOnce) = (Of(Manager.Levels), Of(Manager.Levels.Where(row => row.Level <= level)));

        BattlePassReward[] Of(IEnumerable<BattlePassRewardTemplateData> rows) => BattlePassReward.Merge(from row in rows from track in opened select (row, track));
    }
}
