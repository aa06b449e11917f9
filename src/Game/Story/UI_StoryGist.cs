/*
 * Hands the story's skip the wait for this window's closing, then closes.
 */
namespace Hemline;

public partial class UI_StoryGist
{
    StoryGistInfo Gist => StoryGistTemplate.Row(storyID);

    void Skip()
    {
        StoryManager.Instance.SkipToEndAfter(UIManager.Closed(nameof(UI_StoryGist)));
        Close();
    }
}
