namespace Hemline;

/// Somebody in the player's shop. Waiting ones know their place in the line, from 0.
public sealed class MyShopCustomer : CharacterBase
{
    /// Without these nobody goes home.
    const EquipPosition Needed = EquipPosition.TouFa | EquipPosition.ShangZhuang | EquipPosition.QunZi | EquipPosition.XieZi;

    public MyShopCustomer(MyShopCustomerData row, int index = 0, int[]? equips = null)
    {
        (TemplateData, Index) = (row, index);
        (Id, LayerID, Name, Description) = (row.ID, row.LayerID, row.Name, row.Desc);
        OriginEquips = Array.ConvertAll(equips ?? row.Equips, EquipItemManager.CreateEquipItem);
        CurrentEquipSolution = EquipSolution1;
        foreach (var equip in OriginEquips) EquipOn(equip);
    }

    public MyShopCustomer(int index, GetCustomerResponseData data) : this(MyShopCustomerTemplate.Row(data.id), index, data.equips) { }

    public MyShopCustomerData TemplateData { get; }
    public int Index { get; }

    /// What she has come in.
    public EquipItem[] OriginEquips { get; }
    public EquipSolution EquipSolution1 { get; } = new(1);

    public bool IsRare => TemplateData.IsRare;
    public int RareCustomerId => TemplateData.RareCustomerId;

    /// The categories from which she may be dressed.
    public int[] EnableCategories => TemplateData.Categories;

    /// What she dares to wear, in brass.
    public int Money => TemplateData.MoneyAt(MyShopManager.Instance.ShopLevel);

    /// Whatever is taken off her, her own clothes come back; only her hat may stay on its hook.
    public override void CoverBareParts(EquipSolution outfit)
    {
        foreach (var own in OriginEquips)
            if (own.Position.Meets(Needed) && !own.Position.Meets(outfit.PositionMask)) outfit.AddEquip(own);
        base.CoverBareParts(outfit);
    }

    /// How she would take it.
    public Serving Judge(IReadOnlyCollection<EquipItem> lent) => new(TemplateData, MyShopManager.Instance.ShopLevel, lent);
}

/// The figure in the shop window.
public sealed class MyShopOfflineCustomer : CharacterBase
{
    public MyShopOfflineCustomer()
    {
        var row = MyShopOfflineCustomerTemplate.Row(MyShopOfflineCustomerTemplateData.InTheWindow);
        (Id, LayerID) = (row.ID, row.LayerID);
        CurrentEquipSolution = EquipSolution1;
        foreach (var equip in row.Equips) EquipOn(EquipItemManager.CreateEquipItem(equip));
    }

    public EquipSolution EquipSolution1 { get; } = new(1);
}
