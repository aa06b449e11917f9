using System.Text.Json;

namespace Hemline;

/// How the test store treats somebody who pays. Real stores do all of this, too, but nobody can ask them for it.
public enum TestCard { Good, Slow, Twice, Declined }

/// The stand-in: nobody pays anything, and with each purchase the player says how the store shall behave.
public sealed class TestStore : IStoreBilling
{
    const double SecondsToCheck = 20;

    /// Paid and not confirmed. They outlive the game.
    readonly List<StorePurchase> pending = [];
    StoreProduct[] products = [];
    Action<StorePurchase> paid = _ => { };

    /// Beside the settings, since it is the device that pays and not the player.
    static string File => Path.Combine(Device.Folder, "store.json");

    public async Task<InitializationFailureReason?> Open(StoreProduct[] products, Action<StorePurchase> paid)
    {
        (this.products, this.paid) = (products, paid);
        pending.Clear();
        pending.AddRange(Read());
        await Loop.Seconds(0.1);
        foreach (var purchase in pending.ToArray()) paid(purchase);
        return products is [] ? InitializationFailureReason.NoProductsAvailable : null;
    }

    static StorePurchase[] Read()
    {
        try
        {
            return System.IO.File.Exists(File) ? JsonSerializer.Deserialize<StorePurchase[]>(System.IO.File.ReadAllText(File)) ?? [] : [];
        }
        catch (Exception error) when (error is IOException or JsonException)
        {
            Log.Warn($"{File} can't be read: {error.Message}");
            return [];
        }
    }

    public async Task<PurchaseFailureReason?> Buy(string productId)
    {
        if (!products.Any(product => product.Id == productId)) return PurchaseFailureReason.ProductUnavailable;
        if (pending.Exists(purchase => purchase.ProductId == productId)) return PurchaseFailureReason.ExistingPurchasePending;
        if (await Ask(productId) is not { } card) return PurchaseFailureReason.UserCancelled;
        if (card == TestCard.Declined) return PurchaseFailureReason.PaymentDeclined;

        var payment = await Server.TestStore.pay(productId);
        var purchase = new StorePurchase(productId, payment.transactionid, payment.receipt);
        pending.Add(purchase);
        Save();
        Loop.After(card == TestCard.Slow ? SecondsToCheck : 0, () => Tell(purchase));
        if (card == TestCard.Twice) Loop.After(0, () => Tell(purchase));
        return null;
    }

    /// Null if the player has thought better of it.
    internal static async Task<TestCard?> Ask(string productId)
    {
        TestCard? card = null;
        UI_TestStore.Open(productId, chosen => card = chosen);
        await UIManager.Closed(nameof(UI_TestStore));
        return card;
    }

    void Tell(StorePurchase purchase)
    {
        if (pending.Contains(purchase)) paid(purchase);
    }

    public void Confirm(StorePurchase purchase)
    {
        if (pending.Remove(purchase)) Save();
    }

    void Save() => Device.Keep(File, JsonSerializer.SerializeToUtf8Bytes(pending), isSecret: true);
}
