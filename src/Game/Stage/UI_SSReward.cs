namespace Hemline;

public partial class UI_SSReward
{
    public async void Claim(int tier)
    {
        var items = await Call(StageManager.Instance.GetSSRewardComplete(tier));
        if (items.Length > 0) UI_ItemGet.Open(items);
    }

    /// A pack says what is in it.
    public static void ShowPack(TemplateIDCount reward)
    {
        if (ItemManager.CreateItem(reward.TemplateID) is { Type: ItemType.Gift } pack) UI_GiftInfo.Open([.. ItemManager.GetGiftItemInfo(pack)]);
    }
}

public partial class UI_SSReward_SSRewardList_Item
{
    TemplateIDCount Second => tier.Data.Reward[^1];
    int Missing => tier.Data.SSNum - window.chapter.SSCount.Count;
    bool CanGet => Missing <= 0 && !tier.IsGot;
}
