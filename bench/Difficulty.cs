using System.Collections.Concurrent;
using Hemline.Tests;

namespace Hemline.Bench;

/// How hard the boards are: how often somebody wins who looks before she moves, and how often somebody who takes any move that there is.
static class Difficulty
{
    const int Games = 200;

    /// What was lost is played again from the same start, more daringly. A start that nobody wins is hopeless.
    const int Tries = 100;
    const double Steady = 0.5, Daring = 6;

    readonly record struct Game(bool IsWon, int MovesLeft, int Score, int Stars);

    public static int Measure()
    {
        TableManager.Instance.Use(new(GameStart.Delivery, "en"));
        Console.WriteLine("board  moves   won  by any moves  hopeless  moves left  with 1, 2, 3 stars  scores: lowest, 40 %, 80 %");
        var isRight = true;
        foreach (var level in LevelTemplate.All.OrderBy(level => level.ID)) isRight &= Measure(level);
        return isRight ? 0 : 1;
    }

    /// Whether every win has its star, and no start is lost.
    static bool Measure(LevelData level)
    {
        var layout = new BoardLayout(level);
        var (wins, luckyWins, hopeless) = (new ConcurrentBag<Game>(), 0, 0);
        Parallel.For(1, Games + 1, start =>
        {
            if (Play(layout, start, luck: start, mood: null).IsWon) Interlocked.Increment(ref luckyWins);
            if (Play(layout, start, luck: start, Steady) is { IsWon: true } game) wins.Add(game);
            else if (!Enumerable.Range(1, Tries).Any(luck => Play(layout, start, luck, Daring).IsWon)) Interlocked.Increment(ref hopeless);
        });
        if (wins.IsEmpty)
        {
            Console.WriteLine($"{level.ID,5}  {level.PresetMoveCount,5}  never");
            return false;
        }

        int[] scores = [.. wins.Select(game => game.Score).Order()];
        string Share(int stars) => $"{wins.Count(game => game.Stars == stars) / (double)wins.Count,5:P0}";
        Console.WriteLine($"{level.ID,5}  {level.PresetMoveCount,5}  {wins.Count / (double)Games,4:P0}  {luckyWins / (double)Games,12:P0}  {hopeless,8}  {wins.Average(game => game.MovesLeft),10:F1}"
            + $"   {Share(1)} {Share(2)} {Share(3)}   {scores[0]} {scores[scores.Length * 2 / 5]} {scores[scores.Length * 4 / 5]}");
        return hopeless == 0 && wins.All(game => game.Stars > 0);
    }

    static Game Play(BoardLayout layout, int start, int luck, double? mood)
    {
        var (board, random, left) = (new GameBoard(layout, start), new Random(luck), 0);
        var player = new CarefulPlayer(board, random, mood ?? 0);
        while (board.State == Match3GameState.Playing)
        {
            left = board.MovesLeft - 1;
            var (from, to) = mood == null ? random.GetItems([.. board.PossibleMoves()], 1)[0] : player.ChooseMove();
            if (!board.Swap(from, to).IsMade) throw new InvalidOperationException($"start {start}: no move is left");
        }
        return new(board.State == Match3GameState.Win, left, board.TotalScore, board.StarCount);
    }
}
