namespace Hemline;

/// A page of a side story: where it plays and how it begins stand in what the stage tells.
public sealed record StoryPage(GachaSubStoryTemplateData Row, int Number)
{
    readonly StoryStepTemplate steps = TableManager.Instance.ReadFile<StoryStepTemplate>($"story.{Row.ID}.txt");

    public string Title => StoryTemplate.GetData(Row.ID) is { } story ? Localization.GetText(story.NameIndex) : "";
    public string Place => steps.Rows.FirstOrDefault(step => step.Action == StoryActionType.LoadBackground)?.Param1 ?? "";
    public string Veil => steps.Rows.FirstOrDefault(step => step.Action == StoryActionType.LoadBackgroundMask)?.Param1 ?? "";
    public StoryStepData? FirstLine => steps.Rows.FirstOrDefault(step => step.IsLine);

    public bool IsOpen => Number <= GachaStoryManager.Instance.OpenPages(Row.GachaStoryID);
    public bool HasNews => GachaStoryManager.Instance.HasNews(Row.GachaStoryID, Number);
    public bool HasPaid => GachaStoryManager.Instance.RewardGotOver(Row.GachaStoryID, Number);

    /// What opens it. A contest is named only while it keeps the page shut.
    public string WhatIsMissing => Row.After == 0 || StageManager.Instance.IsStageCompleted(Row.After)
        ? Texts.UI_GachaItemList.IsNotOpen(Row.UnLockTimes)
        : Texts.UI_GachaStory.After(Localization.GetText(StageTemplate.Row(Row.After).StageNameIndex));
}
