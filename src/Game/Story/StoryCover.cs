namespace Hemline;

/// What one sees of a story before it is told. Where it plays and how it begins stand in its steps.
public sealed record StoryCover
{
    public StoryCover(int storyID)
    {
        StoryID = storyID;
        var steps = TableManager.Instance.ReadFile<StoryStepTemplate>($"story.{storyID}.txt").Rows;
        string First(StoryActionType action) => steps.FirstOrDefault(step => step.Action == action)?.Param1 ?? "";
        (Place, Veil) = (First(StoryActionType.LoadBackground), First(StoryActionType.LoadBackgroundMask));
        FirstLine = steps.FirstOrDefault(step => step.IsLine);
    }

    public int StoryID { get; }
    public string Place { get; }
    public string Veil { get; }
    public StoryStepData? FirstLine { get; }

    public string Title => StoryTemplate.GetData(StoryID) is { } story ? Localization.GetText(story.NameIndex) : "";
}
