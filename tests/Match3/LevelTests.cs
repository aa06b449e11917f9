/*
 * Lets a simulated player try each level on seeds 1 to 60, and demands one win that also carries a
 * star.
 */
namespace Hemline.Tests;

/// The boards of the clock tower. How hard they are, says bench difficulty.
public class LevelTests
{
    const int Games = 60;

    [Fact]
    public void Every_level_can_be_won_and_a_win_has_a_star()
    {
        // Built for what its constructor sets up; the object itself is dropped.
        _ = new PlayedGame();
        foreach (var level in LevelTemplate.All)
        {
            // The query is lazy, so games stop at the first win.
            var won = Enumerable.Range(1, Games).Select(seed => Play(new(level), seed)).FirstOrDefault(board => board.State == Match3GameState.Win);
            Assert.True(won != null, $"nobody wins level {level.ID}");
            Assert.True(won.StarCount > 0, $"a win on level {level.ID} has no star");
        }
    }

    static GameBoard Play(BoardLayout layout, int seed)
    {
        var board = new GameBoard(layout, seed);
        var player = new CarefulPlayer(board, new(seed), mood: 1);
        while (board.State == Match3GameState.Playing)
        {
            var (from, to) = player.ChooseMove();
            board.Swap(from, to);
        }
        return board;
    }
}
