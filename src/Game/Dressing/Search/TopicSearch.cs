/*
 * Lets the player search by what a topic asks for, and fires the choice through
 * Dress_Search_Event, or null if there is none. Attributes and a tag shut each other out: Choose
 * clears one side when it touches the other, so Search can test the tag first.
 */
namespace Hemline;

public partial class TopicSearch
{
    readonly HashSet<int> attributes = [];
    /// <summary>
    /// 0 stands for no tag.
    /// </summary>
    int tag;

    /// The two heaviest attributes, then its tags.
    AffixData[] Signs => field ??=
        [.. topic.Attributes.OrderByDescending(wanted => wanted.Value.Value).Take(2).Concat(topic.Tags).Select(wanted => AffixTemplate.Row(wanted.Key))];

    public bool IsChosen(AffixData affix) => attributes.Contains(affix.Id) || tag == affix.Id;

    /// Clothes can be looked for by one attribute or both, or by one tag.
    public void Choose(AffixData affix)
    {
        if (affix.Type == AffixDataType.Attribute)
        {
            tag = 0;
            if (!attributes.Remove(affix.Id)) attributes.Add(affix.Id);
        }
        else
        {
            attributes.Clear();
            tag = tag == affix.Id ? 0 : affix.Id;
        }
    }

    void Search()
    {
        // One field holds both kinds of tag, so the row's type has to tell which search it is.
        var wanted = tag > 0 ? new SearchParam(AffixTemplate.Row(tag).Type == AffixDataType.ColorTag ? SearchType.ColorTag : SearchType.Tag, tag)
            : attributes.Count > 0 ? new SearchParam(SearchType.Attribute, [.. attributes]) { IsForTopic = true } : null;
        Window.Close();
        DressingEvents.Dress_Search_Event.Fire(wanted);
    }
}
