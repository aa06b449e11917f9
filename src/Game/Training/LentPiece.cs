namespace Hemline;

public partial class LentPiece
{
    string Icon => EquipToIconTemplate.GetIconPath(EquipItemManager.GetEquipType(piece), isSelect: false);
    bool IsWorn => TrainingHouseManager.Instance.IsWore(piece);
    bool IsOwned => ItemManager.Instance.HaveItem(piece);
    bool CanBorrow => !IsWorn && !IsOwned && friend.templateids.Contains(piece);
    string State => IsWorn ? Texts.UI_TrainingHouse.Done : IsOwned ? Texts.UI_TrainingHouse.Hold : Texts.UI_TrainingHouse_Help.Missing;
}
