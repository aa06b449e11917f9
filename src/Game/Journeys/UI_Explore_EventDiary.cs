/*
 * Shows the events of one heroine at a time, and which of them the player has met. The events come
 * from the table at once, the met ones from the server after opening, and each item shows its
 * story or a placeholder accordingly.
 */
namespace Hemline;

public partial class UI_Explore_EventDiary
{
    /// Null until the server has told it.
    HashSet<int>? met;
    ExploreMapEventTemplateData[] events = [];
    int place;

    int Heroine => CharacterTemplate.All[place].Id;

    protected override void OnOpening() => events = EventsOf(Heroine);

    protected override async void OnOpen()
    {
        // Has to be set before Select, which marks a diary as read only once met is there.
        met = [.. await Call(Server.DollExplore.gethistory())];
        Select(place);
    }

    public bool HasMet(ExploreMapEventTemplateData happened) => met!.Contains(happened.ID);
    public bool IsShown(CharacterItemData heroine) => heroine.Id == Heroine;
    /// <summary>
    /// The heroine has to come from the table, since place is used as an index into it.
    /// </summary>
    public void Select(CharacterItemData heroine) => Select(CharacterTemplate.All.ToList().IndexOf(heroine));

    /// Whatever she sees she has read.
    void Select(int wanted)
    {
        place = wanted;
        events = EventsOf(Heroine);
        controls.EventMap.Position = 0;
        if (met != null) NewExploreManager.Instance.HasRead(Heroine);
    }

    static ExploreMapEventTemplateData[] EventsOf(int heroine) => [.. ExploreMapEventTemplate.All.Where(happened => happened.VeylaLimit == heroine)];
}

public partial class UI_Explore_EventDiary_EventMap_Item
{
    bool IsMet => window.HasMet(happened);
    ExploreMapPointTemplateData Place => ExploreMapPointTemplate.Row(happened.PointID);
    string Told => IsMet ? Localization.GetText(happened.DescriptionIndex) : Texts.UI_Explore.EventNoGet;
}
