namespace Hemline.GameServer;

public sealed class TestStoreModule(Account player, World world) : ITestStore
{
    public TestPayment pay(string productid)
    {
        if (!world.Server.Options.SellsForMoney) throw new Refused(ErrorCode.StoreClosed);
        var paid = new TestReceipt($"{Guid.NewGuid():N}", $"test.{Guid.NewGuid():N}", player.Id, StoreTemplate.Row(productid).ProductID, world.Now);
        world.Rows<TestReceipt>().Save(paid);
        return new(paid.OrderId, paid.Receipt);
    }
}

/// The test store's books. Where a real store sells, its answer to a receipt takes their place.
[Stored]
public sealed record TestReceipt([Key] string Receipt, string OrderId, string Player, string Product, ulong Time);
