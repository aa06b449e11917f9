/*
 * Checks two ways of buying: at a temporary event and at the daily tea offer. Both tests mix
 * refused and accepted purchases and compare the balances only at the end, which shows that
 * refusals cost nothing. The event test adds its own rows to the shared tables, so that dates,
 * price and limits are known.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public partial class ServerTests
{
    [Fact]
    public void An_event_exchanges_only_while_it_is_open_as_much_as_it_allows_and_for_what_it_costs()
    {
        const int Event = 999, Limited = 1, Endless = 2, Coin = 7, Later = 100_000_000;
        // The event is open for 1,000 on either side of start. Moving on by Later lands exactly in
        // the middle.
        var start = (ulong)now + Later;
        TableManager.Instance.GetTable<ActivityMainTemplate>().Add(ActivityMainTemplate.All.First() with
        {
            ID = Event,
            Type = ActivityType.StageExchange,
            CollectTemplateID = Coin,
            StartTime = start - 1000,
            EndTime = start + 1000,
            ShopEndTime = start + 1000,
            BannerStartTime = 0,
            BannerEndTime = 0,
            Param1 = "",
            Param2 = "",
        });
        TableManager.Instance.GetTable<ActivityRewardTemplate>().Add(new(9991, Event, Limited, [new(5, 1)], CostInfo: 2, BuyLimit: 3));
        // A BuyLimit of 0 means no limit: asking for 900 below fails for want of coins, not
        // because of the limit.
        TableManager.Instance.GetTable<ActivityRewardTemplate>().Add(new(9992, Event, Endless, [new(5, 1)], CostInfo: 2, BuyLimit: 0));

        var mabel = SignIn("mabel");
        Assert.Equal(ErrorCode.NotOpen, Refusal(mabel, Take(Limited, 1)));
        Ask(mabel, new Request("developer", "clock").With("seconds", Later));
        now += Later;

        var before = Player(mabel, player => player.Count(Coin));
        // A negative number is refused even for the ware without a limit; otherwise a purchase
        // could pay coins out.
        Assert.Equal(ErrorCode.LimitReached, Refusal(mabel, Take(Endless, -1)));
        // Four exceed the limit of three and are refused whole, not cut down to three.
        Assert.Equal(ErrorCode.LimitReached, Refusal(mabel, Take(Limited, 4)));
        Ask(mabel, Take(Limited, 3));
        Assert.Equal(ErrorCode.LimitReached, Refusal(mabel, Take(Limited, 1)));
        Assert.Equal(ErrorCode.NotEnough, Refusal(mabel, Take(Endless, 900)));
        // Three wares at 2 coins each make 6, and each brings one of item 5.
        Assert.Equal((before - 6, 3), Player(mabel, player => (player.Count(Coin), player.Count(5))));

        static Request Take(int ware, int num) => new Request("stage", "activity_exchange").With("activityid", Event).With("itemid", ware).With("num", num);
    }

    [Fact]
    public void Tea_costs_diamonds_and_runs_out_for_the_day()
    {
        var mabel = SignIn("mabel");
        var before = Player(mabel, player => player.Count(ItemID.Ruby));
        Assert.Equal(ErrorCode.NotOpen, Refusal(mabel, new Request("shop", "exchange").With("shopid", 5002).With("id", Tea().ID).With("num", 1)));
        Assert.NotEqual(0, Refusal(mabel, Buy(-1)));
        Ask(mabel, Buy(4));
        // Four are bought already, so two more would make six, beyond the day's limit.
        Assert.Equal(ErrorCode.LimitReached, Refusal(mabel, Buy(2)));
        // Each tea gives 30 pep on top of the 46 she starts with: 46 + 4 * 30 = 166.
        Assert.Equal((before - 4 * Tea().Price, 46 + 4 * 30), Player(mabel, player => (player.Count(ItemID.Ruby), player.Count(ItemID.Power))));

        // The offer is looked up by the current time, which also settles its ID and price.
        ExChangeItemTemplateInfo Tea() => ExChangeItemsTemplate.PowerOffer((ulong)now)!;
        Request Buy(int num) => new Request("shop", "exchange").With("shopid", ExChangeItemsTemplate.PowerShop).With("id", Tea().ID).With("num", num);
    }
}
