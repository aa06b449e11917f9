namespace Hemline;

public enum EquipListSortType { NewGet, Quality, Name, ID, History, Coin }

public enum SortAorD { AscendingOrder = 1, DescekndingOrder }

public sealed record SortParam(EquipListSortType Type, SortAorD SortType);

/// How the player likes her clothes sorted: in the dressing rooms, and where she tries things on.
public sealed class ChangeEquipManager : Manager<ChangeEquipManager>
{
    public EquipListSortType SortType { get; set; } = EquipListSortType.Quality;
    public SortAorD SortOrder { get; set; } = SortAorD.DescekndingOrder;
    public EquipListSortType TryDressSortType { get; set; } = EquipListSortType.Quality;
    public SortAorD TryDressSortOrder { get; set; } = SortAorD.DescekndingOrder;
}
