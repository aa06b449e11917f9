/*
 * Shows the asides of one person at a time. OnOpening settles whose they are, and Select builds
 * the tales. Read has AlbumManager note the aside as read before it is told, and the news marks
 * ask the same manager.
 */
namespace Hemline;

public partial class UI_AlbumSubStory
{
    const int PeopleInSight = 6;

    readonly NPCData[] people = [.. AlbumSubStoryTemplate.All.Where(AlbumManager.IsWhole).Select(aside => aside.NPCID).Distinct().Select(NPCTemplate.GetData).OfType<NPCData>()];

    AlbumTale[] asides = [];

    NPCData? Teller => NPCTemplate.GetData(npcid);

    /// Whoever she has read last, if nobody else is asked for.
    protected override void OnOpening()
    {
        if (npcid < 1) npcid = AlbumManager.Instance.CurrentSubStoryNpcID;
        // Without a last reading either, the first person is taken, or 0 if there is nobody.
        Select(npcid > 0 ? npcid : people.FirstOrDefault()?.ID ?? 0);
        StoryManager.Instance.AutoPlay = false;
    }

    public void Select(int npc)
    {
        npcid = npc;
        // True sorts above false, so the open ones come first, and each half goes by id.
        asides = [.. AlbumSubStoryTemplate.All.Where(aside => aside.NPCID == npc && AlbumManager.IsWhole(aside)).OrderByDescending(AlbumManager.IsOpen).ThenBy(aside => aside.ID).Select(AlbumManager.TaleOf)];
    }

    public bool HasNews(int npc) => AlbumSubStoryTemplate.All.Any(aside => aside.NPCID == npc && AlbumManager.Instance.IsNew(aside));

    /// One that the server hasn't noted as read isn't told yet.
    public async void Read(AlbumTale aside)
    {
        // A shut aside skips the server, and its Read only shows what is missing.
        if (aside.IsOpen) await Call(AlbumManager.Instance.Read(AlbumSubStoryTemplate.Row(aside.ID)));
        aside.Read();
    }
}

public partial class UI_AlbumSubStory_StoryList_Item
{
    bool IsNew => AlbumManager.Instance.IsNew(AlbumSubStoryTemplate.Row(aside.ID));
    string Title => aside.IsOpen ? aside.Cover.Title : aside.Missing;
}
