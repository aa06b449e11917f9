namespace Hemline;

/// A picture that passes while the game fetches and reads. Those of one story follow one another.
[Table("loading.banner.txt")]
public sealed record LoadingStoryTemplateData(int ID, [Names("story.0")] int StoryID, [Names("picture")] string IconPath);

public sealed partial class LoadingStoryTemplate
{
    /// The pictures of any story, or none where there is no story.
    public static LoadingStoryTemplateData[] GetRandomStory(Random luck)
    {
        int[] stories = [.. All.Select(banner => banner.StoryID).Distinct()];
        if (stories.Length == 0) return [];
        var story = luck.GetItems(stories, 1)[0];
        return [.. All.Where(banner => banner.StoryID == story)];
    }
}
