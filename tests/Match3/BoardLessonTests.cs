/*
 * Checks how the guide of level 1 holds back the board's own hint, and when the guide comes again.
 * The first test reads Board.Beating, the cells that beat, before, during and after the lesson.
 * The second leaves the lesson once by ReturnBtn and once by SkipBtn, and only the skip counts as
 * taught.
 */
namespace Hemline.Tests;

/// Somebody teaches on a board.
public class BoardLessonTests : PlayedGame
{
    const string Window = "UI_Match3_GameUI";

    [Fact]
    public void Only_what_she_shows_beats_until_she_has_gone()
    {
        UI_Match3_GameUI.Open(level: 1, seed: 1126);
        WaitFor("UI_Match3_Guide");
        var board = (Board)Find(Window + "/Board");
        Wait(0.1);
        string[] shown = ["4,4", "2,3", "3,3"];
        Assert.Equal(shown, board.Beating.Select(BoardLayout.Name));
        // At the end of this test the hint comes between one and three seconds after the guide has
        // gone, so in five it would have shown itself.
        Wait(5);
        Assert.Equal(shown, board.Beating.Select(BoardLayout.Name));

        // Enter isn't the move that is asked for.
        Key("Enter");
        Wait(1);
        Assert.Equal(shown, board.Beating.Select(BoardLayout.Name));

        Drag(Window + "/Board/4,4", 0, -110);
        while (board.IsPlaying) Wait(0.1);
        Wait(5);
        Assert.Empty(board.Beating);

        Tap("UI_Match3_Guide/NextBtn");
        Wait(1);
        Assert.Empty(board.Beating);
        Wait(2);
        Assert.Equal(board.Game!.Hint, board.Beating);
    }

    [Fact]
    public void Whoever_goes_back_to_the_stairs_is_taught_the_next_time()
    {
        UI_Match3_GameUI.Open(level: 1);
        WaitFor("UI_Match3_Guide");
        Wait(0.5);
        Tap("UI_Match3_Guide/ReturnBtn");
        WaitFor("UI_MainCity");
        Assert.False(Sees("UI_Match3_Guide"));

        UI_Match3_GameUI.Open(level: 1);
        WaitFor("UI_Match3_Guide");
        Wait(0.5);
        Tap("UI_Match3_Guide/SkipBtn");
        Wait(1);
        Tap(Window + "/ReturnBtn");
        WaitFor("UI_MainCity");
        UI_Match3_GameUI.Open(level: 1);
        WaitFor(Window);
        Wait(5);
        Assert.False(Sees("UI_Match3_Guide"));
    }
}
