namespace Hemline;

/// A rare customer as the shop knows her. Data is the row of her first visit.
public sealed record RareCustomerData(MyShopCustomerData Data, int Exp, int[] GotRewardList, bool IsVip)
{
    public MyshopRareCustomerReward[] RewardList { get; } =
    [
        .. MyshopRareCustomerRewardTemplate.All.Where(row => row.CustomerID == Data.RareCustomerId)
            .Select(row => new MyshopRareCustomerReward(row, GotRewardList.Contains(row.ID))),
    ];

    public int Level => MyshopRareCustomerLevelUpTemplate.Of(Exp).Level;

    /// What is missing until the next level; 0 at the top.
    public int ExpToNextLevel => Math.Max(0, MyshopRareCustomerLevelUpTemplate.Of(Exp).Exp - Exp);

    /// The first present that hasn't been taken.
    public MyshopRareCustomerReward? RewardDataNow => Array.Find(RewardList, reward => !reward.IsGot);
    public bool CanClaimReward => RewardDataNow is { } reward && reward.Reward.Level <= Level;

    /// Her story begins with a stage, as that of the shop did.
    public bool IsUnlocked => IsKnown && IsTold;
    bool IsKnown => MyShopManager.Instance.ShopLevel >= Data.UnlockLevel;
    bool IsTold => Data.AfterStage <= SystemTemplate.Row(SystemID.MyShop).UnlockStageID || StageManager.Instance.IsStageCompleted(Data.AfterStage);

    public string WhyLocked => IsKnown
        ? Texts.UI_RareCustomerList.After(Localization.GetText(StageTemplate.Row(Data.AfterStage).StageNameIndex))
        : Texts.UI_RareCustomerList_ItemList._unlockHint(Data.UnlockLevel);
}

public sealed record MyshopRareCustomerReward(MyshopRareCustomerRewardData Reward, bool IsGot);
