namespace Hemline;

public partial class NewPiece
{
    EquipItem Equip => field ??= EquipItemManager.CreateEquipItem(made.templateid);

    /// Five stars don't leave the table every day.
    bool IsFine => Equip.Quality > 4;
    int Owned => ItemManager.Instance.GetItemNum(made.templateid);
}
