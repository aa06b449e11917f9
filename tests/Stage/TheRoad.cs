namespace Hemline.Tests;

/// The contests of the campaign, as somebody meets them who has nothing but what everybody is given on the way.
static class TheRoad
{
    /// What the fourth contest asks for, and the guide takes her to buy.
    const int OneLoudThing = 750061;

    /// Each contest with the wardrobe in which she comes to it. The appeals of a chapter come after its last contest.
    public static IEnumerable<(StageData Stage, HashSet<int> Wardrobe)> Walk()
    {
        HashSet<int> hers = [OneLoudThing, .. NewcomerTemplate.All.Where(luggage => luggage.IsHers).Select(luggage => luggage.Item)];
        foreach (var stage in StageTemplate.All.Where(stage => stage.IsFight && ChapterTemplate.Row(stage.ChapterID).SeasonID > 0)
            .OrderBy(stage => stage.ChapterID).ThenBy(stage => stage.Difficulty).ThenBy(stage => stage.StageID))
        {
            yield return (stage, [.. hers]);
            hers.UnionWith(stage.First_Reward.Select(prize => prize.TemplateID));
        }
    }

    /// She presses the button, and then Enter.
    public static Contest ByButton(StageData stage, HashSet<int> wardrobe) => stage.Hold(stage.Beginning(wardrobe.Contains));

    /// She puts on what the letters praise most, from the top of the list down.
    public static Contest ByLetters(StageData stage, HashSet<int> wardrobe) => stage.Hold(HerWardrobe.Dress(
        wardrobe.Select(EquipItemTemplate.GetData).OfType<EquipItemTemplateData>().Where(piece => piece.RoleSpecific == 0 && stage.WorthOf(piece) > 0).OrderByDescending(stage.WorthOf)));
}
