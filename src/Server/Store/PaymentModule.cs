namespace Hemline.GameServer;

public sealed partial class PaymentModule(Account player, World world) : IPayment, ILogin
{
    const string TestStore = "Unknown";

    public void LogIn(LoginResponseData_Player login)
    {
        login.purchase = player.Get<Purchases>().First;
        login.firstpay = FirstPay;
    }

    /// Whoever paid has what she paid for, once, even if another player has brought the receipt.
    public PostIAPPurchaseResponseData validate(string productid, string transactionid, string receipt, string storetype)
    {
        if (storetype != TestStore || !world.Server.Options.SellsForMoney) throw new Refused(ErrorCode.StoreClosed);
        if (world.Rows<TestReceipt>().Find(receipt) is not { } paid || (paid.OrderId, paid.Product) != (transactionid, productid))
            throw new Refused(ErrorCode.ReceiptNotGood);

        var buyer = paid.Player == player.Id ? player : world.Player(paid.Player);
        if (buyer == player) return new(transactionid, Credit(buyer, transactionid, StoreTemplate.Row(productid), paid.Time), player.Get<Purchases>().First);

        CreditAway(buyer, transactionid, StoreTemplate.Row(productid), paid.Time);
        return new(transactionid, [], player.Get<Purchases>().First);
    }

    /// Her client hasn't asked for it, and hears of it with the next heartbeat.
    internal void CreditAway(Account buyer, string orderId, StoreTemplateData product, ulong paidAt)
    {
        if (Credit(buyer, orderId, product, paidAt) is not [] and var items) TellLater(buyer, new(orderId, product.ProductID, items));
    }

    /// Nothing if that order has been made good before. What was paid in an activity's last minute still belongs on its receipt, though that may have been settled since.
    TemplateIDNumber[] Credit(Account buyer, string orderId, StoreTemplateData product, ulong paidAt)
    {
        if (world.Rows<Payment>().Find(orderId) != null) return [];
        world.Rows<Payment>().Save(new(orderId, buyer.Id, product.ProductID, product.Money, paidAt));
        buyer.Get<PaidReceipts>().Settled.Clear();
        if (StoreVIPCardTemplate.GetData(product.TemplateID) != null) return [buyer.Grant(product.TemplateID)];

        // Whoever holds that pass already has its worth in diamonds.
        if (ItemTemplate.GetData(product.TemplateID)?.Type == ItemType.BattlePassVIP && new BattlePasses(buyer, world).Unlock(product.ProductID, paidAt)) return [new(product.TemplateID, 1)];

        // Paid twice on two devices, the first edition is what the pack is ever after.
        var purchases = buyer.Get<Purchases>();
        if (purchases.First.Contains(product.GoogleProductID)) product = product.Later;
        if (product.IsDouble) purchases.First = [.. purchases.First, product.GoogleProductID];
        var bought = buyer.Grant(ItemID.BoughtRuby, product.GoodsNum, EndOfPaidDiamonds);
        return product.Free > 0 ? [bought, buyer.Grant(ItemID.FreeRuby, product.Free)] : [bought];
    }

    /// Those of one day end together.
    ulong EndOfPaidDiamonds => Calendar.Tomorrow(world.Now) + StoreTemplate.DaysOfPaidDiamonds * 86_400;

    static void TellLater(Account buyer, Payment_DataInfo order)
    {
        buyer.Get<Purchases>().Untold.Add(order);
        buyer.Notify(SyncFlag.Payment);
    }

    public GetCheckBuyNum check()
    {
        var most = MostAMonth(player.Get<Purchases>().Age);
        var month = Calendar.StartOfMonth(world.Now);
        var spent = world.Rows<Payment>().Where($"Player = {player.Id} AND Time >= {month}").Sum(payment => payment.Yen);
        return spent < most ? new(spent) : throw new Refused(ErrorCode.EnoughThisMonth);
    }

    /// In yen. What she is about to buy doesn't count yet, and what she has paid for is hers at any age.
    static int MostAMonth(AgeBracket age) => age switch
    {
        AgeBracket.Under16 => 5_000,
        AgeBracket.Under20 => 30_000,
        AgeBracket.Adult => int.MaxValue,
        _ => throw new Refused(ErrorCode.AgeNotTold),
    };

    public void setage(AgeBracket age)
    {
        var purchases = player.Get<Purchases>();
        if (age == AgeBracket.Unknown) throw new Refused(ErrorCode.AgeNotTold);
        if (purchases.Age == AgeBracket.Unknown) purchases.Age = age;
    }

    public InvalidDiamondItem[] getexpireruby() =>
        [.. PaidDiamonds.Ending(world, player).Where(stack => stack.LastsAt(world.Now)).Select(stack => new InvalidDiamondItem(stack.EndTime, stack.Num))];

    public Payment_Data get()
    {
        var purchases = player.Get<Purchases>();
        Payment_DataInfo[] orders = [.. purchases.Untold];
        purchases.Untold.Clear();
        return new(orders, purchases.First);
    }
}

/// What somebody has paid, and for what. By its number the store and we mean the same.
[Stored("Player, Time")]
public sealed record Payment([Key] string OrderId, string Player, string Product, int Yen, ulong Time);

public sealed class Purchases
{
    /// As she has said herself.
    public AgeBracket Age { get; set; }

    /// First editions, by the store's names for them.
    public string[] First { get; set; } = [];

    /// The one for her first purchase.
    public bool HasPresent { get; set; }

    /// Made good while she was away.
    public List<Payment_DataInfo> Untold { get; set; } = [];
}
