namespace Hemline;

/// What the rows of the wardrobe's tables say to a player: their names in her language, and how far she has come with them.
public static class OutfitRows
{
    extension(AffixData affix)
    {
        public string Name => Localization.GetText(affix.NameIndex);
        public string EnglishName => Localization.GetText(affix.EnglishNameIndex);
    }

    extension(EquipItemTypeCategory category)
    {
        public string Name => Localization.GetText(category.NameIndex);
    }

    extension(EquipItemTemplate)
    {
        /// All that can be collected by now.
        public static int GetEquipsCount() => EquipItemTemplate.All.Count(row => !row.IsDefaultEquip && row.IsReleasedAt((ulong)Clock.Now));
    }

    extension(SuitTemplate)
    {
        public static IEnumerable<SuitData> GetAllDatas() => SuitTemplate.All.Where(suit => suit.IsEnable);
    }

    extension(SuitData suit)
    {
        public string Name => Localization.GetText(suit.NameIndex);
        public bool IsEnable => suit.IsReleasedAt((ulong)Clock.Now);
        public int CollectedEquipCount => suit.EquipTemplateIDs.Count(id => EquipItemManager.Instance.GetEquipItem(id) is { Num: > 0 });
        public bool IsAllCollected => suit.EquipCount > 0 && Array.TrueForAll(suit.EquipTemplateIDs, id => EquipItemManager.Instance.GetEquipItem(id) is { Num: > 0 });

        /// When the player got the last of her pieces. 0 while she has none.
        public ulong GetTime => suit.EquipTemplateIDs.Max(id => EquipItemManager.Instance.GetEquipItem(id)?.GetTime) ?? 0;
    }
}
