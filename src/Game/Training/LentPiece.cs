/*
 * Sorts a piece by the first case that fits: worn, owned, lent by this friend, or lacking. State
 * words the last two alike.
 */
namespace Hemline;

public partial class LentPiece
{
    bool IsWorn => TrainingHouseManager.Instance.IsWore(piece);
    bool IsOwned => ItemManager.Instance.HaveItem(piece);
    bool CanBorrow => !IsWorn && !IsOwned && friend.templateids.Contains(piece);
    bool IsLacking => !IsWorn && !IsOwned && !CanBorrow;
    string State => IsWorn ? Texts.UI_TrainingHouse.Done : IsOwned ? Texts.UI_TrainingHouse.Hold : Texts.UI_TrainingHouse_Help.Missing;
}
