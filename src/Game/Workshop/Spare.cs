namespace Hemline;

/// Copies of a piece beyond the one that stays, and how many of them are to be unpicked.
public sealed class Spare(EquipItem equip)
{
    public EquipItem Equip => equip;
    public int Most => equip.CanConsumeNum;
    public int Count { get; set => field = Math.Clamp(value, 0, Most); }

    /// What is left of all that was chosen, brass included, from the least to the most of each.
    public static TemplateIDRandomCount[] Yield(IEnumerable<Spare> chosen) =>
    [
        .. from spare in chosen
           let yield = spare.Equip.DecomposeData
           where spare.Count > 0 && yield != null
           from left in (yield.FixedDrop ?? []).Select(drop => new TemplateIDRandomCount(drop.TemplateID, drop.Count, drop.Count)).Concat(yield.RandomDrop ?? [])
           group (left, spare.Count) by left.TemplateID into same
           orderby same.Key
           select new TemplateIDRandomCount(same.Key, same.Sum(one => one.left.MinCount * one.Count), same.Sum(one => one.left.MaxCount * one.Count)),
    ];
}
