namespace Hemline;

public enum EquipListSortType { NewGet, Quality, Name, ID, History, Coin }

public enum SortAorD { AscendingOrder = 1, DescekndingOrder }

public sealed record SortParam(EquipListSortType Type, SortAorD SortType);

/// How the player likes her clothes sorted: in the dressing rooms, and where she tries things on.
public sealed class ChangeEquipManager : Manager<ChangeEquipManager>
{
    const string SortKey = "EquipSortParams", TryDressSortKey = "TryDressEquipSortParams";
    static readonly SortParam first = new(EquipListSortType.Quality, SortAorD.DescekndingOrder);

    public ChangeEquipManager()
    {
        (SortType, SortOrder) = Read(SortKey);
        (TryDressSortType, TryDressSortOrder) = Read(TryDressSortKey);
    }

    public EquipListSortType SortType { get; set; }
    public SortAorD SortOrder { get; set; }
    public EquipListSortType TryDressSortType { get; set; }
    public SortAorD TryDressSortOrder { get; set; }

    /// The player's own choice lasts. Prices in a shop sort only for the moment.
    public void Choose(SortParam sort)
    {
        (SortType, SortOrder) = sort;
        Store(SortKey, sort);
    }

    public void ChooseForTrying(SortParam sort)
    {
        (TryDressSortType, TryDressSortOrder) = sort;
        Store(TryDressSortKey, sort);
    }

    static SortParam Read(string key) =>
        PlayerPrefsEX.GetIntArray(key, isGlobal: false) is [var type, var order] ? new((EquipListSortType)type, (SortAorD)order) : first;

    static void Store(string key, SortParam sort) => PlayerPrefsEX.SetIntArray(key, [(int)sort.Type, (int)sort.SortType], isGlobal: false);
}
