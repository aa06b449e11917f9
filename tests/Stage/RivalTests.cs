namespace Hemline.Tests;

/// How well one has to dress, from the first contest that is hers alone to the last of the road.
public class RivalTests : PlayedServer
{
    const int Alone = 1010103, EndOfDay = 1010206;

    [Fact]
    public void Who_only_presses_the_button_wins_now_and_then_and_who_reads_the_letters_wins()
    {
        var (stops, buttonWins, first) = (0, 0, 0);
        foreach (var (stage, wardrobe) in TheRoad.Walk().SkipWhile(stop => stop.Stage.StageID < Alone))
        {
            var (byButton, byLetters) = (TheRoad.ByButton(stage, wardrobe), TheRoad.ByLetters(stage, wardrobe));
            Assert.True(byLetters.IsWon, $"{stage.StageID} is lost by whoever reads the letters: {byLetters.Total} to {byLetters.RivalTotal}");
            Assert.True(byButton.Total < stage.ScoreFor(StagePingjia.SS), $"{stage.StageID} gives its best grade for a single tap");
            stops++;
            if (byButton.IsWon) buttonWins++;
            if (stage.StageID == EndOfDay) first = buttonWins;
        }
        // Of the fourteen that she meets on her first days, and of them all.
        Assert.InRange(first, 2, 9);
        Assert.InRange((double)buttonWins / stops, 0.1, 0.7);
    }
}
