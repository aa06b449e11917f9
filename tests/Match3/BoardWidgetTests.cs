using SkiaSharp;

namespace Hemline.Tests;

/// How a turn is played back.
public class BoardWidgetTests : PlayedGame
{
    const string Window = "UI_Match3_GameUI";

    readonly Board board;

    public BoardWidgetTests()
    {
        UI_Match3_GameUI.Open(level: 16, seed: 1126);
        WaitFor(Window);
        board = (Board)Find(Window + "/Board");
    }

    static int At(string cell) => Grid.At(cell[0] - '0', cell[2] - '0');

    [Fact]
    public void A_finger_moves_a_piece_and_the_counters_follow()
    {
        Drag(Window + "/Board/2,2", 110, 0);
        Assert.True(board.IsPlaying);
        // Another move has to wait until this one is over.
        Drag(Window + "/Board/0,2", 110, 0);
        while (board.IsPlaying) Wait(0.1);
        Wait(0.1);
        Expect(Window + "/MoveCountText", "19");
        Assert.Equal((19, Match3GameState.Playing), (board.Game!.MovesLeft, board.Game.State));
    }

    [Fact]
    public void A_frame_of_the_longest_cascade_allocates_nothing()
    {
        // Small, because only what is asked for counts, not how it is painted.
        using var surface = SKSurface.Create(new SKImageInfo(108, 192));
        surface.Canvas.Scale(0.1f);
        var alone = new Board();
        alone.Arrange(board.PlaceOnScreen);
        var most = 0L;
        // The first time, pictures are asked for and code is compiled.
        foreach (var isWarm in (bool[])[false, true])
        {
            alone.Game = new(board.Game!.Layout, 1126);
            alone.Arrange(board.PlaceOnScreen);
            alone.Play(alone.Game.Swap(At("2,2"), At("3,2")));
            while (alone.IsPlaying)
            {
                Loop.Frame();
                var before = GC.GetAllocatedBytesForCurrentThread();
                alone.Draw(surface.Canvas, board.PlaceOnScreen);
                if (isWarm) most = Math.Max(most, GC.GetAllocatedBytesForCurrentThread() - before);
            }
        }
        Assert.Equal(0, most);
    }
}
