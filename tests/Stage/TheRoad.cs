namespace Hemline.Tests;

/// The contests of the campaign, as somebody meets them who has nothing but what everybody is given on the way.
static class TheRoad
{
    /// What the fourth contest asks for, and the guide takes her to buy.
    public const int OneLoudThing = 750061;

    /// Each contest with the wardrobe in which she comes to it. The appeals of a chapter come after its last contest, and nobody has to win them.
    public static IEnumerable<(StageData Stage, HashSet<int> Wardrobe)> Walk()
    {
        HashSet<int> hers = [OneLoudThing, .. NewcomerTemplate.All.Where(luggage => luggage.IsHers).Select(luggage => luggage.Item)];
        foreach (var map in StageTemplate.All.Where(stage => stage.IsFight && ChapterTemplate.Row(stage.ChapterID).SeasonID > 0)
            .OrderBy(stage => stage.ChapterID).ThenBy(stage => stage.Difficulty).ThenBy(stage => stage.StageID).GroupBy(stage => (stage.ChapterID, stage.Difficulty)))
        {
            var wardrobe = map.Key.Difficulty == StageDifficulty.Normal ? hers : [.. hers];
            foreach (var stage in map)
            {
                yield return (stage, [.. wardrobe]);
                wardrobe.UnionWith(stage.First_Reward.Select(prize => prize.TemplateID));
            }
        }
    }

    /// The contests of events, each as it is when it is first asked, and who has only just heard of them.
    public static IEnumerable<(StageData Stage, HashSet<int> Wardrobe)> Events() =>
        from stage in StageTemplate.All.Where(stage => stage.StageType == StageType.Activity).DistinctBy(stage => stage.DescriptionIndex)
        group stage by ActivityMainTemplate.Row(stage.ChapterID).OpenLimit into those
        let wardrobe = After(those.Key)
        from stage in those
        select (stage, wardrobe);

    /// What partners at a ball and clothes that want to go out hope for, with the least that pleases them, and somebody who has never been there.
    public static IEnumerable<(string Who, ITopic Topic, int Goal, HashSet<int> Wardrobe)> Invitations()
    {
        var (first, ball) = (After(SystemTemplate.Row(SystemID.Outings).UnlockStageID), After(ActivityMainTemplate.All.First(activity => activity.Type == ActivityType.Dance).OpenLimit));
        // Nobody takes scenery along.
        return ExploreTopicTemplate.All.Select(outing => ($"outing {outing.ID}", (ITopic)outing, outing.Score_A, first.Where(piece => EquipItemTemplate.GetData(piece) is { } row && outing.Takes(row)).ToHashSet()))
            .Concat(DanceChangeEquipModeTemplate.All.Select(partner => ($"dance {partner.ID}", (ITopic)partner, partner.WinScore, ball)));
    }

    /// What everybody has who has won that contest.
    public static HashSet<int> After(int contest) => Walk().First(stop => stop.Stage.UnlockCondition.Contains(contest)).Wardrobe;

    /// She presses the button, and then Enter.
    public static Contest ByButton(StageData stage, HashSet<int> wardrobe) => stage.Hold(stage.Improve([], stage.Beginning(wardrobe.Contains)));

    /// She puts on what the letters praise most, from the top of the list down.
    public static Contest ByLetters(StageData stage, HashSet<int> wardrobe) => stage.Hold(Praised(stage, wardrobe));

    /// So many of those pieces it takes to be ahead.
    public static int Fewest(StageData stage, HashSet<int> wardrobe) => Fewest(stage, wardrobe, few => stage.Hold(few).IsWon);

    public static int Fewest(ITopic topic, HashSet<int> wardrobe, Func<IEnumerable<EquipItemTemplateData>, bool> isEnough)
    {
        var all = Praised(topic, wardrobe);
        return Enumerable.Range(1, all.Count).FirstOrDefault(few => isEnough(all.Take(few)), int.MaxValue);
    }

    /// A piece for each place, those first that the letters praise most.
    public static List<EquipItemTemplateData> Praised(ITopic topic, HashSet<int> wardrobe) => HerWardrobe.Dress(
        topic.Sort(wardrobe.Select(EquipItemTemplate.GetData).OfType<EquipItemTemplateData>().Where(piece => piece.RoleSpecific == 0 && topic.WorthOf(piece) > 0)));
}
