namespace Hemline.Tests;

public class ShopServerTests : PlayedServer
{
    [Fact]
    public void A_pack_is_sold_three_times_a_day()
    {
        var mabel = SignIn("mabel");
        mabel.Buy(2, num: 3);
        Assert.Equal(3, mabel.Count(6));
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => mabel.Buy(2, num: 1)));

        Wait(86_400);
        mabel.Buy(2, num: 1);
    }

    [Fact]
    public void Tea_costs_diamonds_and_runs_out_for_the_day()
    {
        var mabel = SignIn("mabel");
        var (tea, before) = (ExChangeItemsTemplate.PowerOffer(Now)!, mabel.Count(ItemID.Ruby));
        Assert.Equal(ErrorCode.NotOpen, Refusal(() => mabel.Shop.exchange(5002, tea.ID, num: 1)));
        Refusal(() => Buy(-1));
        Buy(4);
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => Buy(2)));
        Assert.Equal((before - 4 * tea.Price, 46 + 4 * 30), (mabel.Count(ItemID.Ruby), mabel.Count(ItemID.Power)));

        void Buy(int num) => mabel.Shop.exchange(ExChangeItemsTemplate.PowerShop, tea.ID, num);
    }
}
