namespace Hemline;

/// The clothes that the player owns, and every way to find some of them.
public sealed class EquipItemManager : Manager<EquipItemManager>
{
    readonly OrderedDictionary<long, EquipItem> owned = [];
    readonly Dictionary<int, EquipItem> byTemplate = [];
    readonly HashSet<long> beingTold = [];

    public void AddEquipItem(EquipItem equip)
    {
        owned[equip.Guid] = equip;
        if (!byTemplate.TryAdd(equip.TemplateID, equip))
            Log.Warn($"there are two items with same TemplateID={equip.TemplateID}, guid1={equip.Guid}, guid2={byTemplate[equip.TemplateID].Guid}");
    }

    public void RemoveEquipItem(EquipItem equip)
    {
        owned.Remove(equip.Guid);
        if (byTemplate.GetValueOrDefault(equip.TemplateID) != equip) return;
        byTemplate.Remove(equip.TemplateID);
        if (owned.Values.FirstOrDefault(other => other.TemplateID == equip.TemplateID) is { } left) byTemplate[equip.TemplateID] = left;
    }

    public EquipItem? GetEquipItem(long guid) => owned.GetValueOrDefault(guid);
    public EquipItem? GetEquipItem(int templateId) => byTemplate.GetValueOrDefault(templateId);

    /// The player's own, or one that is only shown.
    public EquipItem GetOrCreateEquipItem(int templateId) => GetEquipItem(templateId) ?? CreateEquipItem(templateId);

    public static EquipItem CreateEquipItem(int templateId) => new(EquipItemTemplate.Row(templateId));
    public static EquipType GetEquipType(int templateId) => EquipItemTemplate.GetData(templateId)?.EquipType ?? EquipType.None;

    /// Everything in the catalogue; what the player owns is her own.
    public EquipItem[] GetOrCreateAllEquipItems() =>
        [.. EquipItemTemplate.All.Where(row => !row.IsDefaultEquip && row.IsReleasedAt((ulong)Clock.Now)).Select(row => GetEquipItem(row.TemplateID) ?? new(row))];

    /// What hangs in her wardrobe. What she wears below everything doesn't.
    public IEnumerable<EquipItem> GetItems() => owned.Values.Where(equip => !equip.IsDefaultEquip);

    public IEnumerable<EquipItem> GetItemsByCategoryIds(IEnumerable<int> categoryIds)
    {
        HashSet<EquipType> types = [.. categoryIds.SelectMany(id => EquipItemTypeCategoryTemplate.GetData(id)?.EquipTypes ?? [])];
        return GetItems().Where(equip => types.Contains(equip.EquipType));
    }

    /// One entry for each piece of the suit, null where the player has none.
    public EquipItem?[] GetEquipItems(SuitData suit) => Array.ConvertAll(suit.EquipTemplateIDs, GetEquipItem);

    /// The suits that the player can put on whole.
    public SuitData[] GetAvailableSuits() =>
        [.. SuitTemplate.GetAllDatas().Where(suit => Array.TrueForAll(suit.EquipTemplateIDs, byTemplate.ContainsKey)).OrderBy(suit => suit.ID)];

    public static IEnumerable<EquipItem> SearchEquip(IEnumerable<EquipItem> source, SearchParam? param) => param switch
    {
        null => source,
        { Type: SearchType.Name } => param.Named(source, equip => equip.Name),
        _ => source.Where(equip => IsEquipMatchSearchParam(equip, param)),
    };

    static bool IsEquipMatchSearchParam(EquipItem equip, SearchParam param) => param.Type switch
    {
        SearchType.Attribute when param.IsForTopic => Array.Exists(equip.Attributes, attribute => param.Ids.Contains(attribute.Id)),
        SearchType.Attribute => Array.TrueForAll(param.Ids, equip.Template.MainAttributes.Contains),
        SearchType.Tag or SearchType.ColorTag => equip.Tags.Contains(param.Ids[0]),
        _ => true,
    };

    /// A suit is what its top is.
    public IEnumerable<SuitData> SearchSuits(IEnumerable<SuitData> suits, SearchParam? param) => param switch
    {
        null => suits,
        { Type: SearchType.Name } => param.Named(suits, suit => suit.Name),
        _ => suits.Where(suit => TopOf(suit) is { } top && IsEquipMatchSearchParam(top, param)),
    };

    EquipItem? TopOf(SuitData suit) =>
        suit.EquipTemplateIDs.Select(GetOrCreateEquipItem).FirstOrDefault(equip => equip.Position.Meets(EquipPosition.ShangZhuang));

    public void SaveStageLastEquipItems(int stageId, IEnumerable<EquipItem> equips) => SaveLastEquips(HistoryOf(stageId), equips);
    public EquipItem[]? GetStageLastEquipItems(int stageId) => GetLastEquips(HistoryOf(stageId));

    /// What the player wore when she last competed somewhere. In a text: "guid|template," for each piece.
    public void SaveLastEquips(string where, IEnumerable<EquipItem> equips)
    {
        PlayerPrefsEX.SetString(where, string.Concat(equips.Select(equip => $"{equip.Guid}|{equip.TemplateID},")), isGlobal: false);
        PlayerPrefsEX.Save();
    }

    /// Null if she hasn't been there. Pieces that she no longer has are left out.
    public EquipItem[]? GetLastEquips(string where) =>
        PlayerPrefsEX.GetString(where, isGlobal: false) is { Length: > 0 } history
            ? GetItemsFromEquipHistory(history.Split(',').Select(piece => long.TryParse(piece.Split('|')[0], out var guid) ? guid : 0))
            : null;

    public EquipItem[] GetItemsFromEquipHistory(IEnumerable<long> guids) => [.. guids.Select(GetEquipItem).OfType<EquipItem>()];

    static string HistoryOf(int stageId) => $"StageEquipHistory{stageId}";

    /// The player has seen them, worn or in a list. If the server doesn't hear of it, whoever shows them next tells it again.
    public async void MakeEquipsOld(IEnumerable<EquipItem> seen)
    {
        long[] guids = [.. seen.Where(equip => equip.IsNew).Select(equip => equip.Guid).Where(beingTold.Add)];
        if (guids.Length == 0) return;
        try
        {
            await Server.User.make_equip_old(guids, showLoading: false);
            DressingEvents.Refresh_Equip_List_Event.Fire();
        }
        finally
        {
            beingTold.ExceptWith(guids);
        }
    }
}
