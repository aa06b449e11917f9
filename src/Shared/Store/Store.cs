namespace Hemline;

/// What is sold for money, in yen. Each pack of diamonds has two editions: normal_480, and double_480 for whoever buys it for the first time.
[Table("Store.txt")]
public sealed record StoreTemplateData(
    string ProductID, [Names] string GoogleProductID, [Names] string AppleProductID, [Names] string NuqProductID, ProductType Type, [Names("item")] int TemplateID,
    [Names("picture")] string Icon, [Filled] int Money, int GoodsNum, int FreeGiveNum, int GiveNum, [Names("text")] string DiscountIndex,
    [Names("text")] string TitleNameIndex, [Names("text")] string GiveNumIndex, [Filled] string ItemIconUrl, [Names("item")] string RewardItems)
{
    const string Normal = "normal_", Double = "double_";

    public bool IsNormal => ProductID.Contains(Normal, StringComparison.Ordinal);
    public bool IsDouble => ProductID.Contains(Double, StringComparison.Ordinal);

    /// Of a first edition, the pack as it is sold ever after.
    public StoreTemplateData Later => IsDouble ? StoreTemplate.GetData(ProductID.Replace(Double, Normal, StringComparison.Ordinal)) ?? this : this;

    /// These are paid diamonds.
    public int Free => FreeGiveNum + GiveNum;
    public int Total => GoodsNum + Free;
}

public enum ProductType { Consumable, NonConsumable, Subscription }

public sealed partial class StoreTemplate
{
    /// Paid diamonds last so long. Those that end first are spent first.
    public const int DaysOfPaidDiamonds = 180;

    public static StoreTemplateData? GetDataByPlatformProductID(string product) => All.FirstOrDefault(row => row.GoogleProductID == product);
}

/// A payment that the server has made good: what it brought is among her things.
public sealed record PostIAPPurchaseResponseData(string transactionid, TemplateIDNumber[] items, string[] purchase) : Reply;

public enum AgeBracket { Unknown, Under16, Under20, Adult }

public sealed record GetCheckBuyNum(int monthpurchase);

/// So many paid diamonds end at that second.
public sealed record InvalidDiamondItem(ulong t, int n);

/// What was paid elsewhere, or arrived while somebody else was playing.
public sealed record Payment_Data(Payment_DataInfo[] datas, string[] purchase) : Reply;

public sealed record Payment_DataInfo(string orderid, string productid, TemplateIDNumber[] items);

[Module("payment")]
public partial interface IPayment
{
    PostIAPPurchaseResponseData validate(string productid, string transactionid, string receipt, string storetype);

    /// Asked before the store opens. Says what she has spent this month, in yen, or refuses if that is all for her age.
    [Reads] GetCheckBuyNum check();

    /// She is asked once, and her first answer holds.
    void setage(AgeBracket age);
    [Reads] InvalidDiamondItem[] getexpireruby();
    Payment_Data get();
}

/// Whether she has ever paid for anything, and had the present for that.
public enum FirstPayStatus { NotCharge, Charged, Getted }

public sealed partial record LoginResponseData_Player
{
    /// First editions that she has had.
    public string[] purchase { get; set; } = [];
    public FirstPayStatus firstpay { get; set; }
}

public static partial class SyncFlag
{
    public const ulong Payment = 512;
}

public static partial class ErrorCode
{
    public const int ReceiptNotGood = 221901;
    [Told(ErrorCodeHandleType.Info)] public const int StoreClosed = 221902;
    public const int NothingOnTheCard = 221903;

    /// These two the store tells in its own way.
    [Told(ErrorCodeHandleType.None)] public const int AgeNotTold = 221904;
    [Told(ErrorCodeHandleType.None)] public const int EnoughThisMonth = 221905;
}
