namespace Hemline;

/// A season: how many fights it gives, and what each further one costs.
[Table("pvp_seasons.txt")]
public sealed record PVPSeasonData(
    int ID, ulong StartTime, ulong EndTime, int FreeChance, int BuyChance, [Filled] KeyValuePair<int, int>[] RubyCost, ulong SendAwardTime) : IPeriod
{
    /// What the next fight costs after so many have been bought.
    public int CostAfter(int bought) => Curve.At(RubyCost, bought + 1);
}

/// What is asked in the fish hall. Attributes stand in the order of the rounds.
[Table("pvp_topics.txt")]
public sealed record PVPTopicData(
    int ID, [Names("text")] string NameIndex, [Names("text")] string DescIndex, KeyValuePair<int, Fraction>[] Attributes, KeyValuePair<int, Fraction>[] Tags) : ITopic;

/// A badge. MaxScore is the most that somebody who wears it can have.
[Table("pvp_ranklevel.txt")]
public sealed record PVPRankLevelData(
    int Level, int MaxScore, int StarNum, [Names("text")] string NameIndex, [Names("picture")] string Icon, [Blank, Names("picture")] string Kuang);
