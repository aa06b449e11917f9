/*
 * Explains what the player's VIP card brings her for one buff type, with amounts read from
 * VIPCardManager.
 */
namespace Hemline;

/// <summary>
/// A new kind needs its own case in Favour, or it is described as PowerLimitAdd.
/// </summary>
public enum VIPCardBuffType { ClothShopDiscount, DailyRewardsAdd, MyShopAdd, PowerLimitAdd, PVPRewardAdd, AppreciationRewardAdd }

public partial class UI_VipBuffInfo
{
    const float Width = 440, Edge = 24;

    static VIPCardManager Cards => VIPCardManager.Instance;
    /// <summary>
    /// Any status but Yueka gets the weekly name.
    /// </summary>
    internal static string CardName => Cards.GetVIPCardStatus == VIPCardStatus.Yueka ? Texts.VIPCardAdd.Month.Text1 : Texts.VIPCardAdd.Week.Text1;

    /// Her card may end while she reads.
    protected override void RegisterEvents() => Listen(SyncManager.On(SyncFlag.VIPCard), CloseWithoutCard);

    void CloseWithoutCard()
    {
        // The sync alone is no reason to close, as she may still hold a card.
        if (!Cards.HaveVIPCard) Close();
    }

    /// <summary>
    /// The shop discount is told as the part taken off: with a full price of 100 and a
    /// GetShopDiscount of 90, it says 10.
    /// </summary>
    string Favour => buffType switch
    {
        VIPCardBuffType.ClothShopDiscount => Texts.VIPCardAdd.ClothShopText4(StoreVIPCardTemplate.FullPrice - Cards.GetShopDiscount),
        VIPCardBuffType.DailyRewardsAdd => Texts.VIPCardAdd.DailyMissionText4(Cards.GetDailyRewardsAdd),
        VIPCardBuffType.MyShopAdd => Texts.VIPCardAdd.MyShopText4(Cards.GetMyShopAdd),
        VIPCardBuffType.PVPRewardAdd => Texts.VIPCardAdd.PVPText4(Cards.GetPVPRewardAdd),
        VIPCardBuffType.AppreciationRewardAdd => Texts.VIPCardAdd.AppreciationText4(Cards.GetAppreciationRewardAdd),
        _ => Texts.VIPCardAdd.PowerText4(Cards.GetPowerLimitAdd),
    };
}
