/*
 * Plays each level many times with BoardPlayer and prints wins, turns and the longest turn, then
 * times single swaps. Measure loads the tables first, as the levels come from them, and goes
 * through the levels by ID. Time plays a hundred boards of its own for each level and hands its
 * timings to Middle. It reports without judging: the result is 0 whatever the numbers are.
 */
using System.Diagnostics;
using Hemline.Tests;

namespace Hemline.Bench;

/// Plays all boards, and says what a turn costs.
static class Boards
{
    public static int Measure(int games)
    {
        TableManager.Instance.Use(new(GameStart.Delivery, "en"));
        var levels = LevelTemplate.All.OrderBy(level => level.ID).ToArray();
        // The first turns are slower, until the machine knows them.
        Time(new(levels[0]));
        foreach (var level in levels)
        {
            var layout = new BoardLayout(level);
            // The added 1 gives each level at least one game, so the share and the maximum below
            // have something to work on: 100 games over 30 levels make 4 each. ToArray finishes
            // the parallel games before Time runs, so they don't disturb its clock.
            var played = Enumerable.Range(1, games / levels.Length + 1).AsParallel().Select(seed => new BoardPlayer(layout, seed).Play()).ToArray();
            var won = played.Count(player => player.Board.State == Match3GameState.Win);
            Console.WriteLine($"{level.ID,3}: {played.Length} games, {played.Sum(player => player.Turns)} turns, {won * 100.0 / played.Length:F1} % won by luck, " +
                $"longest turn {played.Max(player => player.LongestTurn):F0} s; {Time(layout)}");
        }
        return 0;
    }

    /// Only turns that don't end the game: a win sets off everything that is left.
    static string Time(BoardLayout layout)
    {
        var times = new List<(double Microseconds, int Matches)>();
        for (var seed = 1; seed <= 100; seed++)
        {
            var board = new GameBoard(layout, seed);
            // Without a move FirstOrDefault yields the default, whose From isn't above 0, and the
            // loop ends.
            while (board.State == Match3GameState.Playing && board.PossibleMoves().FirstOrDefault() is { From: > 0 } move)
            {
                var start = Stopwatch.GetTimestamp();
                var turn = board.Swap(move.From, move.To);
                var time = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
                if (board.State == Match3GameState.Playing) times.Add((time, turn.ComboCount));
            }
        }
        return $"a turn {Middle(times)} µs, with 6 matches or more {Middle(times.Where(time => time.Matches >= 6))}";
    }

    /// <summary>
    /// Takes the upper of the two middle values when the count is even, and a dash when there are
    /// no turns, as may happen with 6 matches or more.
    /// </summary>
    static string Middle(IEnumerable<(double Microseconds, int Matches)> times) =>
        times.Select(time => time.Microseconds).Order().ToArray() is { Length: > 0 } sorted ? $"{sorted[sorted.Length / 2]:F0}" : "-";
}
