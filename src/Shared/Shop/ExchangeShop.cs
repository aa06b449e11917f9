namespace Hemline;

/// A ware that shop sells for diamonds: so far only what brings back pep.
[Table("exchangeshop_5001.txt", Name = "ExChangeItemsTemplate")]
public sealed record ExChangeItemTemplateInfo(
    int ID, [Names("item")] int TemplateID, [Filled] int Price, int Sale, bool IsNew, bool IsEnable, int ExChangeItemType, ulong StartTime, ulong EndTime);

public sealed partial class ExChangeItemsTemplate
{
    public const int PowerShop = 5001, PowerADay = 5;

    /// What brings back pep now, or null.
    public static ExChangeItemTemplateInfo? PowerOffer(ulong now) => All.FirstOrDefault(ware => ware.IsEnable && ware.StartTime < now && now < ware.EndTime);
}

public sealed record PowerBuyedData(TemplateIDNumber items) : Reply;

public partial interface IShop
{
    PowerBuyedData exchange(int shopid, int id, int num);
}

public sealed partial record LoginResponseData_Player
{
    /// How often she has bought pep today, and how often she may.
    public int powerbuycount { get; set; }
    public int powerbuylimit { get; set; }
}
