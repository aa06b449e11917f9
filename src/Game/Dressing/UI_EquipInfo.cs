/*
 * Describes one piece and, if a list came with it, leafs through that list. Leaf changes equip and
 * has Describe work out tags, colour and attributes anew.
 */
namespace Hemline;

public partial class UI_EquipInfo
{
    AffixData[] tags = [];
    AffixData? colour;
    EquipAttribute[] attributes = [];

    /// <summary>
    /// -1 without a list or if the piece isn't in it, which turns off leafing both ways.
    /// </summary>
    int Index => Array.IndexOf(equips ?? [], equip);
    bool HasEarlier => Index > 0;
    /// <summary>
    /// The first test matters: -1 + 1 is 0, which would pass for a list that has clothes.
    /// </summary>
    bool HasLater => Index >= 0 && Index + 1 < equips!.Length;
    bool HasTags => tags.Length > 0 || colour != null;

    /// Of all copies, however many the player has.
    int Owned => EquipItemManager.Instance.GetEquipItem(equip.TemplateID)?.Num ?? 0;

    protected override void OnOpening() => Describe();

    void Leaf(int step)
    {
        // Step must stay within HasEarlier and HasLater, or the index leaves the list.
        equip = equips![Index + step];
        Describe();
    }

    void Describe()
    {
        AffixData[] affixes = [.. equip.Tags.Select(id => AffixTemplate.GetData(id)).OfType<AffixData>()];
        tags = [.. affixes.Where(affix => affix.Type == AffixDataType.Tag)];
        colour = Array.Find(affixes, affix => affix.Type == AffixDataType.ColorTag);
        attributes = [.. equip.Attributes.Where(attribute => attribute.Value > 0)];
    }
}
