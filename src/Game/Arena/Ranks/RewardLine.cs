namespace Hemline;

public partial class RewardLine
{
    /// Null for a place.
    PVPRankLevelData? Level => line.Type == SeasonRewardType.ArenaLevel ? PVPRankLevelTemplate.GetData(line.Last) : null;
}
