/*
 * Shows the rewards as a till's receipt and claims them one at a time. What is paid and had is
 * read from the manager at each use, so its replies show here without a copy to renew; only the
 * list of rewards is kept from OnOpening.
 */
namespace Hemline;

public partial class UI_ActivityTotalPay
{
    /// A till prints upwards: what comes first lies lowest.
    ActivityTotalPayRewardData[] rewards = [], lines = [];

    static ActivityTotalPayManager Manager => ActivityTotalPayManager.Instance;

    ActivityMainData Activity => ActivityMainTemplate.Row(ActivityID);
    ActivityTotalPayRewardData? Next => Manager.NextOf(rewards);
    bool IsComplete => Next == null;
    bool CanClaim => Next is { } next && Manager.CanClaim(next);
    int Paid => Manager.PayData.num;

    /// After the last one nothing more is to come.
    int Target => (Next ?? rewards[^1]).TargetPay;

    protected override string? WhyOver => ActivityManager.WhyOver(ActivityID);

    protected override void OnOpening()
    {
        rewards = ActivityTotalPayTemplate.GetActivityTotalPayRewardList(ActivityID);
        lines = [.. rewards.Reverse()];
        Manager.Fetch();
    }

    /// Whatever she has bought there excites the till.
    async void GoToCounter()
    {
        // Kept from before the store opens, as Paid reads the manager's newest number after it.
        var before = Paid;
        UI_DiamondStore.Open();
        await Call(UIManager.Closed(nameof(UI_DiamondStore)));
        if (Paid == before) return;
        AudioManager.Instance.PlaySound("sound/effects/score_count");
        await Shake(controls.Till);
    }

    async void Claim()
    {
        // CanClaim is true only when Next isn't null, so the reward is there.
        if (CanClaim) await Call(Manager.GetReward(Next!));
        else MessageBox.ShowRoll(IsComplete ? Texts.UI_ActivityTotalPay_CannotGetAllEnd : Texts.UI_ActivityTotalPay_CannotGetNoMoney);
    }
}

public partial class UI_ActivityTotalPay_RewardPlaneItemParent_Item
{
    static ActivityTotalPayManager Manager => ActivityTotalPayManager.Instance;

    bool IsTaken => Manager.HasHad(reward);
    bool IsPrinted => Manager.PayData.num >= reward.TargetPay;
    /// <summary>
    /// Doesn't look at the order: with targets 10 and 30 and 30 paid, both lines can be claimed,
    /// while the window's Claim takes the 10 first.
    /// </summary>
    bool CanClaim => Manager.CanClaim(reward);
}
