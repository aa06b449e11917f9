namespace Hemline;

/// A card for some days: what it pays each day, and what it makes better. Shares are in per cent; ShopDiscount is what is left of a price.
[Table("StoreVIPCard.txt")]
public sealed record StoreVIPCardTemplateData(
    [Column("TemplateID"), Names("item")] int VIPCardID, [Names("Store")] string ProductID, [Names("picture")] string Icon, int LastTime, string DailyReward,
    [Names("text")] string TitleNameIndex, [Column("Describe1"), Names("text")] string Describe1Index, [Column("Describe2"), Names("text")] string Describe2Index,
    [Filled] int ShopDiscount, int DailyRewardsAdd, int MyShopAdd, int PowerLimitAdd, int PVPRewardAdd, int AppreciationRewardAdd);

public sealed partial class StoreVIPCardTemplate
{
    public const int FullPrice = 100;

    [Sense]
    static void PaysWhatThereIs(IWritten written)
    {
        foreach (var (_, line) in written.Rows<StoreVIPCardTemplateData>()) written.MustBeItems(line, "DailyReward");
    }

    /// Of several cards, each favour counts from the one that does it best.
    public static int Best(IEnumerable<int> cards, Func<StoreVIPCardTemplateData, int> favour) =>
        cards.Select(GetData).Max(card => card == null ? 0 : favour(card) as int?) ?? 0;

    public static int Discount(IEnumerable<int> cards) => cards.Select(GetData).Min(card => card?.ShopDiscount) ?? FullPrice;
}

/// Favours by number. Nothing grants them yet.
[Table("vipbuff.txt", Name = "VipInfoTemplate")]
public sealed record VipBuffInfo(int BuffID, int IsEnable, int Discount);

/// Until when one of her cards lasts, and whether it has paid today.
public sealed record VIPCardData(int vipcardid, ulong endtime, int status, ulong collecttime);

public sealed record UpdateVIPCardTmplateData(int powerlimit, Dictionary<string, VIPCardData> vipcard);
public sealed record GetVIPCardDiamondResponseData(TemplateIDNumber[] items) : Reply;

public partial interface IUser
{
    [Reads] UpdateVIPCardTmplateData getvipcard();
    GetVIPCardDiamondResponseData getvipreward(int cardid);
}

public sealed partial record LoginResponseData_Player
{
    public Dictionary<string, VIPCardData> vipcard { get; set; } = [];
}

public sealed partial record UpdatePlayer_Data
{
    public Dictionary<string, VIPCardData>? vipcard { get; set; }
}

public static partial class SyncFlag
{
    public const ulong VIPCard = 2048;
}

public static partial class Goal
{
    public const int CollectFromCard = 50;
}
