namespace Hemline;

/// What was told around a contest, or on the first morning. It isn't owned: it comes with the contest.
public sealed class StoryItem(ItemTemplateData row) : ItemBase(row)
{
    public static bool IsGuide(ItemTemplateData row) => row.ExtParam2.Contains("Guide", StringComparison.Ordinal);

    public StageData? Stage => StageTemplate.GetData(StoryPlace.Of(row)?.Stage ?? 0);

    public bool IsUnLock => IsGuide(row) || Player.Me.Album.Contains(TemplateID);

    /// In the order in which they are told. None if a table has lost them.
    public int[] Stories => IsGuide(row)
        ? int.TryParse(ExtParam1, out var story) ? [story] : []
        : [.. new[] { Stage?.StoryID ?? 0, Stage?.NextStoryID ?? 0 }.Where(id => id > 0)];
}
