using System.Globalization;

namespace Hemline;

public enum FightRoundKind { Attribute, Suit, Skill }

/// A round of a contest, and what each side gets in it. Rounds for whole suits and for skills have no attribute.
public sealed record FightRound(int Index, FightRoundKind Kind, int AttributeID, long Left, long Right)
{
    /// A tie goes to the player.
    public bool IsLeftAhead => Left >= Right;
}

/// Takes a contest through its rounds. All points are known from the start, so watching and skipping end alike; a window shows what happens here.
public sealed class NewStageFightManager : Scope
{
    public readonly Event PlayCharacterEnterEvent = new("StageFightManager.PlayCharacterEnterEvent");
    public readonly Event<FightRound> RoundAttbuteUpdateEvent = new("StageFightManager.RoundAttbuteUpdateEvent");
    public readonly Event<FightRound> PlayRoundAnimationEvent = new("StageFightManager.PlayRoundAnimationEvent");
    public readonly Event<FightRound> UpdateTotalScoreEvent = new("StageFightManager.UpdateTotalScoreEvent");
    public readonly Event RoundAttbuteCloseEvent = new("StageFightManager.RoundAttbuteCloseEvent");
    public readonly Event<bool> PlayWinLoseAnimationEvent = new("StageFightManager.PlayWinLoseAnimationEvent");

    const float Whole = 10_000;
    const double Entry = 0.9, BeforePoints = 0.3, Points = 3, Totals = 2.1, BetweenRounds = 0.5;

    readonly Contest contest;
    bool isSkipped;

    /// Skills are worth what the server said when the contest began.
    public NewStageFightManager(Stage stage, CharacterBase heroine, IReadOnlyDictionary<string, int>? skills)
    {
        NewSkill[] helping = [.. (skills ?? new Dictionary<string, int>()).Select(skill =>
            new NewSkill(NewSkillTemplate.Row(int.Parse(skill.Key, CultureInfo.InvariantCulture)), heroine) { AddCount = skill.Value / Whole })];
        var topic = stage.StageInfo;
        contest = new(topic, topic.Judge(Worn(heroine), helping), topic.Judge(Worn(stage.Monster)), stage.Monster.ScoreScale);
        Rounds = Divide(stage.StageInfo, hasSkills: helping.Length > 0);
    }

    public FightRound[] Rounds { get; }
    public long LeftShowTotalScore { get; private set; }
    public long RightShowTotalScore { get; private set; }
    public bool IsWon => contest.IsWon;

    static IEnumerable<IEquip> Worn(CharacterBase character) => character.CurrentEquipSolution?.EquipItems ?? [];

    /// One for each attribute, one for suits if anybody wears one, one for skills.
    FightRound[] Divide(StageData stage, bool hasSkills)
    {
        var (own, rival) = (contest.Own, contest.Rival);
        List<(FightRoundKind Kind, int Attribute, decimal Left, decimal Right)> exact =
        [
            .. stage.Atrributes.Select(topic => (FightRoundKind.Attribute, topic.Key,
                own.GetAttributeScore(topic.Key, enableSkill: false), rival.GetAttributeScore(topic.Key, enableSkill: false) * contest.RivalScale)),
        ];
        if (own.SuitAdd > 1 || rival.SuitAdd > 1) exact.Add((FightRoundKind.Suit, 0, own.GetSuitAddScore(), rival.GetSuitAddScore() * contest.RivalScale));
        if (hasSkills) exact.Add((FightRoundKind.Skill, 0, contest.Total - exact.Sum(round => round.Left), 0));

        var (left, right) = (WholePoints(exact.Select(round => round.Left), contest.Total), WholePoints(exact.Select(round => round.Right), contest.RivalTotal));
        return [.. exact.Select((round, index) => new FightRound(index, round.Kind, round.Attribute, left[index], right[index]))];
    }

    /// Totals are rounded, not rounds, so that they add up.
    static long[] WholePoints(IEnumerable<decimal> rounds, decimal end)
    {
        const decimal Nearly = 0.000001m;
        var (exact, shown) = (0m, 0m);
        return [.. rounds.Select(points =>
        {
            exact += points;
            var before = shown;
            shown = Math.Min(end, Math.Floor(exact + Nearly));
            return (long)(shown - before);
        })];
    }

    public async void StartFight()
    {
        PlayCharacterEnterEvent.Fire();
        await Wait(Entry);
        foreach (var round in Rounds)
        {
            RoundAttbuteUpdateEvent.Fire(round);
            await Wait(BeforePoints);
            PlayRoundAnimationEvent.Fire(round);
            await Wait(Points);
            (LeftShowTotalScore, RightShowTotalScore) = (LeftShowTotalScore + round.Left, RightShowTotalScore + round.Right);
            UpdateTotalScoreEvent.Fire(round);
            await Wait(Totals);
            RoundAttbuteCloseEvent.Fire();
            await Wait(BetweenRounds);
        }
        PlayWinLoseAnimationEvent.Fire(IsWon);
    }

    public void SkipToEnd()
    {
        isSkipped = true;
        (LeftShowTotalScore, RightShowTotalScore) = ((long)contest.Total, (long)contest.RivalTotal);
        PlayWinLoseAnimationEvent.Fire(IsWon);
    }

    /// After a skip nothing that waits here goes on, and while something is explained nothing happens.
    async Task Wait(double seconds)
    {
        await Seconds(seconds);
        await Call(UIManager.Closed(nameof(UI_Guide)));
        if (isSkipped) throw new OperationCanceledException();
    }

    /// Asks the server for its verdict. What it says stays true for the player even if the window has closed meanwhile.
    public async Task<FinishFight_Data> EndFight(string runcode)
    {
        const int SkillSlots = 5;
        var scores = contest.Scores.Select(score => score.ToString("f2", CultureInfo.InvariantCulture));
        var result = await Server.Stage.finishfight(runcode, string.Join(';', scores), new int[SkillSlots]);
        if (result.stage_status is { } status)
        {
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
        var place = 1 + StageTemplate.GetChapterStages(stage.ChapterID, StageDifficulty.Normal).Index().First(other => other.Item == stage).Index;
        if (place is 1 or 7) StatisticsManager.Instance.FinishActivityStageEvent(stage.StageID, place);
    }

    /// The server has let her in with the win.
    static async void MeetGivenHeroine()
    {
        if (Player.Me.GetCharacter(RoleUnlockTemplate.GivenHeroine) == null) await SeedShopManager.Instance.GetBuyRole();
    }
}
