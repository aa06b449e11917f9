/*
 * Checks on a test server which spending fills the stamp card, when its rewards can be claimed,
 * and what comes by mail once it is over. The tests move the server's clock around the card's
 * start and end, grant and pay through the account, and compare the error codes of refused claims.
 * A player has to hear of the card before she can claim or get a letter, but what she spends on it
 * before hearing counts all the same.
 */
namespace Hemline.Tests;

public class StampCardTests : PlayedServer
{
    const int ThreeDays = 3 * Calendar.DaySeconds;

    static readonly ActivityMainData card = ActivityMainTemplate.All.First(activity => activity.Type == ActivityType.ActivityTotalCost);
    /// <summary>
    /// The tests pick rows by their place and rely on targets that rise with it: the first is
    /// reached before the second, and the last one's target covers all.
    /// </summary>
    static readonly ActivityTotalCostTemplateData[] rewards = [.. ActivityTotalCostTemplate.All.Where(row => row.ActivityID == card.ID)];

    [Fact]
    public void The_card_is_stamped_for_diamonds_spent_while_it_lies_there_and_pays_once()
    {
        var (first, second) = (rewards[0], rewards[1]);
        WaitUntil(card.StartTime - ThreeDays);
        var mabel = SignIn("mabel");
        // The free and bought diamonds together leave exactly the first and second target less one
        // after the 5,000 are gone, enough for the payments on the card below.
        mabel.Do(account => account.Grant(ItemID.FreeRuby, first.TargetNum + 4_999));
        mabel.Do(account => account.Grant(ItemID.BoughtRuby, second.TargetNum));
        mabel.Do(account => account.Pay(ItemID.Ruby, 5_000));
        // The same code is given before the card starts as after it has ended.
        Assert.Equal(ErrorCode.CardIsOver, Claim(mabel, first));
        TestServer.Current.Clock.Skip(ThreeDays);

        // What she spent before, or in brass, is no concern of these shops, and what ended in her purse neither.
        mabel.SignIn();
        // These run out after 60 seconds and the wait is 100, so they leave the purse without
        // having been paid for anything.
        mabel.Do(account => account.Grant(ItemID.BoughtRuby, first.TargetNum, endTime: account.Now + 60));
        Wait(100);
        mabel.Tick();
        mabel.Do(account => account.Grant(ItemID.Gold, 5_000));
        mabel.Do(account => account.Pay(ItemID.Gold, 5_000));
        // One diamond short of the first target, so the claim after HearOf is refused for the
        // missing stamp alone.
        mabel.Do(account => account.Pay(ItemID.Ruby, first.TargetNum - 1));
        // She can't have heard of it before that contest.
        Assert.Equal(ErrorCode.NothingToClaim, Claim(mabel, first));
        mabel.HearOf(card);
        Assert.Equal(ErrorCode.StampsMissing, Claim(mabel, first));

        mabel.Tick();
        mabel.Do(account => account.Pay(ItemID.Ruby, 1));
        Assert.True(mabel.Hears(SyncFlag.Activity));
        var reply = mabel.Activity.gettotalcostreward(card.ID, first.ID);
        Assert.Equal(first.Reward.Length, reply.items.Length);
        // The total is exactly the first target. The 5,000 from before the start, the expired
        // diamonds or the brass would each have made it larger.
        Assert.Equal((first.TargetNum, first.ID), (reply.totalcost, Assert.Single(reply.allreceiveidarray)));
        Assert.Equal(ErrorCode.StampsPaid, Claim(mabel, first));
        Assert.Equal(ErrorCode.StampsMissing, Claim(mabel, second));

        // A later reward doesn't wait for the ones before it.
        mabel.Do(account => account.Grant(ItemID.FreeRuby, rewards[^1].TargetNum));
        // Brings the total past every target. The second reward could be claimed from here on and
        // is left lying on purpose, for the letter.
        mabel.Do(account => account.Pay(ItemID.Ruby, rewards[^1].TargetNum));
        mabel.Activity.gettotalcostreward(card.ID, rewards[^1].ID);
        WaitUntil(card.EndTime);
        Assert.Equal(ErrorCode.CardIsOver, Claim(mabel, second));

        // Whatever she has left there comes by mail, once.
        mabel.SignIn();
        for (var beat = 0; beat < 2; beat++) mabel.Tick();
        // The first and the last were claimed, so the letter holds those in between. Counts are
        // added up on both sides, which leaves open how equal things are put together, and Single
        // fails if the second beat sends another letter.
        Assert.Equal(rewards[1..^1].SelectMany(row => row.Reward).Sum(item => item.Count), Assert.Single(mabel.Letters("TotalCost.Over")).Items.Sum(item => item.Count));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_whoever_has_heard_of_the_card_finds_a_letter_from_it(bool hasHeard)
    {
        WaitUntil(card.StartTime);
        var mabel = SignIn("mabel");
        // Both cases spend the same; only this call decides whether a letter comes.
        if (hasHeard) mabel.HearOf(card);
        mabel.Do(account => account.Grant(ItemID.FreeRuby, rewards[0].TargetNum));
        mabel.Do(account => account.Pay(ItemID.Ruby, rewards[0].TargetNum));
        WaitUntil(card.EndTime);
        // Nobody stamps it any more.
        mabel.Do(account => account.Grant(ItemID.FreeRuby, rewards[1].TargetNum));
        mabel.Do(account => account.Pay(ItemID.Ruby, rewards[1].TargetNum));
        mabel.SignIn();
        mabel.Tick();
        // What she hears later opens no card that is over.
        mabel.HearOf(card);
        mabel.Tick();
        // Only the first reward was reached in time. Without a letter the right side is simply
        // empty, and a second letter would make it too long.
        Assert.Equal(hasHeard ? rewards[0].Reward : [], mabel.Letters("TotalCost.Over").SelectMany(letter => letter.Items));
    }

    /// <summary>
    /// For claims that are meant to be refused; those that should succeed call the server directly
    /// and look at the reply.
    /// </summary>
    static int Claim(TestPlayer player, ActivityTotalCostTemplateData row) => Refusal(() => player.Activity.gettotalcostreward(row.ActivityID, row.ID));
}
