namespace Hemline;

/// As our table lists it, and as the store knows it.
public sealed record StoreProduct(string Id, string StoreId, ProductType Type);

/// Somebody has paid, and the game owes her something.
public sealed record StorePurchase(string ProductId, string TransactionId, string Receipt);

/// Why there is no store. The player reads IAPManager_ with this name behind it.
public enum InitializationFailureReason { PurchasingUnavailable, NoProductsAvailable, AppNotKnown }

/// Why nothing was bought. She reads this in the same way.
public enum PurchaseFailureReason
{
    PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable, SignatureInvalid, UserCancelled, PaymentDeclined, DuplicateTransaction, Unknown,
}

/// What the game needs of a platform's store. A build for a platform that has one brings its own.
public interface IStoreBilling
{
    /// Null, or why nothing can be bought. What has been paid arrives by that action: at once, late, twice, after the next start, or while
    /// somebody else plays; and with every start again, until it is confirmed.
    Task<InitializationFailureReason?> Open(StoreProduct[] products, Action<StorePurchase> paid);

    /// Shows the store's own sheet. Null if the player has paid there, or will have soon.
    Task<PurchaseFailureReason?> Buy(string productId);

    /// She has what she paid for, so the store can forget it.
    void Confirm(StorePurchase purchase);
}
