/*
 * Plays the second story again from the album, but only once ToldStories knows it; before that a
 * message says it is locked.
 */
namespace Hemline;

public partial class UI_ActivityStory
{
    protected override bool ComesBack => true;

    void HearSecond()
    {
        if (ActivityStories.HasHeardSecond(activity)) UI_Story.Open(StoryType.Album, activity.SecondStory);
        else MessageBox.ShowRoll(Texts.UI_DanceStageStory.NoUnlockText, "lock");
    }
}
