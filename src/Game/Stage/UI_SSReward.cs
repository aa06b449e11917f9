/*
 * Fetches the state of the SS rewards on opening and claims them by tier, showing gifts only if
 * items came back.
 */
namespace Hemline;

public partial class UI_SSReward
{
    protected override async void OnOpening() => await Call(StageManager.Instance.AskForSSRewards());

    public async void Claim(int tier)
    {
        var items = await Call(StageManager.Instance.GetSSRewardComplete(tier));
        if (items.Length > 0) Gifts.Show(items);
    }
}

public partial class UI_SSReward_SSRewardList_Item
{
    TemplateIDCount Second => tier.Data.Reward[^1];
    int Missing => tier.Data.SSNum - window.chapter.SSCount.Count;
    /// <summary>
    /// While ChapterSS_GotReward is null, nothing can be claimed.
    /// </summary>
    bool CanGet => StageManager.Instance.ChapterSS_GotReward != null && Missing <= 0 && !tier.IsGot;
}
