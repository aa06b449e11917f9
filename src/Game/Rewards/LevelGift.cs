namespace Hemline;

/// What somebody gets, or leaves, for a level.
public sealed record LevelGift(TemplateIDCount Reward, int Level, bool IsGot, bool IsReached)
{
    public bool IsReady => IsReached && !IsGot;

    public EquipItem Equip => EquipItemManager.Instance.GetOrCreateEquipItem(Reward.TemplateID);
    public SuitData? Suit => SuitTemplate.Of(Reward.TemplateID);

    /// The whole suit to which it belongs; a piece that belongs to none is shown alone.
    public EquipItem[] Clothes => Suit == null ? [Equip] : Array.ConvertAll(Suit.EquipTemplateIDs, EquipItemManager.Instance.GetOrCreateEquipItem);
}
