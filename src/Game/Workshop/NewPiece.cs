namespace Hemline;

public partial class NewPiece
{
    EquipItem Equip => field ??= EquipItemManager.CreateEquipItem(made.templateid);
    int Owned => ItemManager.Instance.GetItemNum(made.templateid);
}
