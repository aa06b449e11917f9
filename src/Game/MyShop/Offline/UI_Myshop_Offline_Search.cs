/*
 * Offers the topic's strongest attributes and its tags as filters and fires the choice as one
 * event when the search starts.
 */
namespace Hemline;

public partial class UI_Myshop_Offline_Search
{
    const int MostAttributes = 2;

    AffixData[] attributes = [], tags = [];

    /// Two attributes go together; a tag or a colour stands alone.
    AffixData[] chosen = [];

    protected override void OnOpening()
    {
        attributes = [.. topic.Attributes.OrderByDescending(wanted => wanted.Value.Value).Take(MostAttributes).Select(wanted => AffixTemplate.Row(wanted.Key))];
        tags = [.. topic.Tags.Select(wanted => AffixTemplate.Row(wanted.Key)).OrderByDescending(affix => affix.Type)];
    }

    internal bool IsOn(AffixData affix) => chosen.Contains(affix);

    /// <summary>
    /// With attribute A chosen, touching B gives A and B; touching a tag then leaves just the tag,
    /// and touching that again leaves nothing.
    /// </summary>
    internal void Touch(AffixData affix) => chosen =
        IsOn(affix) ? [.. chosen.Where(other => other != affix)]
        : affix.Type == AffixDataType.Attribute ? [.. chosen.Where(other => other.Type == AffixDataType.Attribute), affix]
        : [affix];

    void Search()
    {
        Close();
        // The first entry's type speaks for the whole choice, since Touch never mixes attributes
        // with others. No choice is sent as null.
        DressingEvents.Dress_Search_Event.Fire(chosen.Length == 0 ? null : new(TypeOf(chosen[0]), [.. chosen.Select(affix => affix.Id)]));
    }

    static SearchType TypeOf(AffixData affix) => affix.Type switch
    {
        AffixDataType.Attribute => SearchType.Attribute,
        AffixDataType.Tag => SearchType.Tag,
        _ => SearchType.ColorTag,
    };
}
