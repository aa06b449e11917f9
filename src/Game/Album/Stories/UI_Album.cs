namespace Hemline;

public partial class UI_Album
{
    static bool HasPastEvents => AlbumPastChapterTemplate.GetTimeInAllData((ulong)Clock.Now).Any();

    /// The town's paper can be read again once its first run is over.
    static bool HasMagazines =>
        ActivityMainTemplate.All.Where(activity => activity.Type == ActivityType.ActivityMagazine).MinBy(activity => activity.StartTime) is { } first
        && first.EndTime < (ulong)Clock.Now;
}
