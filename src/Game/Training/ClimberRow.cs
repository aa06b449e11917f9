namespace Hemline;

/// A player's place in a ranking of the tower. Total is how many there are in the world.
public sealed record Climber(int Rank, TrainingHouseRankListData Data, int Total)
{
    const int MostCounted = 999;

    /// Far down, a place is told in per cent.
    public string Place => Rank switch
    {
        0 => Texts.Common.RankOut,
        <= MostCounted => $"{Rank}",
        _ => $"{Math.Clamp((int)(Rank * 100.0 / Math.Max(1, Total)), 1, 99)}%",
    };
}

public partial class ClimberRow
{
    string Reached => category == TrainingHouseRankCategory.Total ? Texts.UI_TrainingHouse.TotalLevel(climber.Data.level) : Texts.UI_TrainingHouse.StageCount(climber.Data.count);
}
