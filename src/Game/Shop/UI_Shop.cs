namespace Hemline;

public partial class UI_Shop
{
    const string GuideTipKey = "UI_Shop.ShopGuideTip";

    /// What is kept for those who hold a card lies only where there are cards.
    readonly ShopType[] all =
    [
        ShopType.Recommend, ShopType.Hot, .. VIPCardManager.CanBeHad ? [ShopType.Month] : Array.Empty<ShopType>(), ShopType.Face, ShopType.Blueprint,
    ];

    Pack[] packs = [];

    /// Which list that is. Until the next one has come, the old one stands.
    ShopType? shown;

    bool bShowRecommend = true;

    ShopType[] Kinds => bShowRecommend ? all : all[1..];
    bool HasRows => packs.Length > 0 && shown is ShopType.Recommend or ShopType.Month;
    bool HasCards => packs.Length > 0 && !HasRows;
    bool IsEmpty => shown != null && packs.Length == 0;

    static bool IsTollBoxOpen => RandomShopBaseTemplate.GetEnableShopData(RandomShopBaseTemplate.TollBox, (ulong)Clock.Now) != null;

    /// Nobody is talked into a shelf on which everything is hers.
    string Line =>
        shopid == ShopType.Month && !VIPCardManager.Instance.HaveVIPCard ? Texts.UI_Shop.Line.NoCard
        : HasCards && Array.TrueForAll(packs, pack => pack.IsOwned) ? Texts.UI_Shop.Line.AllYours
        : Localization.GetText($"UI_Shop.Line.{shopid}");

    public static string NameOf(ShopType kind) => Localization.GetText($"UI_Shop.{kind}");

    protected override void RegisterEvents()
    {
        Listen(SyncManager.On(SyncFlag.GiftShop), Fetch);
        Listen(ShopManager.ShopGiftListChangeEvent, Show);
    }

    protected override void OnOpening() => Begin();

    protected override void OnOpen()
    {
        WatchTheClock();
        // Whoever was sent for something knows what she wants.
        if (shopid != ShopType.Recommend || PlayerPrefsEX.GetBool(GuideTipKey, isGlobal: false)) return;
        PlayerPrefsEX.SetBool(GuideTipKey, true, isGlobal: false);
        UI_ShopGuideTip.Open();
    }

    /// Without recommendations the shop begins with what is useful. Another shelf doesn't wait for them, since they can be refused.
    async void Begin()
    {
        var recommended = ShopManager.Instance.SendGetGiftList(ShopType.Recommend);
        if (shopid != ShopType.Recommend) Fetch();
        bShowRecommend = (await Call(recommended)).Length > 0;
        if (!bShowRecommend && shopid == ShopType.Recommend) Select(ShopType.Hot);
    }

    public void Select(ShopType kind)
    {
        shopid = kind;
        Fetch();
    }

    /// If the server doesn't say what lies there, the shelf before stays open.
    async void Fetch()
    {
        var kind = shopid;
        try
        {
            await Call(ShopManager.Instance.SendGetGiftList(kind));
        }
        catch (Refused) when (kind == shopid && shown != null)
        {
            shopid = shown.Value;
        }
    }

    void Show(ShopType kind)
    {
        if (kind != shopid) return;
        packs = [.. ShopManager.Instance.GetGiftList(shopid).Select(info => new Pack(info)).Where(pack => pack is { HasEnded: false, CanBePaid: true })];
        if (shown != shopid) controls.Packs.Position = controls.Things.Position = 0;
        shown = shopid;
        OfferWhatSheCameFor();
    }

    void OfferWhatSheCameFor()
    {
        if (itemid == 0) return;
        if (packs.FirstOrDefault(pack => pack.Info.giftid == itemid) is { IsOnSale: true } wanted) wanted.Buy();
        else MessageBox.ShowRoll(Texts.UI_Shop_CannotBuy);
        itemid = 0;
    }

    /// What has ended leaves its shelf at once, and the list is fetched one time for it.
    async void WatchTheClock()
    {
        while (true)
        {
            await Seconds(1);
            if (!packs.Any(pack => pack.HasEnded)) continue;
            packs = [.. packs.Where(pack => !pack.HasEnded)];
            Fetch();
        }
    }
}
