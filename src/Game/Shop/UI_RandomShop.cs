/*
 * Shows a sale that runs for a limited time, one page at a time, and sells single wares from it.
 * Turning a page or a daily reset leads to Fetch, and Show makes wares of the server's answer.
 * Offer opens the purchase window, which calls back into Buy, and the answer to a purchase brings
 * the new list for Show. CurrentShopStatus is the page last asked for, so each answer is held
 * against it before it may replace the wares.
 */
namespace Hemline;

public partial class UI_RandomShop
{
    RandomShopInfo? randomShopData;
    LooseWare[] wares = [];
    ShopStatus CurrentShopStatus;

    /// <summary>
    /// Needs randomShopData, so OnOpening turns to no page when no sale is found.
    /// </summary>
    bool IsOver => randomShopData!.EndTime < (ulong)Clock.Now;

    protected override void RegisterEvents() => Listen(SyncManager.On(SyncFlag.DailyReset), () => Fetch(CurrentShopStatus));

    protected override void OnOpening()
    {
        randomShopData = RandomShopBaseTemplate.GetEnableShopData(RandomShopBaseTemplate.TollBox, (ulong)Clock.Now);
        if (randomShopData != null) Turn(TemplateID == 0 ? ShopStatus.GiftStatus : PageOf(TemplateID));
    }

    protected override void OnOpen()
    {
        if (randomShopData == null) SayThatItIsOver();
    }

    async void SayThatItIsOver()
    {
        MessageBox.Show(Texts.Common.SystemPrompt, Texts.ActivityFinish);
        await Call(UIManager.Closed(nameof(UI_MessageBox)));
        UIManager.Return();
    }

    static ShopStatus PageOf(int item) => ItemManager.CreateItem(item) switch
    {
        EquipItem when TollBoxWareTemplate.IsFace(item) => ShopStatus.FaceStatus,
        EquipItem or { Type: ItemType.Blueprint } => ShopStatus.EquipStatis,
        _ => ShopStatus.GiftStatus,
    };

    void Turn(ShopStatus page)
    {
        var before = CurrentShopStatus;
        if (page == before || IsOver) return;
        // The page changes before the request, because Fetch reads it from here; the old one goes
        // along so that a refusal can restore it.
        CurrentShopStatus = page;
        Fetch(before);
    }

    /// If the server doesn't say what lies there, the page before stays open.
    async void Fetch(ShopStatus before)
    {
        var page = CurrentShopStatus;
        try
        {
            var sale = await Call(Server.Shop.getsaleinfo(randomShopData!.ID, page));
            // She may have turned to another page during the wait, and a late answer must not put
            // its wares there.
            if (page == CurrentShopStatus) Show(sale);
        }
        catch (Refused) when (page == CurrentShopStatus)
        {
            CurrentShopStatus = before;
        }
    }

    void Show(Dictionary<int, string> sale)
    {
        // Rows that Read can't make anything of come back as null, and OfType drops them.
        wares = [.. sale.Select(ware => RandomItemTemplateInfo.Read(ware.Key, ware.Value)).OfType<RandomItemTemplateInfo>().Select(row => new LooseWare(row, Offer))];
        if (wares.FirstOrDefault(ware => ware.Row.TemplateID == TemplateID) is not { } wanted) return;
        // Cleared before the offer, so that the next list doesn't open the same ware again.
        TemplateID = 0;
        if (wanted.IsOnSale) Offer(wanted);
        else wanted.SayWhyNot();
    }

    void Offer(LooseWare ware)
    {
        if (IsOver) MessageBox.ShowRoll(Texts.ActivityFinish);
        else UI_RandomShopBuy.Open(ware, () => Buy(ware, CurrentShopStatus));
    }

    async Task Buy(LooseWare ware, ShopStatus page)
    {
        RandomShopBuyItemReceiveData bought;
        try
        {
            bought = await Call(Server.Shop.buyrandom(randomShopData!.ID, ware.Row.ID, page));
        }
        catch (Refused refusal) when (refusal.Code == ErrorCode.OfferHasChanged)
        {
            // The list is fetched anew here, and the refusal goes on to the purchase window, which
            // closes on it.
            Fetch(CurrentShopStatus);
            throw;
        }
        if (ware.IsPack) Gifts.Show(bought.new_equip);
        if (page == CurrentShopStatus) Show(bought.saleinfo!);
    }
}
