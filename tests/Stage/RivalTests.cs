/*
 * Measures how hard contests, balls and outings are by dressing wardrobes that TheRoad supplies
 * and judging them straight on the template rows, with nobody signed in. TheRoad's helpers stand
 * for ways of playing: reading the letters, pressing the button, or wearing as few pieces as
 * suffice. The outcomes are compared with a grade's score, the rival, a goal or another outfit.
 */
namespace Hemline.Tests;

/// How well one has to dress, from the first contest that is hers alone to the last of the road, at events, at a ball and for an outing.
public class RivalTests : PlayedServer
{
    /// <summary>
    /// Both uses of TooFew ask for strictly more, so four pieces are the least that passes.
    /// </summary>
    const int Fifth = 1010105, TooFew = 3;

    [Fact]
    public void Whoever_fills_each_place_wins_with_an_S_and_two_or_three_things_or_the_button_alone_lose()
    {
        foreach (var (stage, wardrobe) in TheRoad.Walk().SkipWhile(stop => stop.Stage.StageID < Fifth).Concat(TheRoad.Events()))
        {
            var byLetters = TheRoad.ByLetters(stage, wardrobe);
            Assert.True(byLetters.IsWon && byLetters.Total >= stage.ScoreFor(StagePingjia.S), $"{stage.StageID}: {byLetters.Total} to {byLetters.RivalTotal} is no S for whoever reads the letters");
            // Fewest gives int.MaxValue when no number of pieces wins, which would pass here. The
            // line above rules that out, as ByLetters holds the same full list.
            Assert.True(TheRoad.Fewest(stage, wardrobe) > TooFew, $"{stage.StageID} is won by {TheRoad.Fewest(stage, wardrobe)} pieces");
            Assert.False(TheRoad.ByButton(stage, wardrobe).IsWon, $"{stage.StageID} is won by a single tap");
        }
    }

    [Fact]
    public void Advice_begins_with_the_one_loud_thing()
    {
        var (stage, wardrobe) = TheRoad.Walk().First(stop => stop.Stage.A_RecommendEquips.Contains(TheRoad.OneLoudThing));
        Assert.Equal(TheRoad.OneLoudThing, stage.Beginning(wardrobe.Contains).First().TemplateID);
    }

    [Fact]
    public void Whoever_wears_all_that_advice_names_has_an_SS_and_on_the_road_no_piece_of_it_costs_points()
    {
        foreach (var stage in StageTemplate.All)
        {
            // The finer pieces stand before the advised ones because Dress fills each place in the
            // order given. With() without arguments is the plain advice.
            decimal With(params int[] finer) => stage.Judge(HerWardrobe.Dress(finer.Concat(stage.A_RecommendEquips).Select(EquipItemTemplate.Row))).GetTotalScore();
            Assert.True(With(stage.Finer()) >= stage.ScoreFor(StagePingjia.SS), $"{stage.StageID}: its advice is no SS");
            // Each finer piece is tried alone, so a bad one can't hide behind the others. A tie
            // passes.
            if (stage.IsFight) Assert.All(stage.Finer(), piece => Assert.True(With(piece) >= With(), $"{stage.StageID}: {piece} is worse than what is enough"));
        }
    }

    [Fact]
    public void No_further_piece_of_a_suit_lessens_its_bonus()
    {
        var stage = StageTemplate.Row(Fifth);
        foreach (var suit in SuitTemplate.All)
        {
            // Element n - 1 is the bonus for the first n pieces of the suit. Sorting must change
            // nothing: 0, 50, 50 passes, 0, 50, 40 doesn't.
            decimal[] bonus = [.. Enumerable.Range(1, suit.EquipCount).Select(count => stage.Judge([.. suit.EquipTemplateIDs.Take(count).Select(EquipItemTemplate.Row)]).SuitAdd)];
            Assert.Equal(bonus.Order(), bonus);
        }
    }

    /// From the contest before, or for this one.
    [Fact]
    public void Advice_takes_no_points_and_no_clothes_from_whoever_is_dressed()
    {
        List<EquipItemTemplateData> before = [];
        foreach (var (stage, wardrobe) in TheRoad.Walk())
        {
            var praised = TheRoad.Praised(stage, wardrobe);
            foreach (var worn in (List<EquipItemTemplateData>[])[before, praised])
            {
                var begun = stage.Improve(worn, stage.Beginning(wardrobe.Contains));
                Assert.True(stage.Judge(begun).GetTotalScore() >= stage.Judge(worn).GetTotalScore() && begun.Covered().IsDressed(), $"{stage.StageID} undresses her");
            }
            before = praised;
        }
    }

    [Fact]
    public void Partners_and_outings_ask_for_more_than_three_things_too_and_for_no_more_than_there_is()
    {
        foreach (var (who, topic, goal, wardrobe) in TheRoad.Invitations())
        {
            var few = TheRoad.Fewest(topic, wardrobe, worn => topic.Judge(worn).GetTotalScore() >= goal);
            // int.MaxValue would mean that even everything praised in her wardrobe misses the
            // goal.
            Assert.True(few is > TooFew and < int.MaxValue, $"{who} is pleased by {few} pieces");
        }
    }
}
