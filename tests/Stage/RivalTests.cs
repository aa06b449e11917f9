namespace Hemline.Tests;

/// How well one has to dress, from the first contest that is hers alone to the last of the road.
public class RivalTests : PlayedServer
{
    const int Fifth = 1010105, TooFew = 3;

    [Fact]
    public void Whoever_fills_each_place_wins_with_an_S_and_two_or_three_things_or_the_button_alone_lose()
    {
        foreach (var (stage, wardrobe) in TheRoad.Walk().SkipWhile(stop => stop.Stage.StageID < Fifth))
        {
            var byLetters = TheRoad.ByLetters(stage, wardrobe);
            Assert.True(byLetters.Total >= stage.ScoreFor(StagePingjia.S), $"{stage.StageID}: {byLetters.Total} to {byLetters.RivalTotal} is no S for whoever reads the letters");
            Assert.True(TheRoad.Fewest(stage, wardrobe) > TooFew, $"{stage.StageID} is won by {TheRoad.Fewest(stage, wardrobe)} pieces. A rival_share above 0.88 makes it harder");
            Assert.False(TheRoad.ByButton(stage, wardrobe).IsWon, $"{stage.StageID} is won by a single tap");
        }
    }
}
