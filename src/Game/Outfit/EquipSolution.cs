namespace Hemline;

/// An outfit: what one figure wears, in the order in which it was put on. No two pieces share a place on the body.
public sealed class EquipSolution(int id)
{
    readonly List<EquipItem> worn = [];

    public int Id => id;
    public IReadOnlyList<EquipItem> EquipItems => worn;
    public EquipPosition PositionMask => worn.Covered();

    /// By which the server knows the pieces. What is only shown, or gone by now, has none.
    public long[] Guids => [.. worn.Select(equip => equip.Guid).Where(guid => EquipItemManager.Instance.GetEquipItem(guid) != null)];
    public BackgroundImageItem? BackgroundImage { get; set; }

    /// Whatever shares a place with it comes off. A piece that is on already becomes the last one.
    public void AddEquip(EquipItem equip)
    {
        RemoveEquip(equip.Position);
        if (!IsEquipOn(equip)) worn.Add(equip);
    }

    public void RemoveEquip(EquipPosition position) => worn.RemoveAll(equip => equip.Position.Meets(position));
    public void RemoveEquip(EquipItem equip) => worn.Remove(equip);
    public bool IsEquipOn(EquipItem equip) => worn.Contains(equip);

    /// The background stays.
    public void ClearAllEquip() => worn.Clear();

    /// That, and nothing of what was worn before.
    public void Wear(IEnumerable<EquipItem> outfit)
    {
        EquipItem[] pieces = [.. outfit];
        ClearAllEquip();
        Array.ForEach(pieces, AddEquip);
    }
}
