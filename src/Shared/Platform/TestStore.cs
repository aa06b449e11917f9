namespace Hemline;

/// Stands in for a platform's store: whoever pays here pays nothing. A server for the network has none.
[Module("teststore")]
public interface ITestStore
{
    TestPayment pay(string productid);
}

/// The receipt is what a game server shows to the store, to hear who has paid for what.
public sealed record TestPayment(string transactionid, string receipt);
