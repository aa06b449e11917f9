using System.Text.RegularExpressions;

namespace Hemline;

public partial class RewardLine
{
    /// Null for a place.
    PVPRankLevelData? Level => line.Type == SeasonRewardType.ArenaLevel ? PVPRankLevelTemplate.GetData(line.Last) : null;

    /// From the one to the other, written as large numbers are everywhere.
    string Places => Regex.Replace(line.OneText, @"\d+", place => $"{int.Parse(place.Value):N0}");
}
