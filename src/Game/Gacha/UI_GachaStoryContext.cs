namespace Hemline;

public partial class UI_GachaStoryContext
{
    /// To open a page is to have seen it.
    protected override void OnOpen()
    {
        if (page.HasNews) GachaStoryManager.Instance.ReadThisPageStory(page.Row.GachaStoryID, page.Number);
    }

    void Read()
    {
        if (UIManager.GetUI<UI_GachaStory>() is { } list) list.PageID = page.Row.ID;
        UI_Story.Open(StoryType.Album, page.Row.ID);
    }
}
