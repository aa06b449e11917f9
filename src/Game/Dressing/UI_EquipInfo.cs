namespace Hemline;

public partial class UI_EquipInfo
{
    AffixData[] tags = [];
    AffixData? colour;
    EquipAttribute[] attributes = [];

    /// -1 where there is nothing to leaf through.
    int Index => equips?.ToList().IndexOf(equip) ?? -1;

    /// Of all copies, however many the player has.
    int Owned => ItemManager.Instance.GetItem(equip.TemplateID)?.Num ?? 0;

    protected override void OnOpening() => Describe();

    void Leaf(int step)
    {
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

    string Tag(int number) => tags[number].Name;
}
