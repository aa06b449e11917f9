/*
 * Lists the side stories that have begun, with at most one unfolded into its pages. StoryID says
 * which one that is, and Unfold sets it together with Pages, so the two change only as a pair.
 * PageID is set from outside when a page is read, and OnOpen uses it to open that page again.
 */
namespace Hemline;

public partial class UI_GachaStory
{
    GachaStoryTemplateData[] stories = [];

    /// Of the story that is unfolded.
    public StoryPage[] Pages { get; private set; } = [];

    protected override void OnOpening()
    {
        stories = GachaStoryManager.Begun;
        Unfold(StoryID);
    }

    /// Whoever comes back from a story finds the page that she has read.
    protected override async void OnOpen()
    {
        controls.Content.ScrollTo(Math.Max(0, Array.FindIndex(stories, story => story.ID == StoryID)), Sight.Middle);
        if (Array.Find(Pages, page => page.Row.ID == PageID) is { } read) UI_GachaStoryContext.Open(read);
        // Cleared once used, or the same page would open again next time.
        PageID = 0;
        await Call(GachaStoryManager.Instance.Refresh());
    }

    public void Toggle(int story)
    {
        // A tap on the unfolded story passes 0, which folds it, as long as no story has that ID.
        Unfold(story == StoryID ? 0 : story);
        ShowUnfolded(controls.Content, Array.FindIndex(stories, one => one.ID == StoryID));
    }

    void Unfold(int story)
    {
        StoryID = story;
        Pages = [.. (GachaStoryTemplate.GetData(story)?.Pages ?? []).Select((row, place) => new StoryPage(row, place + 1))];
    }

    public void Open(StoryPage page)
    {
        if (page.IsOpen) UI_GachaStoryContext.Open(page);
        else MessageBox.ShowRoll(page.WhatIsMissing, "lock");
    }
}

public partial class UI_GachaStory_Content_Item
{
    SuitData Suit => SuitTemplate.Row(story.ID);
    int OpenPages => GachaStoryManager.Instance.OpenPages(story.ID);
    bool IsUnfolded => window.StoryID == story.ID;

    public void Open(StoryPage page) => window.Open(page);
}
