/*
 * Keeps the last PayData from the server and answers from it what is claimed, claimable or next.
 * Fetch renews it at the start, after the activities' news and after a purchase, and GetReward
 * replaces it with the reply to a claim.
 */
namespace Hemline;

/// Holds how long her receipt is, and takes along what hangs on it.
public sealed class ActivityTotalPayManager : Manager<ActivityTotalPayManager>, IActivityKind
{
    public ActivityTotalPayManager()
    {
        Listen(ActivityManager.GetAllActivityInfoFinishEvent, Fetch);
        Listen(IAPManager.BuyOverEvent, Fetch);
        Fetch();
    }

    public GetPayData PayData { get; private set; } = new(0, []);

    public static ActivityMainData? Activity => ActivityMainTemplate.GetInShopTimeData(ActivityType.TotalPay, (ulong)Clock.Now);

    public bool Is(ActivityType type) => type == ActivityType.TotalPay;

    /// Where nothing is sold for money, nobody shall hear of it.
    public bool IsThere(ActivityMainData activity) => UpdateManager.Instance.ServerMapping!.PaySwitch && ActivityManager.CanKnow(activity);

    public string Farewell => Texts.UI_ActivityTotalPay.Over;

    /// <summary>
    /// Asks only for the first reward not yet had: a later one is no news before its turn.
    /// </summary>
    public bool HasNews(ActivityMainData activity) => NextOf(ActivityTotalPayTemplate.GetActivityTotalPayRewardList(activity.ID)) is { } next && CanClaim(next);

    /// <summary>
    /// Counts rewards not yet reached as well, but none that she has had.
    /// </summary>
    public bool Awards(ActivityMainData activity, int item) =>
        ActivityTotalPayTemplate.GetActivityTotalPayRewardList(activity.ID).Any(reward => !HasHad(reward) && reward.RewardItems.Any(prize => prize.TemplateID == item));

    /// They are taken in their order. Null once she has had them all.
    public ActivityTotalPayRewardData? NextOf(ActivityTotalPayRewardData[] rewards) => Array.Find(rewards, reward => !HasHad(reward));

    public bool HasHad(ActivityTotalPayRewardData reward) => PayData.gifts.Contains(reward.RewardID);
    /// <summary>
    /// Reaching the target exactly is enough: with num 30, a TargetPay of 30 can be claimed and one
    /// of 31 can't.
    /// </summary>
    public bool CanClaim(ActivityTotalPayRewardData reward) => !HasHad(reward) && PayData.num >= reward.TargetPay;

    public async void Fetch()
    {
        // Without a running activity nothing is asked and the old PayData stays.
        if (Activity != null) PayData = await Server.Payment.getactivitypay(showLoading: false);
    }

    public async Task GetReward(ActivityTotalPayRewardData reward)
    {
        var reply = await Server.Payment.activityreward(reward.RewardID);
        PayData = new(reply.num, reply.gifts);
        Gifts.Show(reply.items);
    }
}
