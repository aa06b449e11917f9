namespace Hemline;

/// The one way to buy something for money: the store takes the payment, the server says what it brings.
public sealed class IAPManager : Manager<IAPManager>, ILogin
{
    /// Something that was paid is among the player's things now.
    public static readonly Event BuyOverEvent = new("BuyOverEvent");

    /// After that a player wonders whether anything will come.
    const double Patience = 4;

    IStoreBilling store = new TestStore();
    readonly HashSet<string> underWay = [];

    /// The latest payment, until the store has delivered something.
    object? awaited;
    Task<InitializationFailureReason?>? opening;

    public IAPManager() => Listen(SyncManager.On(SyncFlag.Payment), GetNuqPaymentResult);

    /// While the store's sheet is open, nothing else can be bought.
    public bool IsBuying { get; private set; }

    public void LogIn(LoginResponseData_Player login) => (StoreShopManager.Instance.Purchase, Player.Me.FirstPay) = (login.purchase, login.firstpay);

    /// What was paid and has never arrived does so at home. Whoever doesn't want to buy anything needn't hear that there is no store.
    [Due(AtHome.Message + 1)]
    public void Init()
    {
        if (UpdateManager.Instance.ServerMapping!.PaySwitch) _ = Open();
    }

    /// From now on.
    public void SellAt(IStoreBilling other) => (store, opening) = (other, null);

    /// Null when the store is ready. One attempt at a time; the next question begins another if this one has failed.
    async Task<InitializationFailureReason?> Open()
    {
        opening ??= store.Open([.. StoreTemplate.All.Select(product => new StoreProduct(product.ProductID, product.GoogleProductID, product.Type))], Deliver);
        var reason = await opening;
        if (reason != null) opening = null;
        return reason;
    }

    public async void Buy(StoreTemplateData product)
    {
        if (IsBuying) return;
        IsBuying = true;
        try
        {
            if (!await AgeGate.LetsPass()) return;
            if (await Open() is { } reason) Tell($"{reason}");
            else await BuyProductID(product.ProductID);
        }
        finally
        {
            IsBuying = false;
        }
    }

    async Task BuyProductID(string productId)
    {
        var payment = awaited = new();
        var reason = await store.Buy(productId);
        if (reason == null) TellIfItTakesLong(payment);
        else if (reason == PurchaseFailureReason.UserCancelled) MessageBox.ShowRoll(Texts.IAPManager_UserCancelled);
        else Tell($"{reason}");
    }

    async void TellIfItTakesLong(object payment)
    {
        await Seconds(Patience);
        if (awaited == payment) MessageBox.ShowRoll(Texts.IAPManager_Waits, "clock");
    }

    static void Tell(string reason) => MessageBox.Info(Texts.Common.SystemPrompt, Localization.GetText($"IAPManager_{reason}"));

    /// The store keeps it in mind until the server has said yes.
    async void Deliver(StorePurchase purchase)
    {
        if (Ended || !underWay.Add(purchase.TransactionId)) return;
        awaited = null;
        try
        {
            var answer = await Server.Payment.validate(purchase.ProductId, purchase.TransactionId, purchase.Receipt, Utility.GetIAPStoreName);
            store.Confirm(purchase);
            Show(purchase.ProductId, purchase.TransactionId, answer.items);
            TakeOver(answer.purchase);
        }
        catch (Refused refusal) when (refusal.Code != ErrorCode.ReceiptNotGood)
        {
            // The store is asked again when she comes home, or buys something.
            opening = null;
        }
        finally
        {
            underWay.Remove(purchase.TransactionId);
        }
    }

    /// Paid elsewhere, or brought by somebody who plays on the same device.
    async void GetNuqPaymentResult()
    {
        var answer = await Server.Payment.get(showLoading: false);
        awaited = null;
        foreach (var order in answer.datas) Show(order.productid, order.orderid, order.items);
        TakeOver(answer.purchase);
    }

    /// A payment that had been made good before brings nothing.
    static void Show(string productId, string transactionId, TemplateIDNumber[] items)
    {
        if (items is []) return;
        if (Player.Me.FirstPay == FirstPayStatus.NotCharge) Player.Me.FirstPay = FirstPayStatus.Charged;
        if (StoreTemplate.GetData(productId) is not { } product)
        {
            // On sale only since this game has fetched its tables.
            Gifts.Show(items);
            return;
        }
        StatisticsManager.Instance.InAppPurchaseEvent(productId, product.Money, transactionId);
        UI_StoreThanks.Open(product, items);
    }

    static void TakeOver(string[] purchases)
    {
        StoreShopManager.Instance.Purchase = purchases;
        BuyOverEvent.Fire();
    }
}
