/*
 * Judges the heroine, with her skills, and the stage's monster once, while the contest is built;
 * the base class then plays the rounds from that result. EndFight sends the scores to the server
 * and passes any stage status that comes back on to StageManager and the lessons. A first win is
 * also counted, and may bring in the given heroine.
 */
using System.Globalization;

namespace Hemline;

/// A contest against the rival of a stage.
public sealed class NewStageFightManager(Stage stage, CharacterBase heroine, IReadOnlyDictionary<string, int>? skills)
    : FightManager(stage.StageInfo, Hold(stage, heroine, skills))
{
    /// <summary>
    /// Static, because it runs for the base constructor's argument, before there is an instance.
    /// </summary>
    static Contest Hold(Stage stage, CharacterBase heroine, IReadOnlyDictionary<string, int>? skills) =>
        new(stage.StageInfo, stage.StageInfo.Judge(Worn(heroine), Helping(heroine, skills)), stage.StageInfo.Judge(Worn(stage.Monster)), stage.Monster.ScoreScale);

    /// Asks the server for its verdict. What it says stays true for the player even if the window has closed meanwhile.
    public async Task<FinishFight_Data> EndFight(string runcode)
    {
        const int SkillSlots = 5;
        // Two decimals with a point in any locale: 12.5 and 3 are sent as "12.50;3.00".
        var scores = Scores.Select(score => score.ToString("f2", CultureInfo.InvariantCulture));
        var result = await Server.Stage.finishfight(runcode, string.Join(';', scores), new int[SkillSlots]);
        if (result.stage_status is { } status)
        {
            // Asked before the refresh below, while StageManager hasn't yet been given this
            // contest's status.
            if (StageManager.Instance.IsFirstWin(status)) CountFirstWin(StageTemplate.Row(status.id));
            StageManager.Instance.RefreshStageStatus(status);
            FightLessons.Learn(status);
        }
        return result;
    }

    static void CountFirstWin(StageData stage)
    {
        StatisticsManager.Instance.FinishStageEvent(stage.StageID);
        AndroidAppEvaluateManager.PreOpenAppEvaluate(stage.StageID);
        PopScreenImageManager.Instance.PrePopScreenImage(stage.StageID);
        if (stage.StageID == CharacterTemplate.Row(RoleUnlockTemplate.GivenHeroine).UnLockStage) MeetGivenHeroine();
        if (stage.StageType != StageType.Activity) return;
        // Counted from 1 among the chapter's normal stages, so index 6 gives 7.
        var place = 1 + StageTemplate.GetChapterStages(stage.ChapterID, StageDifficulty.Normal).Index().First(other => other.Item == stage).Index;
        if (place is 1 or 7) StatisticsManager.Instance.FinishActivityStageEvent(stage.StageID, place);
    }

    /// The server has let her in with the win.
    static async void MeetGivenHeroine()
    {
        if (Player.Me.GetCharacter(RoleUnlockTemplate.GivenHeroine) == null) await SeedShopManager.Instance.GetBuyRole();
    }
}
