/*
 * Opens the activity's stories on a copy whose background is the seaside.
 */
namespace Hemline;

public partial class CoastDoors
{
    const string StoryScene = "scenes/seaside";

    static void ShowStories()
    {
        if (NewExploreManager.Activity is { } activity) UI_ActivityStory.Open(activity with { BackgroundImage = StoryScene });
    }
}
