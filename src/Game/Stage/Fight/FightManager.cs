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
public abstract class FightManager : Scope
{
    public readonly Event PlayCharacterEnterEvent = new("StageFightManager.PlayCharacterEnterEvent");
    public readonly Event<FightRound> RoundAttbuteUpdateEvent = new("StageFightManager.RoundAttbuteUpdateEvent");
    public readonly Event<FightRound> PlayRoundAnimationEvent = new("StageFightManager.PlayRoundAnimationEvent");
    public readonly Event<FightRound> UpdateTotalScoreEvent = new("StageFightManager.UpdateTotalScoreEvent");
    public readonly Event RoundAttbuteCloseEvent = new("StageFightManager.RoundAttbuteCloseEvent");
    public readonly Event<bool> PlayWinLoseAnimationEvent = new("StageFightManager.PlayWinLoseAnimationEvent");

    const double BeforePoints = 0.3, Points = 3, Totals = 2.1, BetweenRounds = 0.5;

    readonly Contest contest;
    bool isOver;

    protected FightManager(ITopic topic, Contest contest)
    {
        this.contest = contest;
        Rounds = Divide(topic);
    }

    public FightRound[] Rounds { get; }
    public long LeftShowTotalScore { get; private set; }
    public long RightShowTotalScore { get; private set; }
    public bool IsWon => contest.IsWon;

    /// What the judges see, for each attribute of the topic.
    protected decimal[] Scores => contest.Scores;

    /// How long they take to walk on.
    protected virtual double Entry => 0.9;

    protected static IEnumerable<IEquip> Worn(CharacterBase character) => character.CurrentEquipSolution?.EquipItems ?? [];

    /// Skills are worth what the server said when the contest began.
    protected static NewSkill[] Helping(CharacterBase heroine, IReadOnlyDictionary<string, int>? skills) => [.. (skills ?? new Dictionary<string, int>())
        .Select(skill => new NewSkill(NewSkillTemplate.Row(int.Parse(skill.Key, CultureInfo.InvariantCulture)), heroine) { AddCount = NewSkill.GetAddCount(skill.Value) })];

    /// One for each attribute, one for suits if anybody wears one, one for skills if anybody has some.
    FightRound[] Divide(ITopic topic)
    {
        var (own, rival, scale) = (contest.Own, contest.Rival, contest.RivalScale);
        List<(FightRoundKind Kind, int Attribute, decimal Left, decimal Right)> exact =
        [
            .. topic.Attributes.Select(wanted => (FightRoundKind.Attribute, wanted.Key,
                own.GetAttributeScore(wanted.Key, enableSkill: false), rival.GetAttributeScore(wanted.Key, enableSkill: false) * scale)),
        ];
        if (own.SuitAdd > 1 || rival.SuitAdd > 1) exact.Add((FightRoundKind.Suit, 0, own.GetSuitAddScore(), rival.GetSuitAddScore() * scale));
        if (own.ForSkills + rival.ForSkills > 0) exact.Add((FightRoundKind.Skill, 0, ForSkills(own), ForSkills(rival)));

        var (left, right) = (WholePoints(exact.Select(round => round.Left), contest.Total), WholePoints(exact.Select(round => round.Right), contest.RivalTotal));
        return [.. exact.Select((round, index) => new FightRound(index, round.Kind, round.Attribute, left[index], right[index]))];

        decimal ForSkills(ScoreCalculator side) => topic.Attributes.Sum(wanted => side.GetSkillAdd(wanted.Key)) * side.SuitAdd + side.ForSkills;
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
        Finish();
    }

    public void SkipToEnd()
    {
        if (isOver) return;
        (LeftShowTotalScore, RightShowTotalScore) = ((long)contest.Total, (long)contest.RivalTotal);
        Finish();
    }

    void Finish()
    {
        isOver = true;
        PlayWinLoseAnimationEvent.Fire(IsWon);
    }

    /// After a skip nothing that waits here goes on, and while something is explained nothing happens.
    async Task Wait(double seconds)
    {
        await Seconds(seconds);
        await Call(UIManager.Closed(nameof(UI_Guide)));
        if (isOver) throw new OperationCanceledException();
    }
}
