namespace Hemline;

/// A page of a side story, and whether she may read it.
public sealed record StoryPage(GachaSubStoryTemplateData Row, int Number)
{
    public StoryCover Cover { get; } = new(Row.ID);

    public bool IsOpen => Number <= GachaStoryManager.Instance.OpenPages(Row.GachaStoryID);
    public bool HasNews => GachaStoryManager.Instance.HasNews(Row.GachaStoryID, Number);
    public bool HasPaid => GachaStoryManager.Instance.RewardGotOver(Row.GachaStoryID, Number);

    /// What opens it. A contest is named only while it keeps the page shut.
    public string WhatIsMissing => Row.After == 0 || StageManager.Instance.IsStageCompleted(Row.After)
        ? Texts.UI_GachaItemList.IsNotOpen(Row.UnLockTimes)
        : Texts.UI_GachaStory.After(Localization.GetText(StageTemplate.Row(Row.After).StageNameIndex));
}
