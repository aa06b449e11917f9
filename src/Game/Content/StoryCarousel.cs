namespace Hemline;

/// The banners of one story after another, four at a time: on the left, in the middle, on the right, and the one that comes next.
public sealed class StoryCarousel
{
    const int Places = 4;

    readonly Func<LoadingStoryTemplateData[]> pickStory;
    readonly List<string> shown = [];
    LoadingStoryTemplateData[] story;
    int next;

    /// The last banner of the story hangs on the left, so that the middle begins with its first.
    public StoryCarousel(Func<LoadingStoryTemplateData[]> pickStory)
    {
        (this.pickStory, story) = (pickStory, pickStory());
        if (story.Length == 0) return;
        shown.Add(story[^1].IconPath);
        while (shown.Count < Places) shown.Add(Next());
    }

    /// None at all where there is no story.
    public bool IsEmpty => shown.Count == 0;
    public string? this[int place] => IsEmpty ? null : shown[place];

    /// Everything goes one place to the left.
    public void Turn()
    {
        shown.RemoveAt(0);
        shown.Add(Next());
    }

    string Next()
    {
        if (next == story.Length) (story, next) = (pickStory(), 0);
        return story[next++].IconPath;
    }
}
