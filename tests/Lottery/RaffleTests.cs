/*
 * Checks the raffle from the bare draw up to letters, free tickets and the pattern shop. Draws
 * fall at the times in BanBuyTime and are made up for when a player next signs in or ticks, so the
 * tests move the clock past a draw and then let somebody look. Winners are compared with the
 * letters that pay them, which PrizesOf collects by title. Season 1 is the one played; season 2
 * serves as the one that comes later.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class RaffleTests : PlayedServer
{
    static readonly ActivityLotteryTemplateData season = ActivityLotteryTemplate.Row(1), spring = ActivityLotteryTemplate.Row(2);
    static readonly ActivityMainData activity = ActivityLotteryTemplate.ActivityOf(season.SeasonID)!;

    [Fact]
    public void Of_100_000_tickets_each_wins_as_often_as_chance_allows()
    {
        const int Holders = 10, Draws = 20_000, Prizes = 12;
        // Holders one to nine have 1,000 to 9,000 tickets, 45,000 together, and the tenth has the
        // other 55,000.
        int[] tickets = [.. Enumerable.Range(1, Holders).Select(holder => holder == Holders ? 55_000 : holder * 1_000)];
        var (luck, won) = (new Luck(), new int[Holders]);
        for (var draw = 0; draw < Draws; draw++)
            foreach (var holder in Drum.Draw(tickets, Prizes, luck, "raffle")) won[holder]++;

        Assert.Equal(100_000, tickets.Sum());
        for (var holder = 0; holder < Holders; holder++)
        {
            var (share, all) = (tickets[holder] / 100_000.0, (double)Draws * Prizes);
            // The bounds are five standard deviations either side of the expected wins. The first
            // holder has 1% of 240,000 prizes: 2,400 expected, a deviation of about 49, so roughly
            // 2,156 to 2,644 is accepted.
            Assert.InRange(won[holder], share * all - 5 * Math.Sqrt(all * share * (1 - share)), share * all + 5 * Math.Sqrt(all * share * (1 - share)));
        }
        // With three tickets for twelve prizes each ticket wins once and the drum stops: holder 0
        // comes up twice, holder 1 once.
        Assert.Equal([0, 0, 1], Drum.Draw([2, 1], Prizes, luck, "raffle").Order());
    }

    [Fact]
    public async Task Whoever_stands_on_the_list_of_winners_has_been_paid_and_nobody_else()
    {
        TestPlayer[] players = [SignIn("mabel"), SignIn("ada"), SignIn("ruth")];
        WaitUntil(season.StartTime);
        foreach (var (player, tickets) in players.Zip([60_000, 30_000, 10_000]))
        {
            player.SignIn();
            player.Do(account => account.Grant(season.LotteryItemID, tickets));
            player.Tick();
        }

        // The town sleeps through some of the draws.
        WaitUntil(season.BanBuyTime[1]);
        // Nobody has looked since the tickets were handed out, so this one tick has to make up for
        // the draws at index 0 and 1.
        players[1].Tick();
        // Everybody looks at the clock in the same second.
        WaitUntil(season.BanBuyTime[2]);
        // Beats that run side by side must hold the draw once. A second one would give the groups
        // below too many winners.
        await players[2].AtOnce((account, world) => new Lottery(account, world).Beat());
        WaitUntil(season.BanBuyTime[^1]);
        players[0].SignIn();
        var winners = players[0].Activity.getlotteryrewardlist(season.SeasonID);
        // Every draw is on the list under the time it was due, not the time somebody looked.
        Assert.Equal(season.BanBuyTime, winners.Select(winner => winner.timestamp).Distinct());
        Assert.All(winners.GroupBy(winner => winner.timestamp), draw =>
            Assert.Equal([season.FirstNum, season.SecondNum, season.ThirdNum], draw.GroupBy(winner => winner.rewardlevel).OrderBy(level => level.Key).Select(level => level.Count())));

        foreach (var player in players)
        {
            var letters = PrizesOf(player);
            Assert.Equal(
                winners.Where(winner => winner.openid == player.Id).Select(winner => $"Lottery.{winner.rewardlevel}").Order(),
                letters.Select(letter => letter.Title).Order());
            // The title ends in the prize level, so the last character minus '0' gives the number;
            // this works for levels of one digit.
            Assert.All(letters, letter => Assert.Equal(season.PrizeOf(letter.Title[^1] - '0'), letter.Items));
        }
    }

    [Fact]
    public void Nobody_wins_the_suit_who_has_it_while_others_hold_numbers()
    {
        TestPlayer[] players = [SignIn("mabel"), SignIn("ada")];
        var ruth = SignIn("ruth");
        // Ruth has every piece of the first prize before the first draw.
        ruth.Own([.. season.PrizeOf(1).Select(piece => piece.TemplateID)]);
        WaitUntil(season.StartTime);
        foreach (var player in players.Append(ruth))
        {
            player.SignIn();
            // She holds half of all tickets, so a draw that ignored what she owns would probably
            // pick her.
            player.Do(account => account.Grant(season.LotteryItemID, player == ruth ? 2_000_000 : 1_000_000));
            player.Tick();
        }
        WaitUntil(season.BanBuyTime[1]);
        players[0].SignIn();
        var winners = players[0].Activity.getlotteryrewardlist(season.SeasonID);
        // Two draws have been held, and the first prizes went once to each of the others. Whoever
        // won the suit in the first draw counts as having it in the second.
        Assert.Equal(players.Select(player => player.Id).Order(), winners.Where(winner => winner.rewardlevel == 1).Select(winner => winner.openid).Order());
        // Passing somebody over must not lose a prize: both draws still give out their full
        // number.
        Assert.Equal(2 * (season.FirstNum + season.SecondNum + season.ThirdNum), winners.Length);
    }

    /// <summary>
    /// The first case looks in exactly when the last draw is due, the second long after it.
    /// </summary>
    [Theory, InlineData(1u), InlineData(90 * Calendar.DaySeconds)]
    public void A_number_bought_in_the_last_second_lies_on_the_floor_however_late_somebody_looks(uint late)
    {
        var (mabel, ada) = (SignIn("mabel"), SignIn("ada"));
        WaitUntil(season.BanBuyTime[^1] - 1);
        foreach (var player in new[] { mabel, ada }) player.SignIn();
        // Mabel doesn't sign in or tick after this, so it is Ada's sign-in that must find her
        // tickets and hold the draw.
        mabel.Do(account => account.Grant(season.LotteryItemID, 10_000_000));
        Wait(late);
        ada.SignIn();
        Assert.NotEmpty(PrizesOf(mabel));
    }

    static Mail[] PrizesOf(TestPlayer player) =>
        [.. Enumerable.Range(1, ActivityLotteryTemplateData.Levels).SelectMany(level => player.Letters($"Lottery.{level}"))];

    [Fact]
    public void Tickets_on_the_house_come_once_and_notices_until_they_are_read()
    {
        var mabel = SignIn("mabel");
        Assert.Equal(ErrorCode.LotteryOver, Refusal(() => mabel.Activity.getfreelottery(season.SeasonID)));
        WaitUntil(season.StartTime);
        mabel.SignIn();
        // The season is running, but the free tickets are only there once she has heard of the
        // activity.
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.Activity.getfreelottery(season.SeasonID)));
        mabel.HearOf(activity);
        Assert.Equal(season.SendLotteryNum, mabel.Activity.getfreelottery(season.SeasonID).items.num);
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.Activity.getfreelottery(season.SeasonID)));
        Assert.Equal(ErrorCode.LotteryOver, Refusal(() => mabel.Activity.getfreelottery(spring.SeasonID)));

        mabel.Do(account => account.Grant(season.LotteryItemID, 1_000_000));
        mabel.Tick();
        WaitUntil(season.BanBuyTime[0]);
        mabel.SignIn();
        var told = mabel.StateOf<ActivityLotteryData>(activity.ID)!;
        Assert.Equal((1, 1, 0), (told.redpoint, told.banbuy, told.firstin));
        // Nobody else has been given tickets, so the first prize must be hers and heads the
        // notices.
        Assert.Equal(1, told.rewardnotice[0]);
        // The two calls take different keys: the red point goes by season, the notices by
        // activity.
        mabel.Activity.setlotteryredpoint(season.SeasonID);
        mabel.Activity.setlotteryreward(activity.ID);
        told = mabel.StateOf<ActivityLotteryData>(activity.ID)!;
        Assert.Equal((0, 0), (told.redpoint, told.rewardnotice.Length));

        // After the last draw they would be good for nothing.
        var ada = SignIn("ada");
        ada.HearOf(activity);
        WaitUntil(season.BanBuyTime[^1]);
        ada.SignIn();
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => ada.Activity.getfreelottery(season.SeasonID)));
    }

    [Fact]
    public void Patterns_cost_what_the_shelf_says_and_later_their_full_price()
    {
        // A ware is keyed by the season's shop and its own number, so the same number in another
        // shop is another row.
        ActivityShopTemplateData Ware(int id) => ActivityShopTemplate.Row((ActivityLotteryTemplate.ShopOf(season.SeasonID), id));
        var (mabel, ada) = (SignIn("mabel"), SignIn("ada"));
        foreach (var player in new[] { mabel, ada })
        {
            player.HearOf(activity);
            player.Do(account => account.Grant(ItemID.Gold, 10_000));
        }
        Assert.Equal(ErrorCode.ActivityOver, Refusal(() => Buy(mabel, 1)));

        WaitUntil(season.BanBuyTime[0]);
        mabel.SignIn();
        // At the moment of a draw the shop is shut; an hour later it sells again.
        Assert.Equal(ErrorCode.CatOnHatch, Refusal(() => Buy(mabel, 1)));
        Wait(3600);
        Assert.Equal(Ware(1).DiscountPrice, Paid(mabel, 1));
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => Buy(mabel, 1)));

        // Between the raffles nobody opens the hatch.
        WaitUntil(activity.ShopEndTime);
        mabel.SignIn();
        Assert.Equal(ErrorCode.ActivityOver, Refusal(() => Buy(mabel, 2)));
        WaitUntil(spring.StartTime);
        ada.SignIn();
        // Ada buys the same ware through the same activity, but the raffle is over by now and the
        // discount with it.
        Assert.Equal(Ware(1).OriginalPrice, Paid(ada, 1));

        void Buy(TestPlayer player, int id) => player.Shop.activityexchange(activity.ID, activity.Param1, id, num: 1);

        // The price is taken from the purse before and after, not from the table, and exactly one
        // piece must have arrived.
        int Paid(TestPlayer player, int id)
        {
            var before = player.Count(ItemID.Gold);
            Buy(player, id);
            Assert.Equal(1, player.Count(Ware(id).GoodsID));
            return before - player.Count(ItemID.Gold);
        }
    }
}
