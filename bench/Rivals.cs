using Hemline.Tests;

namespace Hemline.Bench;

/// The whole road in two ways: by the button of the advice alone, and by putting on what the letters praise most.
static class Rivals
{
    public static int Measure()
    {
        TableManager.Instance.Use(new(GameStart.Delivery, "en"));
        Console.WriteLine("contest   rival  button     letters");
        foreach (var chapter in TheRoad.Walk().GroupBy(stop => (stop.Stage.ChapterID, stop.Stage.Difficulty)))
        {
            List<(StagePingjia Button, StagePingjia Letters)> results = [];
            foreach (var (stage, wardrobe) in chapter)
            {
                var (button, letters) = (TheRoad.ByButton(stage, wardrobe), TheRoad.ByLetters(stage, wardrobe));
                results.Add((Outfit.GradeOf(stage, button), Outfit.GradeOf(stage, letters)));
                Console.WriteLine($"{stage.StageID} {button.RivalTotal,7} {button.Total,7} {results[^1].Button,-2} {letters.Total,7} {results[^1].Letters}");
            }
            Console.WriteLine($"{results.Count} contests: {results.Count(result => result.Button > StagePingjia.F)} won by the button, {results.Count(result => result.Letters > StagePingjia.F)} by the letters, {results.Count(result => result.Letters == StagePingjia.SS)} with an SS");
        }
        return 0;
    }
}
