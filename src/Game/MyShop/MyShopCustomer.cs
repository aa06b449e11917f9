namespace Hemline;

/// Somebody in the player's shop. Waiting ones know their place in the line, from 0.
public sealed class MyShopCustomer : ShopFigure
{
    public MyShopCustomer(MyShopCustomerData row, int index = 0, int[]? equips = null) : base(equips ?? row.Equips)
    {
        (TemplateData, Index) = (row, index);
        (Id, LayerID, Name, Description) = (row.ID, row.LayerID, row.Name, row.Desc);
    }

    public MyShopCustomer(int index, GetCustomerResponseData data) : this(MyShopCustomerTemplate.Row(data.id), index, data.equips) { }

    public MyShopCustomerData TemplateData { get; }
    public int Index { get; }

    public bool IsRare => TemplateData.IsRare;
    public int RareCustomerId => TemplateData.RareCustomerId;

    /// The categories from which she may be dressed.
    public int[] EnableCategories => TemplateData.Categories;

    /// What she dares to wear, in brass.
    public int Money => TemplateData.MoneyAt(MyShopManager.Instance.ShopLevel);

    /// How she would take it.
    public Serving Judge(IReadOnlyCollection<EquipItem> lent) => new(TemplateData, MyShopManager.Instance.ShopLevel, lent);
}

/// The figure in the shop window.
public sealed class MyShopOfflineCustomer : ShopFigure
{
    static MyShopOfflineCustomerTemplateData Row => MyShopOfflineCustomerTemplate.Row(MyShopOfflineCustomerTemplateData.InTheWindow);

    public MyShopOfflineCustomer() : base(Row.Equips) => (Id, LayerID) = (Row.ID, Row.LayerID);
}
