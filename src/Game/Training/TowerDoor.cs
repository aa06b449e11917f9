/*
 * Derives a door's look from its score and the levels done and open.
 */
namespace Hemline;

public partial class TowerDoor
{
    TrainingHouseScoreType Score => TrainingHouseManager.Instance.GetScore(stage.StageID);
    bool IsPassed => stage.Level <= done || Score != TrainingHouseScoreType.None;
    bool HasMedal => IsPassed && Score != TrainingHouseScoreType.None && stage.StageType != TrainingHouseStageType.Reward;

    /// <summary>
    /// With done 3 and open 4, an unscored door on level 4 is next and on 5 closed.
    /// </summary>
    string State => IsPassed ? "done" : stage.Level <= open ? "next" : "closed";

    string Kind => stage.StageType switch
    {
        TrainingHouseStageType.Clothes => "dress",
        TrainingHouseStageType.Match => "board",
        _ => "reward",
    };
}
