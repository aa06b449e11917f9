/*
 * Lets the player choose what clothes to look for by attribute, tag, colour or name, and fires the
 * choice as one SearchParam through Dress_Search_Event. The choices under the different tabs are
 * held side by side, and kind decides which of them Search sends. A null goes out when the open
 * tab has no choice, which lifts the search. Names are also written to the player's preferences,
 * from where the next page reads them.
 */
namespace Hemline;

/// An attribute and its opposite stand side by side.
public sealed record AffixPair(AffixData One, AffixData? Other)
{
    public static IEnumerable<AffixPair> All()
    {
        for (var left = AffixTemplate.GetAffixDatas(AffixDataType.Attribute).OrderBy(affix => affix.Order).ToList(); left.Count > 0;)
        {
            var one = left[0];
            var other = left.Find(affix => affix.Id == one.Opposite);
            // Taking out both keeps the opposite from starting a pair of its own later, and taking
            // out one makes the loop end. With 1 and 3 as opposites among 1, 2, 3, the pairs are
            // (1, 3) and (2, null).
            left.RemoveAll(affix => affix == one || affix == other);
            yield return new(one, other);
        }
    }
}

public partial class SearchPage
{
    const string HistoryKey = "EquipNameSearchHistory";
    const int MostAttributes = 2, MostNames = 6;

    readonly AffixPair[] pairs = [.. AffixPair.All()];
    readonly AffixData[] tags = [.. InOrder(AffixDataType.Tag)], colours = [.. InOrder(AffixDataType.ColorTag)];

    /// What the player has looked for before, the latest first.
    readonly string[] names = [.. PlayerPrefsEX.GetStringArray(HistoryKey, isGlobal: false).Reverse()];
    readonly List<AffixData> attributes = [];

    SearchType kind = SearchType.Attribute;
    public AffixData? tag, colour;
    public string name = "";

    static IEnumerable<AffixData> InOrder(AffixDataType type) => AffixTemplate.GetAffixDatas(type).OrderBy(affix => affix.Order);

    public bool IsOn(AffixData attribute) => attributes.Contains(attribute);

    /// A third one takes the place of the first.
    public void Choose(AffixData attribute)
    {
        // Remove says whether it was on, so a second touch takes it off.
        if (attributes.Remove(attribute)) return;
        attributes.Add(attribute);
        if (attributes.Count > MostAttributes) attributes.RemoveAt(0);
    }

    /// Looks for what the player has chosen under the open tab. If that is nothing, all clothes are shown again, and all sets.
    public void Search()
    {
        if (kind == SearchType.Name && name == "")
        {
            MessageBox.ShowRoll(Texts.UI_EquipSearch.NeedInputSearchCondition);
            return;
        }
        if (kind == SearchType.Name) Remember(name);
        Window.Close();
        DressingEvents.Dress_Search_Event.Fire(Chosen);
    }

    SearchParam? Chosen => kind switch
    {
        SearchType.Attribute when attributes.Count > 0 => new(kind, [.. attributes.Select(attribute => attribute.Id)]),
        SearchType.Tag when tag != null => new(kind, tag.Id),
        SearchType.ColorTag when colour != null => new(kind, colour.Id),
        SearchType.Name => SearchParam.ByName(name),
        _ => null,
    };

    void Remember(string name)
    {
        // Stored oldest first, the reverse of names. With A to F known, A the latest, a search for
        // G stores E, D, C, B, A, G, and F is lost. A name already known keeps its place.
        if (!names.Contains(name)) PlayerPrefsEX.SetStringArray(HistoryKey, [.. names.Take(MostNames - 1).Reverse(), name], isGlobal: false);
    }
}

public partial class SearchPage_NameSearchRecordList_Item
{
    const int Longest = 7;

    /// <summary>
    /// Seven characters stay whole; of eight, seven are left before the dots.
    /// </summary>
    string Short => earlier.Length <= Longest ? earlier : earlier[..Longest] + "…";
}
