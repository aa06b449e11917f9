namespace Hemline.Tests;

/// The contests of the campaign, as somebody meets them who has nothing but what everybody is given on the way.
static class TheRoad
{
    /// What the fourth contest asks for, and the guide takes her to buy.
    const int OneLoudThing = 750061;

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

    /// She presses the button, and then Enter.
    public static Contest ByButton(StageData stage, HashSet<int> wardrobe) => stage.Hold(stage.Beginning(wardrobe.Contains));

    /// She puts on what the letters praise most, from the top of the list down.
    public static Contest ByLetters(StageData stage, HashSet<int> wardrobe) => stage.Hold(Praised(stage, wardrobe));

    /// So many of those pieces it takes to be ahead.
    public static int Fewest(StageData stage, HashSet<int> wardrobe)
    {
        var all = Praised(stage, wardrobe);
        return Enumerable.Range(1, all.Count).First(few => stage.Hold(all.Take(few)).IsWon);
    }

    /// A piece for each place, those first that the letters praise most.
    public static List<EquipItemTemplateData> Praised(StageData stage, HashSet<int> wardrobe) => HerWardrobe.Dress(
        wardrobe.Select(EquipItemTemplate.GetData).OfType<EquipItemTemplateData>().Where(piece => piece.RoleSpecific == 0 && stage.WorthOf(piece) > 0).OrderByDescending(stage.WorthOf));
}
