/*
 * Checks that the book opens with 150 suits in at most twice the time it takes with 10, by the
 * medians of 15 visits each. With builds a made-up table and runs Open on it; Open times the way
 * to the first frames and then leaves the book again, off the clock. Both sizes are visited once
 * beforehand without being counted.
 */
using System.Diagnostics;

namespace Hemline.Bench;

/// How soon the book of suits is there, with few suits in it and with more than anybody has sewn.
static class SuitBook
{
    const int FewSuits = 10, ManySuits = 150, PiecesASuit = 10, Rounds = 15;

    public static int Measure()
    {
        var game = new PlayedGame();
        int[] clothes = [.. EquipItemTemplate.All.Where(piece => !piece.IsDefaultEquip).Select(piece => piece.TemplateID)];
        var (few, many) = (new double[Rounds], new double[Rounds]);
        With(FewSuits, () => Open(game));
        With(ManySuits, () => Open(game));
        for (var round = 0; round < Rounds; round++)
        {
            With(FewSuits, () => few[round] = Open(game));
            With(ManySuits, () => many[round] = Open(game));
        }
        Console.WriteLine($"a book with {ManySuits * PiecesASuit} pieces in {ManySuits} suits opens in {Middle(many):F1} ms, one with {FewSuits * PiecesASuit} in {Middle(few):F1} ms: {Middle(many) / Middle(few):F2} times as long");
        return Middle(many) <= 2 * Middle(few) ? 0 : 1;

        // There aren't as many clothes as that, so some belong to several suits.
        void With(int suits, Action work)
        {
            var table = new SuitTemplate();
            var groups = CollectionGroupTemplate.All.Where(group => !group.IsDyeing).ToArray();
            // Suit 0 takes the clothes at 0, 7 and so on to 63, suit 1 those at 10 to 73. No two
            // suits share a piece until the index wraps round the end of the list. The rows are
            // copied from the first 40 suits, which therefore have to exist.
            for (var suit = 0; suit < suits; suit++)
                table.Add(SuitTemplate.All[suit % 40] with
                {
                    ID = suit + 1,
                    CollectionGroupID = groups[suit % groups.Length].ID,
                    EquipTemplateIDs = [.. Enumerable.Range(0, PiecesASuit).Select(piece => clothes[(suit * PiecesASuit + piece * 7) % clothes.Length])],
                });
            TableManager.Instance.With([table], work);
        }
    }

    static double Open(PlayedGame game)
    {
        var clock = Stopwatch.StartNew();
        UI_Collect.Open();
        while (UIManager.GetUI<UI_Collect>() is not { Root: not null }) Loop.Frame();
        Loop.Frame();
        // Read before the waiting below, which lets the book finish and isn't part of the measure.
        var time = clock.Elapsed.TotalMilliseconds;
        game.WaitFor(nameof(UI_Collect));
        game.Wait(1);
        UIManager.Return();
        game.WaitFor("UI_MainCity");
        return time;
    }

    static double Middle(double[] times) => times.Order().ElementAt(times.Length / 2);
}
