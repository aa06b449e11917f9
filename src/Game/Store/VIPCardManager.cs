namespace Hemline;

/// The cards that a player can hold for a week or a month, and what they do for her.
public sealed class VIPCardManager : Manager<VIPCardManager>, ILogin, IChanges
{
    VIPCardData[] cards = [];

    public VIPCardManager() => Listen(SyncManager.On(SyncFlag.VIPCard), GetVIPCardData);

    /// Where nobody sells cards, nobody speaks of them either.
    public static bool AreSold => UpdateManager.Instance.ServerMapping?.VIPCard is > 0;
    public static bool CanBeHad => AreSold || Instance.HaveVIPCard;

    public VIPCardStatus GetVIPCardStatus =>
        HaveThisVIPCard(ItemID.MonthlyCard) ? VIPCardStatus.Yueka
        : HaveThisVIPCard(ItemID.WeeklyCard) ? VIPCardStatus.Zhouka
        : VIPCardStatus.None;

    public bool HaveVIPCard => GetVIPCardStatus != VIPCardStatus.None;

    /// The better one of those that she holds.
    public string GetVIPCardPopImg => GetVIPCardStatus == VIPCardStatus.Yueka ? "icons/items/vip-gold" : "icons/items/vip-silver";

    /// In per cent of a price.
    public int GetShopDiscount => StoreVIPCardTemplate.Discount(Held);

    public int GetDailyRewardsAdd => StoreVIPCardTemplate.Best(Held, card => card.DailyRewardsAdd);
    public int GetMyShopAdd => StoreVIPCardTemplate.Best(Held, card => card.MyShopAdd);
    public int GetPowerLimitAdd => StoreVIPCardTemplate.Best(Held, card => card.PowerLimitAdd);
    public int GetPVPRewardAdd => StoreVIPCardTemplate.Best(Held, card => card.PVPRewardAdd);
    public int GetAppreciationRewardAdd => StoreVIPCardTemplate.Best(Held, card => card.AppreciationRewardAdd);

    [News("UI_DiamondStore")]
    public bool HasReward => CanGetReward(ItemID.WeeklyCard) || CanGetReward(ItemID.MonthlyCard);

    IEnumerable<int> Held => cards.Where(card => (ulong)Clock.Now < card.endtime).Select(card => card.vipcardid);

    public void LogIn(LoginResponseData_Player login) => UpdateVIPCardData(login.vipcard);

    public void Take(UpdatePlayer_Data changes)
    {
        if (changes.vipcard != null) UpdateVIPCardData(changes.vipcard);
    }

    void UpdateVIPCardData(Dictionary<string, VIPCardData> all) => cards = [.. all.Values];

    /// The bars ask every second, and so without a closure.
    VIPCardData? Find(int id)
    {
        foreach (var card in cards)
            if (card.vipcardid == id) return card;
        return null;
    }

    public ulong EndOf(int id) => Find(id)?.endtime ?? 0;
    /// Nobody looks at the clock without a card: what does is read again every second.
    public bool HaveThisVIPCard(int id) => EndOf(id) is > 0 and var end && (ulong)Clock.Now < end;
    public bool CanGetReward(int id) => HaveThisVIPCard(id) && Find(id) is { status: 0 };

    async void GetVIPCardData()
    {
        var answer = await Server.User.getvipcard(showLoading: false);
        Player.Me.Powerlimit = answer.powerlimit;
        UpdateVIPCardData(answer.vipcard);
    }

    public async void GetVIPCardDiamond(int id) => Gifts.Show((await Server.User.getvipreward(id)).items);
}

public enum VIPCardStatus { None, Zhouka, Yueka }
