namespace Hemline;

// Stand-ins for what other features bring to the bar below.

public sealed class MyShopManager : Manager<MyShopManager>
{
    public int WaitingCustomers { get; set; }
}

public sealed class ExploreManager : Manager<ExploreManager>
{
    public bool HasNews { get; set; }
}

public sealed class AppreciationManager : Manager<AppreciationManager>
{
    public bool CanClaimPraise { get; set; }
}

public sealed class SNSManager : Manager<SNSManager>
{
    public bool HasNews { get; set; }
}
