/*
 * Works out what to show of a heroine who is away: when she will be back, and the pictures of her
 * and of the place.
 */
using System.Globalization;

namespace Hemline;

public partial class Traveller
{
    /// <summary>
    /// Null once her outing has been removed, so Topic, IsBack and both pictures can be read only
    /// while she is away.
    /// </summary>
    GetExploreData Outing => ExploreManager.Instance.OutingOf(heroine.Id)!;
    ExploreTopicData Topic => ExploreTopicTemplate.Row(Outing.topic);
    bool IsBack => ExploreManager.IsBack(Outing);

    /// By the clock on the player's wall.
    public static string WhenBack(ulong endTime)
    {
        var (now, end) = (Clock.OnTheWallAt((ulong)Clock.Now), Clock.OnTheWallAt(endTime));
        var time = end.ToString("HH:mm", CultureInfo.InvariantCulture);
        // Dates are compared, not hours: from 23:00 to 01:00 is one day, thus tomorrow.
        return (end.Date - now.Date).Days switch
        {
            0 => Texts.Traveller.Today(time),
            1 => Texts.Traveller.Tomorrow(time),
            var days => Texts.Traveller.Later(days, time),
        };
    }

    string View => $"banners/postcards/{Topic.Place}-1";
    string WalkerPicture => $"small/{heroine.Row.SD}-{(IsBack ? "cheer" : moves ? "walk" : "idle")}";
}
