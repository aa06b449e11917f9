namespace Hemline;

/// What one sees of a story before it is told. Where it plays and how it begins stand in its steps.
public sealed record StoryCover(int StoryID)
{
    readonly StoryStepTemplate steps = TableManager.Instance.ReadFile<StoryStepTemplate>($"story.{StoryID}.txt");

    public string Title => StoryTemplate.GetData(StoryID) is { } story ? Localization.GetText(story.NameIndex) : "";
    public string Place => steps.Rows.FirstOrDefault(step => step.Action == StoryActionType.LoadBackground)?.Param1 ?? "";
    public string Veil => steps.Rows.FirstOrDefault(step => step.Action == StoryActionType.LoadBackgroundMask)?.Param1 ?? "";
    public StoryStepData? FirstLine => steps.Rows.FirstOrDefault(step => step.IsLine);
}
