namespace Hemline.ContentBuilding;

/// What everybody owns who has come so far. Rivals, partners at a ball and clothes that want to go out ask for nearly all that it can do:
/// she has to fill each place, and may lose.
sealed class SureWardrobe(EquipItemTemplate clothes, StageTemplate road, int[] luggage)
{
    const decimal Share = 0.88m, HalfWay = 0.5m;

    /// Nobody gets there with the first that hang in her list.
    const int TooFew = 3;

    /// Of the best, what is as good as the best.
    public const decimal NearlyAll = 0.97m;

    /// Of what is hers after that contest, the best for a topic first. Nobody has to win what the road doesn't lead through.
    public int[] Praised(ITopic topic, int contest, Func<EquipItemTemplateData, bool>? mayWear = null) =>
    [
        .. topic.Sort(luggage.Concat(Won(contest).SelectMany(won => won.First_Reward).Select(prize => prize.TemplateID)).Distinct().Select(clothes.Find).OfType<EquipItemTemplateData>()
            .Where(piece => piece.RoleSpecific == 0 && mayWear?.Invoke(piece) != false && topic.WorthOf(piece) > 0)).Select(piece => piece.TemplateID),
    ];

    IEnumerable<StageData> Won(int contest)
    {
        for (var stage = road.Find(contest); stage != null; stage = road.Find(stage.UnlockCondition.FirstOrDefault())) yield return stage;
    }

    /// What it takes to win with that, and what somebody gets who fills each place. Nobody has to wear a whole suit.
    public (decimal Goal, decimal Dressed) Ask(ITopic topic, int[] praised)
    {
        int[] worn = [.. Together(praised)];
        var dressed = Points(topic, worn) / Judge(topic, worn).SuitAdd;
        return (Math.Max(Share * dressed, Points(topic, worn.Take(TooFew)) + 1), dressed);
    }

    /// From which points on there is an A, an S and an SS. Whoever has left no place empty has an S, even if she lacks what makes it finest.
    public static int[] Grades(decimal goal, decimal finest, decimal dressed) =>
        [(int)goal, (int)Math.Max(goal, Math.Min(goal + (finest - goal) * HalfWay, dressed * NearlyAll)), (int)finest];

    /// What partners hope for, from the first ball on.
    public void Complete(DanceChangeEquipModeTemplate partners)
    {
        var opens = ActivityMainTemplate.All.Where(activity => activity.Type == ActivityType.Dance).Select(ball => ball.OpenLimit).DefaultIfEmpty().Min();
        partners.Complete(partner => partner with { WinScore = (int)Ask(partner, Praised(partner, opens)).Goal });
    }

    /// What clothes would like to see on their way, from the first outing on. The finest is nearly all that anybody could wear there.
    public void Complete(ExploreTopicTemplate outings)
    {
        var opens = SystemTemplate.GetData(SystemID.Outings)?.UnlockStageID ?? 0;
        outings.Complete(outing =>
        {
            var (goal, dressed) = Ask(outing, Praised(outing, opens, outing.Takes));
            var all = outing.Sort(clothes.Rows.Where(piece => piece.RoleSpecific == 0 && outing.Takes(piece))).Select(piece => piece.TemplateID);
            return outing with { TopicScore = [.. new[] { ExplorePingjia.A, ExplorePingjia.S, ExplorePingjia.SS }.Zip(Grades(goal, Share * Points(outing, Together(all)), dressed), KeyValuePair.Create)] };
        });
    }

    /// As much of it as can be worn at once, the first pieces first.
    public static IEnumerable<int> Together(IEnumerable<int> pieces)
    {
        var covered = EquipPosition.None;
        foreach (var piece in pieces)
        {
            var place = EquipItemTemplate.GetData(piece)?.Position ?? EquipPosition.None;
            if (covered.Meets(place)) continue;
            covered |= place;
            yield return piece;
        }
    }

    public decimal Points(ITopic topic, IEnumerable<int> outfit) => Judge(topic, outfit).GetTotalScore();
    public ScoreCalculator Judge(ITopic topic, IEnumerable<int> outfit) => topic.Judge([.. outfit.Select(clothes.Find).OfType<EquipItemTemplateData>()]);
}
