/*
 * Prints how each contest along the road ends for three ways of dressing, with a sum for each
 * chapter, and then how few pieces each invitation takes. Stops and wardrobes come from TheRoad,
 * grades from Outfit.GradeOf. It is a report and returns 0 whatever the results are.
 */
using Hemline.Tests;

namespace Hemline.Bench;

/// The whole road in three ways: by the button of the advice alone, by putting on what the letters praise most, and by as little of that as wins. Then events, balls and outings.
static class Rivals
{
    public static int Measure()
    {
        TableManager.Instance.Use(new(GameStart.Delivery, "en"));
        Console.WriteLine("contest   rival  button     letters     pieces that win  barefoot   rival’s share of each round");
        // GroupBy goes through all stops before it yields the first chapter, so a stop has to
        // bring a wardrobe that later stops leave as it is.
        foreach (var chapter in TheRoad.Walk().Concat(TheRoad.Events()).GroupBy(stop => (stop.Stage.ChapterID, stop.Stage.Difficulty)))
        {
            List<(StagePingjia Button, StagePingjia Letters, int Few)> results = [];
            foreach (var (stage, wardrobe) in chapter)
            {
                var (button, letters, all) = (TheRoad.ByButton(stage, wardrobe), TheRoad.ByLetters(stage, wardrobe), TheRoad.Praised(stage, wardrobe));
                var barefoot = stage.Hold(all.Where(piece => piece.EquipType != EquipType.XieZi));
                results.Add((Outfit.GradeOf(stage, button), Outfit.GradeOf(stage, letters), TheRoad.Fewest(stage, wardrobe)));
                Console.WriteLine(
                    $"{stage.StageID} {button.RivalTotal,7} {button.Total,7} {results[^1].Button,-2} {letters.Total,7} {results[^1].Letters,-2} {results[^1].Few,10} of {all.Count,2}  {Outfit.GradeOf(stage, barefoot),8}   "
                    + string.Concat(letters.Scores.Zip(letters.RivalScores, (own, rival) => $"{rival / (own + rival),5:P0}")));
            }
            // GradeOf gives F to a contest that isn't won, so anything above F counts as won.
            Console.WriteLine($"{results.Count} contests: {results.Count(result => result.Button > StagePingjia.F)} won by the button, {results.Count(result => result.Letters > StagePingjia.F)} by the letters, {results.Count(result => result.Letters == StagePingjia.SS)} with an SS, {results.Count(result => result.Few <= 3)} by three pieces");
        }
        // An invitation comes with a goal instead of a rival, so Fewest gets a test of its own:
        // the judged total must reach that goal.
        foreach (var (who, topic, goal, wardrobe) in TheRoad.Invitations())
            Console.WriteLine($"{who,-12} {goal,6}  {TheRoad.Fewest(topic, wardrobe, worn => topic.Judge(worn).GetTotalScore() >= goal),3} of {TheRoad.Praised(topic, wardrobe).Count,2}");
        return 0;
    }
}
