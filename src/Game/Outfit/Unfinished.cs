namespace Hemline;

/// What she has begun to dress in for something, and not done yet. It waits there for her, whichever way she comes back.
public sealed class Unfinished : Manager<Unfinished>
{
    readonly Dictionary<string, EquipItem[]> all = [];

    public bool Has(string what) => all.ContainsKey(what);

    /// Null if she hasn't begun. Pieces that she no longer has are left out.
    public EquipItem[]? Of(string what) =>
        all.TryGetValue(what, out var begun) ? [.. begun.Where(equip => equip.Guid == 0 || EquipItemManager.Instance.GetEquipItem(equip.Guid) == equip)] : null;

    public void Keep(string what, EquipItem[] begun) => all[what] = begun;

    /// It is done, or she has given it up.
    public void End(string what) => all.Remove(what);
}
