namespace Hemline;

/// What the player's own rooms hold while she furnishes them.
public sealed class VisitGalleryDesignManager : Manager<VisitGalleryDesignManager>
{
    /// What each heroine wears there.
    public Dictionary<int, EquipItem[]> CharacterDataDict { get; } = [];

    public void UpdateCharacterDataDict(int roleId, EquipItem[] equips) => CharacterDataDict[roleId] = equips;
}
