/*
 * Lets the player choose a key and a direction, and fires both through SortDress_Event before it
 * closes.
 */
namespace Hemline;

public partial class UI_DressSearch
{
    EquipListSortType key;
    bool isRising = true;

    protected override void OnOpening()
    {
        if (sort == null) return;
        // History and price aren't offered here.
        if (sort.Type <= EquipListSortType.ID) key = sort.Type;
        // Whatever isn't descending counts as rising.
        isRising = sort.SortType != SortAorD.DescekndingOrder;
    }

    void Sort()
    {
        DressingEvents.SortDress_Event.Fire(new(key, isRising ? SortAorD.AscendingOrder : SortAorD.DescekndingOrder));
        Close();
    }
}
