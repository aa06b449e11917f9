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
}
