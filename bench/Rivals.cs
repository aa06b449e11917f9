using Hemline.Tests;

namespace Hemline.Bench;

/// The whole road in three ways: by the button of the advice alone, by putting on what the letters praise most, and by as little of that as wins.
static class Rivals
{
    public static int Measure()
    {
        TableManager.Instance.Use(new(GameStart.Delivery, "en"));
        Console.WriteLine("contest   rival  button     letters     pieces that win  barefoot");
        foreach (var chapter in TheRoad.Walk().GroupBy(stop => (stop.Stage.ChapterID, stop.Stage.Difficulty)))
        {
            List<(StagePingjia Button, StagePingjia Letters, int Few)> results = [];
            foreach (var (stage, wardrobe) in chapter)
            {
                var (button, letters, all) = (TheRoad.ByButton(stage, wardrobe), TheRoad.ByLetters(stage, wardrobe), TheRoad.Praised(stage, wardrobe));
                var barefoot = stage.Hold(all.Where(piece => piece.EquipType != EquipType.XieZi));
                results.Add((Outfit.GradeOf(stage, button), Outfit.GradeOf(stage, letters), TheRoad.Fewest(stage, wardrobe)));
                Console.WriteLine($"{stage.StageID} {button.RivalTotal,7} {button.Total,7} {results[^1].Button,-2} {letters.Total,7} {results[^1].Letters,-2} {results[^1].Few,10} of {all.Count,2}  {Outfit.GradeOf(stage, barefoot),8}");
            }
            Console.WriteLine($"{results.Count} contests: {results.Count(result => result.Button > StagePingjia.F)} won by the button, {results.Count(result => result.Letters > StagePingjia.F)} by the letters, {results.Count(result => result.Letters == StagePingjia.SS)} with an SS, {results.Count(result => result.Few <= 3)} by three pieces");
        }
        return 0;
    }
}
