namespace Hemline;

public enum MyShopCoinSortType { None, Ascending, Descending }

/// The order in which clothes and suits are shown. Those that are equal in everything stay as they stood.
public static class EquipOrder
{
    /// In a dressing room. What the player hasn't seen yet comes first, unless prices matter.
    public static EquipItem[] Sort(IEnumerable<EquipItem> equips, SortParam sort, MyShopCoinSortType coins, bool newFirst) =>
        Sort(equips, equip => KeysOf(equip) with { IsFirst = newFirst && sort.Type != EquipListSortType.Coin && equip.IsNew }, sort, coins);

    /// What would help an outfit most, in a place that it leaves empty or instead of something in it. A top that takes the place of a dress brings something to wear below.
    public static EquipItem[] Missing(ITopic topic, EquipItem[] worn, IEnumerable<EquipItem> equips)
    {
        EquipItem[] others = [.. topic.Sort(equips.Except(worn))], best = [];
        var points = topic.Judge(worn).GetTotalScore();
        foreach (var equip in others)
        {
            EquipItem[] outfit = [.. worn.Where(other => !other.Position.Meets(equip.Position)), equip];
            var covered = outfit.Covered();
            EquipItem[] below = covered.IsDressed() ? [] : [.. others.Where(other => !other.Position.Meets(covered) && (covered | other.Position).IsDressed()).Take(1)];
            if (!covered.IsDressed() && below.Length == 0) continue;
            var with = topic.Judge([.. outfit, .. below]).GetTotalScore();
            if (with > points) (best, points) = ([equip, .. below], with);
        }
        return best;
    }

    /// Where the player tries things on. There the names of equally rare pieces run backwards.
    public static EquipItem[] SortForTrying(IEnumerable<EquipItem> equips, SortParam sort, MyShopCoinSortType coins) =>
        Sort(equips, KeysOf, sort, coins, namesRunBack: sort.Type == EquipListSortType.Quality);

    public static ISuit[] Sort(IEnumerable<ISuit> suits, SortParam sort) =>
        sort.Type == EquipListSortType.Coin ? [.. suits] : Sort(suits, suit => new(false, suit.GetTime, suit.Quality, Folded(suit.Name), suit.ID, 0), sort, default);

    static Keys KeysOf(EquipItem equip) => new(false, equip.GetTime, equip.Quality, Folded(equip.Name), equip.TemplateID, equip.Sellprice);

    static T[] Sort<T>(IEnumerable<T> all, Func<T, Keys> keysOf, SortParam sort, MyShopCoinSortType coins, bool namesRunBack = false)
    {
        if (sort.Type is < EquipListSortType.NewGet or EquipListSortType.History or > EquipListSortType.Coin) return [.. all];
        var isByPrice = sort.Type == EquipListSortType.Coin;
        var isRising = isByPrice ? coins == MyShopCoinSortType.Ascending : sort.SortType == SortAorD.AscendingOrder;

        return [.. all.Select(one => (One: one, Keys: keysOf(one))).OrderBy(pair => pair.Keys, Comparer<Keys>.Create(Compare)).Select(pair => pair.One)];

        int Compare(Keys a, Keys b)
        {
            if (a.IsFirst != b.IsFirst) return a.IsFirst ? -1 : 1;
            var main = sort.Type switch
            {
                EquipListSortType.NewGet => a.GetTime.CompareTo(b.GetTime),
                EquipListSortType.Quality => a.Quality.CompareTo(b.Quality),
                EquipListSortType.Name => string.CompareOrdinal(a.Name, b.Name),
                EquipListSortType.ID => a.ID.CompareTo(b.ID),
                _ => a.Price.CompareTo(b.Price),
            };
            if (main != 0) return isRising ? main : -main;
            if (a.Quality != b.Quality) return b.Quality.CompareTo(a.Quality);
            var name = isByPrice ? 0 : string.CompareOrdinal(a.Name, b.Name);
            return name == 0 ? a.ID.CompareTo(b.ID) : namesRunBack ? -name : name;
        }
    }

    /// As names are sorted and found: small letters count as great ones, and katakana as hiragana.
    public static string Folded(string name) => string.Create(name.Length, name, (folded, name) =>
    {
        for (var i = 0; i < name.Length; i++) folded[i] = name[i] is >= 'ァ' and <= 'ヶ' ? (char)(name[i] - 'ァ' + 'ぁ') : char.ToLowerInvariant(name[i]);
    });

    readonly record struct Keys(bool IsFirst, ulong GetTime, int Quality, string Name, int ID, int Price);
}
