/*
 * Builds an exchange event with three wares in tables of its own and hands them to TableManager
 * together with Exchange, which plays the test against them. The clock first stands before the
 * event and is then moved into it. Each refusal is checked by its error code, and the counts of
 * coins and goods show that refusals cost nothing.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public partial class StageServerTests
{
    [Fact]
    public void An_event_exchanges_only_while_it_is_open_as_much_as_it_allows_and_for_what_it_costs()
    {
        const int Event = 999, Limited = 1, Endless = 2, Hat = 3, Coin = 7, Later = 100_000_000;
        // The event is open for 1000 seconds on either side of this moment, so Wait(Later) lands
        // in its middle.
        var start = Now + Later;
        var (activities, wares, hat) = (new ActivityMainTemplate(), new ActivityRewardTemplate(), EquipItemTemplate.All[0].TemplateID);
        activities.Add(ActivityMainTemplate.All.First() with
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
        wares.Add(new(9991, Event, Limited, [new(5, 1)], CostInfo: 2, BuyLimit: 3));
        // A BuyLimit of 0 sets no limit: 900 of these are refused for want of coins, not for their
        // number.
        wares.Add(new(9992, Event, Endless, [new(5, 1)], CostInfo: 2, BuyLimit: 0));
        wares.Add(new(9993, Event, Hat, [new(hat, 1)], CostInfo: 2, BuyLimit: 1));
        TableManager.Instance.With([activities, wares], Exchange);

        void Exchange()
        {
            var mabel = SignIn("mabel");
            Assert.Equal(ErrorCode.NotOpen, Refusal(() => Take(Limited, 1)));
            Wait(Later);

            var (before, dyes) = (mabel.Count(Coin), mabel.Count(5));
            // A negative number is refused even where there is no limit, or it would turn the
            // price around.
            Assert.Equal(ErrorCode.LimitReached, Refusal(() => Take(Endless, -1)));
            Assert.Equal(ErrorCode.LimitReached, Refusal(() => Take(Limited, 4)));
            Take(Limited, 3);
            // The limit counts over all her exchanges: 3 taken before and 1 now are more than 3.
            Assert.Equal(ErrorCode.LimitReached, Refusal(() => Take(Limited, 1)));
            Assert.Equal(ErrorCode.NotEnough, Refusal(() => Take(Endless, 900)));
            // Only the three went through, at 2 coins each: 6 coins gone, 3 dyes come.
            Assert.Equal((before - 6, dyes + 3), (mabel.Count(Coin), mabel.Count(5)));

            // Dye is for whoever can dye.
            var odile = SignIn("odile");
            odile.Do(player => player.Get<Systems>().All.Clear());
            Assert.Equal(ErrorCode.NotOpen, Refusal(() => odile.Stage.activity_exchange(Event, Endless, 1)));

            // Wherever she has it from, a hat is a hat.
            mabel.Own([hat]);
            Assert.Equal(ErrorCode.OwnedAlready, Refusal(() => Take(Hat, 1)));
            Assert.Equal((before - 6, 1), (mabel.Count(Coin), mabel.Count(hat)));

            void Take(int ware, int num) => mabel.Stage.activity_exchange(Event, ware, num);
        }
    }
}
