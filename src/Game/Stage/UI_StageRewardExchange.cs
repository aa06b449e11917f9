namespace Hemline;

public partial class UI_StageRewardExchange
{
    ActivityMainData? activity;
    ActivityRewardData[] wares = [];

    /// To which the last piece of clothing on the shelf belongs.
    int suit;

    public static StageExchangeManager Manager => StageExchangeManager.Instance;

    public int Coin => activity?.CollectTemplateID ?? 0;
    public int Held => ItemManager.Instance.GetItemNum(Coin);
    string Title => activity == null ? Texts.UI_StageRewardExchangeBuy.OK : Localization.GetText(activity.TopicNameIndex);
    string Until => activity == null ? "" : Texts.UI_StageRewardExchange.Until(Utility.SecondsToDay(activity.ShopEndTime - 1));
    string Hint => IsPaid ? Texts.UI_StageRewardExchange.Hint : Texts.UI_StageRewardExchange.ActivityEndHintText;
    bool IsThere => activity?.IsOpenAt((ulong)Clock.Now) == true;
    bool IsPaid => activity != null && (ulong)Clock.Now < activity.EndTime;

    protected override bool ComesBack => true;

    protected override async void OnOpening()
    {
        activity = ActivityMainTemplate.GetInShopTimeData(ActivityType.StageExchange, (ulong)Clock.Now);
        if (activity == null) return;
        var all = ActivityRewardTemplate.Of(activity);
        suit = all.Select(ware => EquipItemTemplate.GetData(ware.Reward.TemplateID)?.SuitID ?? 0).LastOrDefault(id => id > 0);
        Manager.Keep(activity.ID, (await Call(Server.Stage.activity_exchange_info(activity.ID))).gifts ?? []);
        wares = all;
    }

    public async void Choose(ActivityRewardData ware)
    {
        if (Held < ware.CostInfo) MessageBox.Show(Texts.Common.SystemPrompt, Texts.UI_DanceChangeNoPTNum);
        else if (ware.BuyLimit == 0) UI_StageRewardExchangeBuy.Open(ware, Coin, num => Exchange(ware, num));
        else if (await Call(MessageBox.Ask(Texts.Common.SystemPrompt, Texts.UI_DanceConfirm_ExChangeTips(Items.NameOf(ware.Reward.TemplateID), ware.CostInfo, Items.NameOf(Coin)))))
            Exchange(ware, 1);
    }

    async void Exchange(ActivityRewardData ware, int num)
    {
        var reply = await Call(Server.Stage.activity_exchange(ware.ActivityID, ware.ItemID, num));
        Manager.Keep(ware.ActivityID, reply.gifts);
        UI_ItemGet.Open(reply.items);
    }

    void GoToStages()
    {
        if (!IsPaid)
        {
            MessageBox.ShowRoll(Texts.UI_StageRewardExchange.ActivityEndHintText);
            return;
        }
        UI_Stage.Open();
    }

    void ShowSuit() => UI_SuitDetailInfo.Open(id: suit);
}

public partial class UI_StageRewardExchange_RewardList_Item
{
    int Left => Math.Max(0, ware.BuyLimit - UI_StageRewardExchange.Manager.BoughtOf(ware));
    bool IsSoldOut => UI_StageRewardExchange.Manager.IsSoldOut(ware);
    bool CanTake => !IsSoldOut && window.Held >= ware.CostInfo;

    /// What has no more to tell than its picture is asked for, as anywhere else on its card.
    void Look()
    {
        if (!Gifts.LookInto(ware.Reward.TemplateID)) window.Choose(ware);
    }
}
