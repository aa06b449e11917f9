/*
 * Drives the match-3 window by drags and taps and watches its Board widget play the turns back:
 * counters, sounds, the windows at the end and the memory that a frame takes. The constructor
 * opens level 16 with a fixed seed, so the tests know that 2,2 can be swapped to the right. The
 * game knows the outcome of a turn while the widget is still showing it, so tests wait on
 * IsPlaying before they read the screen. ClimbTheTower opens a second window and puts its widget
 * into the shared field.
 */
using SkiaSharp;

namespace Hemline.Tests;

/// How a turn is played back.
public class BoardWidgetTests : PlayedGame
{
    const string Window = "UI_Match3_GameUI";

    Board board;

    public BoardWidgetTests()
    {
        UI_Match3_GameUI.Open(level: 16, seed: 1126);
        WaitFor(Window);
        board = (Board)Find(Window + "/Board");
    }

    /// <summary>
    /// Takes a name such as "2,2" apart by its first and third character, so it works for one digit
    /// each.
    /// </summary>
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
        // The level gives 20 moves. If the second drag had counted too, 18 would be left.
        Expect(Window + "/MoveCountText", "19");
        Assert.Equal((19, Match3GameState.Playing), (board.Game!.MovesLeft, board.Game.State));
    }

    /// To the end, as somebody who looks before she moves.
    void Play()
    {
        var player = new CarefulPlayer(board.Game!, new(1), mood: 1);
        while (board.Game!.State == Match3GameState.Playing)
        {
            var (from, to) = player.ChooseMove();
            // Neighbours lie 110 apart, so a move from 2,2 to 3,2 is a drag by 110 and 0. The wait
            // below stops at a win although the widget still plays, which lets a test act during
            // what follows.
            Drag($"{Window}/Board/{BoardLayout.Name(from)}", 110 * (Grid.X(to) - Grid.X(from)), 110 * (Grid.Y(to) - Grid.Y(from)));
            while (board.IsPlaying && board.Game.State != Match3GameState.Win) Wait(0.1);
        }
    }

    [Fact]
    public void A_win_shows_its_medal_and_a_tap_passes_over_what_goes_off_by_itself()
    {
        Play();
        Assert.Equal(Match3GameState.Win, board.Game!.State);
        while (!Sees(Window + "/SkipTips")) Wait(0.1);
        Tap(Window + "/Board");
        // The short patience is the point: without the tap the window would come later, once
        // everything has gone off.
        WaitFor("UI_Match3_Complete", patience: 1);
        // The first tap only brings the score to its full number, and the second one closes the
        // window.
        Tap("UI_Match3_Complete/TapToContinueBtn");
        Assert.Equal($"{board.Game.TotalScore:N0} points", Text("UI_Match3_Complete/ScoreText"));
        Tap("UI_Match3_Complete/TapToContinueBtn");
        WaitFor("UI_MainCity");
    }

    const int Stage = 10011;

    /// From home, so that no other board lies on her way back.
    void ClimbTheTower()
    {
        UIManager.GoHome();
        WaitFor("UI_MainCity");
        UI_TrainingHouse_Main.Open();
        WaitFor("UI_TrainingHouse_Main");
        // The stage is entered, and the answer awaited, before a board is opened for it.
        Finish(TrainingHouseManager.Instance.EnterStage(Stage));
        UI_Match3_GameUI.Open(level: 16, Stage, seed: 1126);
        WaitFor(Window);
        // The widget from the constructor belongs to the window that was left, so the field has to
        // be set anew.
        board = (Board)Find(Window + "/Board");
    }

    [Fact]
    public void A_win_of_which_the_tower_has_not_heard_can_be_told_again()
    {
        ClimbTheTower();
        Play();
        // Play returns as soon as the game is won, while the widget still shows it, so the refusal
        // is in place before the win is reported.
        TestServer.Current.Faults.RefuseNext("traininghouse/completefight", ErrorCode.NoAnswer);
        // Nobody taps this time, so the whole end of the board plays out first, and that needs the
        // patience.
        WaitFor("UI_MessageBox", patience: 60);
        Tap("UI_MessageBox/BtnOK");
        WaitFor("UI_Match3_Complete");
        Assert.NotEqual(TrainingHouseScoreType.None, TrainingHouseManager.Instance.GetScore(Stage));
        Tap("UI_Match3_Complete/TapToContinueBtn");
        Tap("UI_Match3_Complete/TapToContinueBtn");
        WaitFor("UI_ItemGet");
    }

    [Fact]
    public void Whoever_loses_sees_what_was_missing_and_is_one_tap_from_another_try()
    {
        var lost = board.Game!;
        // Leaves one move whatever the level gives: with 20 left it adds -19. The drag after it is
        // then the last.
        lost.AddMoves(1 - lost.MovesLeft);
        Drag(Window + "/Board/2,2", 110, 0);
        WaitFor("UI_Match3_Failed");
        Assert.Equal(lost.Targets[0].Left.ToString(), Text("UI_Match3_Failed/TargetList[0]/CountText"));
        Tap("UI_Match3_Failed/BtnOnceAgain");
        Wait(3.5);
        // The widget stays and gets a new game, so the old one is kept in a variable to compare.
        Assert.NotSame(lost, board.Game);
        Expect(Window + "/MoveCountText", "20");
        Drag(Window + "/Board/2,2", 110, 0);
        Assert.True(board.IsPlaying);
    }

    [Fact]
    public void When_the_season_ends_a_lost_board_leads_home()
    {
        ClimbTheTower();
        var lost = board.Game!;
        lost.AddMoves(1 - lost.MovesLeft);
        Drag(Window + "/Board/2,2", 110, 0);
        WaitFor("UI_Match3_Failed");
        // The clock counts seconds, and 86,400 of them are a day, so this goes 100 days ahead.
        Clock.Set((ulong)Clock.Now + 100 * 86_400);
        WaitFor("UI_MessageBox");
        Assert.False(UIManager.IsOpen("UI_Match3_Failed"));
        // Still the same game, so the end of the season hasn't started another try.
        Assert.Same(lost, board.Game);
        Tap("UI_MessageBox/BtnOK");
        WaitFor("UI_MainCity");
    }

    /// What is heard until the turn is over. Its last sound begins when it ends.
    HashSet<string> Hear(int from, int to)
    {
        HashSet<string> heard = [];
        Drag($"{Window}/Board/{BoardLayout.Name(from)}", 110 * (Grid.X(to) - Grid.X(from)), 110 * (Grid.Y(to) - Grid.Y(from)));
        // While the board plays, end moves along with the clock; afterwards it stands still and
        // the loop runs for another half second.
        for (var end = Clock.Time; Clock.Time < end + 0.5; end = board.IsPlaying ? Clock.Time : end)
        {
            // Only the last part of the path is kept, so the tests can ask for a sound by its bare
            // name.
            heard.UnionWith(AudioManager.Instance.Playing.Select(path => path.Split('/')[^1]));
            Loop.Frame();
        }
        return heard;
    }

    [Fact]
    public void Good_and_bad_news_sound_different()
    {
        var game = board.Game!;
        var good = game.PossibleMoves().ToHashSet();
        // The first two neighbours that may change places without making a match, so the swap must
        // be taken back.
        var (from, to) = game.Layout.Cells.Select(cell => (cell, cell + Grid.Right)).First(move => game.CanSwitch(move.cell, move.Item2) && !good.Contains(move));
        Assert.Contains("swap_back", Hear(from, to));

        int Chocolate() => game.Layout.Cells.Count(cell => (game.LayersAt(cell) & Layers.Chocolate) != 0);
        int before;
        HashSet<string> heard;
        // Takes moves until one leaves more chocolate than there was. What was heard is replaced
        // each time, so the checks below are about that last turn alone.
        do
        {
            before = Chocolate();
            (from, to) = game.PossibleMoves().First();
            heard = Hear(from, to);
            Assert.Contains("piece_land", heard);
            Assert.DoesNotContain("swap_back", heard);
        }
        while (Chocolate() <= before);
        Assert.Contains("chocolate_grow", heard);
        Assert.DoesNotContain("chocolate_snap", heard);
    }

    [Fact]
    public void A_board_that_was_left_lets_the_game_rest()
    {
        TickManager.Instance.End();
        Drag(Window + "/Board/2,2", 110, 0);
        UI_Mission.Open();
        WaitFor("UI_Mission");
        // Longer than its turn, after which it would wait for the next move.
        Wait(10);
        // Whatever still moved would mark the screen as old again within the second.
        Screen.IsOld = false;
        Wait(1);
        Assert.False(Screen.IsOld);
    }

    [Fact]
    public void No_frame_of_the_longest_cascade_allocates_anything()
    {
        Bytes.SkipWhereNumbersTakeSome();
        // The heartbeat is no part of the board, and neither is what makes its sounds audible.
        TickManager.Instance.End();
        Speaker.Current = new();
        // Small, because only what is asked for counts, not how it is painted.
        using var surface = SKSurface.Create(new SKImageInfo(108, 192));
        surface.Canvas.Scale(0.1f);
        // The first time, pictures are asked for and texts are laid out. Later, a collection in a frame's midst can count as taken, but not each time.
        var least = long.MaxValue;
        // The first round is left out. Of the others the best one counts, each judged by its worst
        // frame: 0, 4096 and 0 bytes give 0, while a frame that takes some each time shows in all
        // three.
        for (var round = 0; round < 4; round++)
        {
            var window = UIManager.GetUI<UI_Match3_GameUI>()!;
            // Set before the start, so that each round plays the same cascade.
            window.seed = 1126;
            window.StartAgain();
            Wait(5);
            Screen.Draw(surface.Canvas);
            // Called directly, so the turn begins without a drag and its frames.
            board.Swapped!(At("2,2"), At("3,2"));
            var most = 0L;
            while (board.IsPlaying)
            {
                var before = GC.GetAllocatedBytesForCurrentThread();
                Loop.Frame();
                Screen.Draw(surface.Canvas);
                most = Math.Max(most, GC.GetAllocatedBytesForCurrentThread() - before);
            }
            if (round > 0) least = Math.Min(least, most);
        }
        Assert.Equal(0, least);
    }
}
