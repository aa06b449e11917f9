namespace Hemline;

public partial class ExchangeShelf
{
    int Held => ItemManager.Instance.GetItemNum(coin);

    /// To which the last piece of clothing on a shelf belongs, or 0.
    public static int SuitIn(ActivityRewardData[] wares) => wares.Select(ware => EquipItemTemplate.GetData(ware.Reward.TemplateID)?.SuitID ?? 0).LastOrDefault(id => id > 0);

    /// Of what never runs out, one can have many at once.
    public void Choose(ActivityRewardData ware)
    {
        if (Held < ware.CostInfo) MessageBox.Show(Texts.Common.SystemPrompt, Texts.UI_DanceChangeNoPTNum);
        else if (ware.BuyLimit == 0) UI_StageRewardExchangeBuy.Open(ware, coin, num => exchange(ware, num));
        else MessageBox.Show(Texts.Common.SystemPrompt, Texts.UI_DanceConfirm_ExChangeTips(Items.NameOf(ware.Reward.TemplateID), ware.CostInfo, Items.NameOf(coin)),
            UI_MessageBox.Buttons.OKCancel, okHandler: () => exchange(ware, 1));
    }
}

public partial class ExchangeShelf_RewardList_Item
{
    int Left => Math.Max(0, ware.BuyLimit - StageExchangeManager.Instance.BoughtOf(ware));
    bool IsSoldOut => StageExchangeManager.Instance.IsSoldOut(ware);
    bool IsOwned => !IsSoldOut && StageExchangeManager.IsOwned(ware);
    bool IsCalling => StageExchangeManager.Instance.Calls(ware, window.coin);

    /// What has no more to tell than its picture is asked for, as anywhere else on its card.
    void Look()
    {
        if (!Gifts.LookInto(ware.Reward.TemplateID)) window.Choose(ware);
    }
}
