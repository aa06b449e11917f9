/*
 * Offers the wares of the ball for its coins. OnOpening builds them with Exchange as what a
 * purchase calls, and without a ball the list stays empty.
 */
namespace Hemline;

public partial class UI_DanceRewardExchange
{
    RewardWare[] wares = [];

    int suit;

    static DanceManager Manager => DanceManager.Instance;
    static int Coin => Manager.DanceCoinID;
    static int Held => ItemManager.Instance.GetItemNum(Coin);
    /// <summary>
    /// One second before the end, so that an end at midnight names the day before.
    /// </summary>
    static string Until => Manager.Ball == null ? "" : Texts.UI_StageRewardExchange.Until(Utility.SecondsToDay(Manager.Ball.LastEnd - 1));

    protected override string? WhyOver => ActivityManager.WhyOver(DanceManager.Instance.Ball);

    protected override bool ComesBack => true;

    protected override void OnOpening()
    {
        if (Manager.Ball == null) return;
        wares = RewardWare.Of(Manager.Ball, Exchange);
        suit = RewardWare.SuitIn(wares);
    }

    async Task Exchange(ActivityRewardData ware, int num)
    {
        var reply = await Call(Server.Dance.dance_reward(ware.ActivityID, ware.ItemID, num));
        // The new gifts are kept before the window with the items opens.
        StageExchangeManager.Instance.Keep(ware.ActivityID, reply.gifts);
        UI_ItemGet.Open(reply.items);
    }
}
