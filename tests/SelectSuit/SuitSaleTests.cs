/*
 * Checks the sale in which each player may buy one suit of several. The wares come from the
 * activity's own row, and purchases go through Buy, except where fifty calls meet and
 * ActivityShops.Sell is called directly. The purses are filled to exact sums, so that a refusal
 * can be told from a lack of money.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class SuitSaleTests : PlayedServer
{
    static readonly ActivityMainData sale = ActivityMainTemplate.All.First(activity => activity.Type == ActivityType.SelectSuit);
    /// <summary>
    /// Param1 is text, so the number of the shop is compared in its written form.
    /// </summary>
    static readonly ActivityShopTemplateData[] wares = [.. ActivityShopTemplate.All.Where(ware => $"{ware.ShopID}" == sale.Param1)];

    [Fact]
    public void A_suit_is_sold_whole_to_whoever_can_pay_for_it_and_only_one_to_each()
    {
        var (first, second) = (wares[0], wares[1]);
        var mabel = SignIn("mabel");
        mabel.Do(player => player.Pay(ItemID.Ruby, player.Count(ItemID.Ruby)));
        // With the purse emptied first, she is exactly one short of the price.
        mabel.Do(player => player.Grant(ItemID.FreeRuby, first.OriginalPrice - 1));
        Refusal(() => Buy(mabel, first));
        Assert.All(first.Contents, piece => Assert.Equal(0, mabel.Count(piece.TemplateID)));

        // The missing 1 plus the price of the second suit: after buying the first she can still
        // afford the second, so what refuses it later is the limit.
        mabel.Do(player => player.Grant(ItemID.FreeRuby, 1 + second.OriginalPrice));
        Assert.Equal(ErrorCode.NotOpen, Refusal(() => Buy(mabel, first)));
        // Until she has heard of the sale she is told NotOpen; the same purchase goes through
        // afterwards.
        mabel.HearOf(sale);
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => Buy(mabel, first, num: 2)));
        var reply = Buy(mabel, first);
        // What remains is exactly the second suit's price, so the first was paid once and in full.
        Assert.Equal((first.Contents.Count(), 1, second.OriginalPrice), (reply.items.Length, reply.buynum, mabel.Count(ItemID.Ruby)));
        Assert.All(first.Contents, piece => Assert.Equal(1, mabel.Count(piece.TemplateID)));
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => Buy(mabel, second)));

        // Whoever has all of it already is spared paying for nothing.
        var rose = SignIn("rose");
        rose.HearOf(sale);
        rose.Own([.. first.Contents.Select(piece => piece.TemplateID)]);
        rose.Do(player => player.Grant(ItemID.FreeRuby, 5_000));
        Assert.Equal(ErrorCode.OwnedAlready, Refusal(() => Buy(rose, first)));

        WaitUntil(sale.LastEnd);
        rose.SignIn();
        Assert.Equal(ErrorCode.ActivityOver, Refusal(() => Buy(rose, second)));
    }

    [Fact]
    public async Task Fifty_of_her_devices_at_once_still_get_one_suit()
    {
        var mabel = SignIn("mabel");
        // Enough for fifty suits, so her purse can't be what stops the others.
        mabel.Do(player => player.Grant(ItemID.FreeRuby, 50 * wares[0].OriginalPrice));
        var before = mabel.Count(ItemID.Ruby);
        // One call of all those sent succeeds, and the purse below confirms that the rest took no
        // payment either.
        Assert.Equal(1, await mabel.AtOnce((player, world) => new ActivityShops(player, world).Sell(wares[0].ShopID, wares[0].ID, 1)));
        Assert.Equal(before - wares[0].OriginalPrice, mabel.Count(ItemID.Ruby));
    }

    static ActivityShopBuyItemReceiveData Buy(TestPlayer player, ActivityShopTemplateData ware, int num = 1) => player.Shop.activityexchange(sale.ID, null, ware.ID, num);
}
