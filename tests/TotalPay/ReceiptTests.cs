/*
 * Checks which payments count on the receipt and how its rewards reach the player, by claim while
 * the activity runs or by mail after its end. A payment counts by the moment it was made in the
 * store, even if the server learns of it later. The tests move the clock to the edges of the
 * activity, pay through a test store and compare replies, refusals and letters.
 */
namespace Hemline.Tests;

public class ReceiptTests : PlayedServer
{
    static readonly ActivityMainData till = ActivityMainTemplate.All.First(activity => activity.Type == ActivityType.TotalPay);
    static readonly ActivityTotalPayRewardData[] rewards = ActivityTotalPayTemplate.GetActivityTotalPayRewardList(till.ID);

    [Fact]
    public void What_is_paid_while_the_till_prints_brings_one_thing_after_the_other_and_what_is_forgotten_comes_by_mail()
    {
        WaitUntil(till.StartTime - 60);
        var mabel = SignIn("mabel");
        mabel.Pay("normal_4800");
        Assert.Equal(ErrorCode.ActivityOver, Refusal(() => mabel.Payment.activityreward(rewards[0].RewardID)));
        Wait(60);
        mabel.SignIn();
        // The large payment from a minute before the start has left nothing on the receipt.
        Assert.Equal(0, mabel.Payment.getactivitypay().num);
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.Payment.activityreward(rewards[0].RewardID)));

        // Exactly as much as the third one wants.
        mabel.Pay("normal_480");
        mabel.Pay("normal_480");
        // Meeting the target exactly has to be enough, for the third reward comes by mail below on
        // this sum alone.
        Assert.Equal(rewards[2].TargetPay, mabel.Payment.getactivitypay().num);
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.Payment.activityreward(rewards[1].RewardID)));
        // She can't have heard of it before that contest.
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.Payment.activityreward(rewards[0].RewardID)));
        mabel.HearOf(till);
        // Claims the first two in their order and leaves the third, which is paid for as well, for
        // the letter.
        foreach (var reward in rewards[..2])
        {
            var reply = mabel.Payment.activityreward(reward.RewardID);
            // The reward just claimed stands last in the list of gifts.
            Assert.Equal((reward.RewardItems.Length, reward.RewardID), (reply.items.Length, reply.gifts[^1]));
            Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.Payment.activityreward(reward.RewardID)));
        }

        WaitUntil(till.EndTime);
        mabel.SignIn();
        for (var beat = 0; beat < 2; beat++) mabel.Tick();
        // What she pays from now on stands on no receipt.
        mabel.Pay("normal_4800");
        mabel.Tick();
        // A single letter with the third reward alone: the first two were claimed, and the large
        // payment after the end has neither reached a further one nor brought a second letter.
        Assert.Equal(rewards[2].RewardItems, Assert.Single(mabel.Letters("TotalPay.Over")).Items);
        Assert.Equal(ErrorCode.ActivityOver, Refusal(() => mabel.Payment.activityreward(rewards[2].RewardID)));
    }

    /// Her line was bad at midnight, and the store only heard of her next morning.
    [Fact]
    public void What_is_paid_in_the_last_minute_is_on_the_receipt_whenever_it_is_made_good()
    {
        WaitUntil(till.EndTime - 60);
        var mabel = SignIn("mabel");
        // Paid in the store, but the server isn't told until Bring. By then the activity has been
        // over for 59 minutes.
        var paid = mabel.TestStore.pay("normal_120");
        Wait(3600);
        mabel.SignIn();
        mabel.Tick();
        // Nothing is known of the payment yet, so the letter further down can only come from what
        // Bring delivers.
        Assert.Empty(mabel.Letters("TotalPay.Over"));

        mabel.Bring(paid, "normal_120");
        for (var beat = 0; beat < 2; beat++) mabel.Tick();
        Assert.Equal(rewards[0].RewardItems, Assert.Single(mabel.Letters("TotalPay.Over")).Items);
    }

    [Fact]
    public void Whoever_may_spend_least_in_a_month_still_gets_to_the_end_of_the_receipt()
    {
        WaitUntil(till.StartTime);
        var mabel = SignIn("mabel");
        mabel.Payment.setage(AgeBracket.Under16);
        // Pays in steps of one product until the last target is met, and asks check before each
        // payment, as the age bracket has been set.
        while (mabel.Payment.getactivitypay().num < rewards[^1].TargetPay)
        {
            mabel.Payment.check();
            mabel.Pay("normal_960");
        }
        mabel.HearOf(till);
        foreach (var reward in rewards) mabel.Payment.activityreward(reward.RewardID);
        // Start and end lie in one month, so no new month can come to her help with a fresh
        // allowance. The end itself is already outside, hence the second taken off.
        Assert.Equal(Calendar.StartOfMonth(till.StartTime), Calendar.StartOfMonth(till.EndTime - 1));
    }
}
