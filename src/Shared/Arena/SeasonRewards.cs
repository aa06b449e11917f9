namespace Hemline;

public enum SeasonRewardType { ArenaPlace = 1, ArenaLevel, AppreciationPlace, ShopPlace }

/// A line of what a season pays. OneText is the level, or the places as the player reads them: "1", "4–10".
[Table("pvp_reward_ui_config.txt", "pph_reward_ui_config.txt", "myshop_reward_ui_config.txt", Name = "PVPRewardUIConfigTemplate")]
public sealed record RankRewardUIConfigData(
    int ID, SeasonRewardType Type, string OneText, [Blank, Names("picture")] string TwoIcon, TemplateIDCount[] ThreeReward)
{
    /// The last place or the level. What is paid is what the players read.
    public int Last => int.Parse(OneText.Split('–', '-')[^1]);
}

public sealed partial class PVPRewardUIConfigTemplate
{
    public static RankRewardUIConfigData[] Of(SeasonRewardType type) => [.. All.Where(line => line.Type == type)];

    /// Null if that place pays nothing.
    public static TemplateIDCount[]? ForPlace(SeasonRewardType type, int place) => Array.Find(Of(type), line => place <= line.Last)?.ThreeReward;
    public static TemplateIDCount[]? ForLevel(int level) => Array.Find(Of(SeasonRewardType.ArenaLevel), line => line.Last == level)?.ThreeReward;
}
