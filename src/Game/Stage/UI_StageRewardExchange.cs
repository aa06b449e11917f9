/*
 * Exchanges the coins of a stage activity for wares. OnOpening takes the activity whose shop is
 * open now and gives each ware Exchange as its way to buy. The wares are put on the shelf last,
 * after the Manager has been handed the server's gifts.
 */
namespace Hemline;

public partial class UI_StageRewardExchange
{
    ActivityMainData? activity;
    RewardWare[] wares = [];

    /// To which the last piece of clothing on the shelf belongs.
    int suit;

    public static StageExchangeManager Manager => StageExchangeManager.Instance;

    public int Coin => activity?.CollectTemplateID ?? 0;
    public int Held => ItemManager.Instance.GetItemNum(Coin);
    string Title => activity == null ? Texts.UI_ExchangeShopAll.Title : Localization.GetText(activity.TopicNameIndex);
    /// <summary>
    /// The end itself no longer counts: a shop that ends at midnight has its last day on the day
    /// before, hence one second less.
    /// </summary>
    string Until => activity == null ? "" : Texts.UI_StageRewardExchange.Until(Utility.SecondsToDay(activity.ShopEndTime - 1));
    string Hint => IsPaid ? Texts.UI_StageRewardExchange.Hint : Texts.UI_StageRewardExchange.ActivityEndHintText;
    /// <summary>
    /// Ends with EndTime, while the shop goes by ShopEndTime; after it GoToStages only shows a
    /// hint.
    /// </summary>
    bool IsPaid => activity != null && (ulong)Clock.Now < activity.EndTime;

    static ActivityMainData? Current => ActivityMainTemplate.GetInShopTimeData(ActivityType.StageExchange, (ulong)Clock.Now);
    /// <summary>
    /// Before OnOpening has set activity, the one on now is asked about.
    /// </summary>
    protected override string? WhyOver => ActivityManager.WhyOver(activity ?? Current);

    protected override bool ComesBack => true;

    protected override async void OnOpening()
    {
        activity = Current!;
        var all = RewardWare.Of(activity, Exchange);
        suit = RewardWare.SuitIn(all);
        Manager.Keep(activity.ID, (await Call(Server.Stage.activity_exchange_info(activity.ID))).gifts ?? []);
        wares = all;
    }

    async Task Exchange(ActivityRewardData ware, int num)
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
