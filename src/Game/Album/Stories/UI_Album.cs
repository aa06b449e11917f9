/*
 * Tells whether there are past events or past magazine issues to offer.
 */
namespace Hemline;

public partial class UI_Album
{
    static bool HasPastEvents => AlbumPastChapterTemplate.GetTimeInAllData((ulong)Clock.Now).Any();
    static bool HasMagazines => MagazineManager.PastIssues.Any();
}
