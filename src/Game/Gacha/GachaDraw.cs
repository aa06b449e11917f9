namespace Hemline;

/// How fine a piece is, and so how the Trunk opens for it: plain, with gold thread, or moonlit.
public enum Fineness { Plain = 1, Fine, Splendid }

/// One piece as it came out of the Trunk.
public sealed record GachaDrawItemData(ItemBase item, bool isNew, int GainNum, TemplateIDNumber? Instead = null)
{
    /// A pack is opened at once, so its card shows what was in it.
    public TemplateIDNumber[] Inside { get; } = ItemTemplate.IsPack(item.TemplateID) ? [.. ItemTemplate.Open(new(item.TemplateID, GainNum))] : [];

    public bool IsPortrait => item.Type == ItemType.NPCCG;

    public int Tier => (int)Fineness;

    /// The best portraits have five stars, the best clothes six.
    public Fineness Fineness => item.Quality < 4 ? Fineness.Plain : item.Quality < (IsPortrait ? 5 : 6) ? Fineness.Fine : Fineness.Splendid;
}

/// What one opening of the Trunk has brought, and what the player had before. Turned says what copies have become, in the same order.
public sealed record GachaDraw(int GachaID, TemplateIDNumber[] Drawn, IReadOnlySet<int> Before, TemplateIDNumber? Points = null, TemplateIDNumber?[]? Turned = null)
{
    /// Only the first of two is new, and no pack ever is.
    public GachaDrawItemData[] Items { get; } =
        [.. Drawn.Select((drawn, place) => new GachaDrawItemData(
            ItemManager.CreateItem(drawn.templateid)!, !ItemTemplate.IsPack(drawn.templateid) && !Before.Contains(drawn.templateid) && Array.FindIndex(Drawn, one => one.templateid == drawn.templateid) == place, drawn.num, Turned?[place]))];

    public int Tier => Items.Max(item => item.Tier);

    /// The suits that have grown: first the one for which she draws here, then the finest.
    public GrownSuit[] Suits => field ??=
        [.. Items.Where(item => item.isNew).Select(item => SuitTemplate.With(item.item.TemplateID).MaxBy(IsHers)).OfType<SuitData>().Distinct()
            .OrderByDescending(IsHers).ThenByDescending(suit => suit.Quality)
            .Select(suit => new GrownSuit(suit, suit.EquipTemplateIDs.Count(Before.Contains), suit.EquipTemplateIDs.Count(Has)))];

    bool IsHers(SuitData suit) => suit == GachaManager.Instance.GetGachaData(GachaID)?.Suit;
    bool Has(int piece) => Before.Contains(piece) || Drawn.Any(drawn => drawn.templateid == piece);
}

public sealed record GrownSuit(SuitData Suit, int Before, int Now)
{
    public int Missing => Suit.EquipCount - Now;
}
