namespace Hemline;

public partial class UI_AlbumSubStory
{
    const int PeopleInSight = 6;

    static readonly NPCData[] people = [.. AlbumSubStoryTemplate.All.Select(aside => aside.NPCID).Distinct().Select(NPCTemplate.GetData).OfType<NPCData>()];

    AlbumSubStoryData[] asides = [];

    NPCData? Teller => NPCTemplate.GetData(npcid);

    /// Whoever she has read last, if nobody else is asked for.
    protected override void OnOpening()
    {
        if (npcid < 1) npcid = AlbumManager.Instance.CurrentSubStoryNpcID;
        Select(npcid > 0 ? npcid : people.FirstOrDefault()?.ID ?? 0);
        StoryManager.Instance.AutoPlay = false;
    }

    public void Select(int npc)
    {
        npcid = npc;
        asides = [.. AlbumSubStoryTemplate.All.Where(aside => aside.NPCID == npc).OrderByDescending(AlbumManager.IsOpen).ThenBy(aside => aside.ID)];
    }

    public bool HasNews(int npc) => AlbumSubStoryTemplate.All.Any(aside => aside.NPCID == npc && AlbumManager.Instance.IsNew(aside));

    /// One that the server doesn't know as read isn't told.
    public async void Read(AlbumSubStoryData aside)
    {
        if (AlbumManager.IsOpen(aside)) await Call(AlbumManager.Instance.Read(aside));
        AlbumManager.Instance.CurrentSubStoryNpcID = aside.NPCID;
        AlbumManager.TaleOf(aside).Read();
    }
}

public partial class UI_AlbumSubStory_StoryList_Item
{
    AlbumTale Tale => AlbumManager.TaleOf(aside);
    string Title => Tale.IsOpen ? Tale.Cover.Title : Tale.Missing;
}
