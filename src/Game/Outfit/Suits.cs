namespace Hemline;

/// A suit that can be put on with one touch.
public interface ISuit
{
    int ID { get; }
    string Name { get; }
    string Icon { get; }
    int Quality { get; }
    ulong GetTime { get; }

    /// What the player still has of it.
    EquipItem[] Equips { get; }
}

/// One that was designed as a whole.
public sealed record DesignedSuit(SuitData Suit) : ISuit
{
    public int ID => Suit.ID;
    public string Name => Suit.Name;
    public string Icon => Suit.CollectionImage;
    public int Quality => Suit.Quality;
    public ulong GetTime => Suit.GetTime;
    public EquipItem[] Equips => [.. EquipItemManager.Instance.GetEquipItems(Suit).OfType<EquipItem>()];
}
