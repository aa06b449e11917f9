/*
 * Draws small boards as text, makes a swap or lays a helper on them, and looks at the state, the
 * layers or the cues that come of it. Board turns the drawings into a GameBoard, with rows parted
 * by a slash, and With changes single places of Quiet, which is six by six. Cells are named by
 * column and row, both from 0 at the top left. Two tests play whole games instead, one with
 * CarefulPlayer and one with BoardPlayer.
 */
namespace Hemline.Tests;

/// The rules of match-3, on boards drawn for them.
public class BoardTests
{
    const int R = Grid.Right, D = Grid.Down;

    /// <summary>
    /// The layout takes under before over, the other way round than the parameters here, so it is
    /// best to name them in a call. The drawings that are left out become empty lists of rows.
    /// </summary>
    static GameBoard Board(string board, string forms = "", string over = "", string under = "", string ways = "", int moves = 10, TargetType goal = TargetType.OrangeItem, int count = 99, int seed = 1) =>
        new(new BoardLayout(new(1, moves, 5, 3, [100, 200, 300], 0, [new((int)goal, count)], Rows(board), Rows(forms), Rows(under), Rows(over), Rows(ways), [])), seed);

    /// <summary>
    /// Only entries without any character are dropped. A row of spaces stays, so a row of holes
    /// keeps its place in the drawing.
    /// </summary>
    static string[] Rows(string drawing) => drawing.Split('/', StringSplitOptions.RemoveEmptyEntries);

    /// Nothing matches in it by itself.
    const string Quiet = "RMRMRM/SBSBSB/RMRMRM/SBSBSB/RMRMRM/SBSBSB";

    /// <summary>
    /// With((0, 5, "GGWG")) turns the last row from SBSBSB into GGWGSB. Changes are made in order,
    /// so a later one covers an earlier one, and one that runs past the end of its row throws.
    /// </summary>
    static string With(params (int X, int Y, string Pieces)[] changes)
    {
        var rows = Rows(Quiet);
        foreach (var (x, y, pieces) in changes) rows[y] = rows[y][..x] + pieces + rows[y][(x + pieces.Length)..];
        return string.Join('/', rows);
    }

    static IEnumerable<Cue> Cues(Turn turn, CueKind kind) => turn.Cues.Where(cue => cue.Kind == kind);

    /// <summary>
    /// The G at 2,3 is swapped down into the gap. GGWG becomes four in a row and leaves a
    /// ColumnStriped, for which null stands in the data; GGWGG becomes five and leaves a
    /// MultiColor.
    /// </summary>
    [Theory]
    [InlineData("GGWGM", null)]
    [InlineData("GGWGG", PieceType.MultiColor)]
    public void A_longer_row_leaves_a_better_piece(string row, PieceType? left)
    {
        var board = Board(With((0, 4, row), (2, 3, "G"), (2, 2, "R")));
        Assert.Equal(left ?? PieceType.ColumnStriped, Made(board.Swap(Grid.At(2, 3), Grid.At(2, 4))));
    }

    [Theory]
    [InlineData("GW/GW/WG/GB", 1, 2, PieceType.RowStriped)]
    [InlineData("GWB/GWM/WGB", 1, 2, null)]
    [InlineData("GBW/GRM/WGG/GMB", 0, 3, PieceType.Package)]
    [InlineData("GGW/GWG", 2, 1, PieceType.Marmalade)]
    public void So_do_columns_corners_and_squares(string shape, int x, int y, PieceType? left)
    {
        var board = Board(With([.. Rows(shape).Select((row, y) => (0, y, row))]));
        // The shapes lie in the upper left corner, and x and y name the G that is moved. It goes
        // to 1,1 if it is in row 1 and to 0,2 otherwise. In the third shape it rises from 0,3 and
        // closes a column and a row of three at once, which makes a Package.
        Assert.Equal(left, Made(board.Swap(Grid.At(x, y), y == 1 ? Grid.At(1, 1) : Grid.At(0, 2))));
    }

    /// <summary>
    /// Create also tells of the pieces that refill the board, so only one that takes time and
    /// begins within the first 0.3 seconds counts. The cast makes the default null, where a plain
    /// enum would give its zero value.
    /// </summary>
    static PieceType? Made(Turn turn)
    {
        Assert.True(turn.IsMade);
        return Cues(turn, CueKind.Create).Where(cue => cue.Seconds > 0 && cue.Time < 0.3).Select(cue => (PieceType?)cue.Type).FirstOrDefault();
    }

    /// In the wings pieces fall aside, and at their ends down again.
    [Fact]
    public void Where_regions_fall_different_ways_every_turn_ends()
    {
        const string Board = "   ...   /   ...   /   ...   /...222.../........./........./   ...   /   ...   /   ...   ";
        const string Ways = "........./........./........./x<<...>>x/x<<...>>x/x<<...>>x/........./........./.........";
        for (var seed = 1; seed <= 10; seed++)
        {
            // The constant above hides the method of the same name, so the method is called
            // through its class.
            var board = BoardTests.Board(Board, ways: Ways, moves: 20, seed: seed);
            var player = new CarefulPlayer(board, new(seed), mood: 1);
            while (board.State == Match3GameState.Playing)
            {
                var (from, to) = player.ChooseMove();
                board.Swap(from, to);
            }
            // The goal of 99 isn't reached, so each game has to go on until its 20 moves are
            // spent.
            Assert.Equal(0, board.MovesLeft);
        }
    }

    [Fact]
    public void A_move_without_a_match_is_taken_back_and_costs_nothing()
    {
        var board = Board(With((0, 5, "GGWG")));
        var before = board[Grid.At(0, 0)].Id;
        var turn = board.Swap(Grid.At(0, 0), Grid.At(1, 0));
        Assert.False(turn.IsMade);
        // The way there and back is still played, which takes the 0.4 seconds. They are rounded
        // because times are added up as doubles.
        Assert.Equal((10, before, 0.4), (board.MovesLeft, board[Grid.At(0, 0)].Id, Math.Round(turn.Seconds, 3)));
    }

    [Theory]
    [InlineData("1", Layers.None)]
    [InlineData("3", Layers.Block1 | Layers.Block2)]
    [InlineData("%", Layers.None)]
    [InlineData("#", Layers.SteelBlock)]
    public void What_stands_beside_a_match_is_worn_down_once(string block, Layers left)
    {
        // The swap fills 0,1 to 2,1 with G, and the last of them lies right above the block. A 3
        // loses one step and keeps Block1 and Block2, while the steel stays whole.
        var board = Board(With((0, 1, "GGWG"), (2, 2, block), (3, 2, "M")));
        board.Swap(Grid.At(2, 1), Grid.At(3, 1));
        Assert.Equal(left, board.LayersAt(Grid.At(2, 2)));
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 8)]
    public void A_helper_spreads_only_the_jam_that_it_is_laid_on(int x, int spread)
    {
        // The helper is laid on 2,2 and its area is three by three. With the jam at 2,2 the other
        // eight cells get some; at 1,2 the jam is within the area but not under the helper, and
        // nothing spreads.
        var board = Board(Quiet, under: $"....../....../{new string('.', x)}j{new string('.', 5 - x)}/....../....../......", goal: TargetType.Jelly, count: -1);
        var turn = board.Blast(Grid.At(2, 2), isArea: true);
        var blast = Cues(turn, CueKind.Blast).First().Time;
        // Only layers that change at the very time of the blast count, not what falling pieces do
        // later.
        Assert.Equal(spread, Cues(turn, CueKind.Layer).Count(cue => cue.Time == blast));
    }

    [Theory]
    [InlineData('+', true)]
    [InlineData('w', true)]
    [InlineData('i', false)]
    public void A_cage_spares_its_piece_and_ice_does_not(char over, bool isSpared)
    {
        var board = Board(With((0, 5, "GGWG")), over: "....../....../....../....../....../" + over + ".....");
        var piece = board[Grid.At(0, 5)].Id;
        board.Swap(Grid.At(3, 5), Grid.At(2, 5));
        // The Id tells whether it is still the same piece; a new one could have the same colour.
        Assert.Equal((Layers.None, isSpared), (board.LayersAt(Grid.At(0, 5)), board[Grid.At(0, 5)].Id == piece));
    }

    /// <summary>
    /// No swap in Quiet makes a match, so only the two pairs of special pieces could be moves. The
    /// upper pair has a cage on one of its pieces, which leaves the lower one.
    /// </summary>
    [Fact]
    public void The_hint_points_at_no_piece_in_a_cage()
    {
        var board = Board(Quiet, forms: "--..../....../....../....../....../....--", over: ".+....");
        Assert.Equal([Grid.At(4, 5), Grid.At(5, 5)], board.Hint);
    }

    /// On seven by seven cells, with a rose in three corners where a star is swapped: all that goes before anything falls.
    [Theory]
    [InlineData("--", 13)]
    [InlineData("-|", 13)]
    [InlineData("o-", 33)]
    [InlineData("|o", 33)]
    [InlineData("oo", 12)]
    [InlineData("^^", 4)]
    [InlineData("^-", 14)]
    [InlineData("**", 49)]
    [InlineData("*.", 5)]
    [InlineData(".*", 5)]
    [InlineData("*^", 9)]
    public void Two_special_pieces_do_more_than_each_alone(string pair, int gone)
    {
        // What isn't a star is drawn as R. Three more R stand in the corners if there is a star,
        // so with a plain piece it takes those three, the R beside it and itself: five.
        var letters = string.Concat(pair.Select(letter => letter == '*' ? '*' : 'R'));
        var corner = pair.Contains('*') ? "R" : ".";
        var rows = Rows($"{corner}.....{corner}/......./......./..{letters}.../......./......./......{corner}");
        // Each dot becomes M, S or B by its diagonal, so no two neighbours are alike and nothing
        // matches by chance. For two striped pieces a row and a column of seven go, which share
        // one cell: 13.
        var board = Board(string.Join('/', rows.Select((row, y) => string.Concat(row.Select((letter, x) => letter == '.' ? "MSB"[(x + y) % 3] : letter)))),
            forms: $"......./......./......./..{pair.Replace('*', '.')}.../......./......./.......");
        var turn = board.Swap(Grid.At(2, 3), Grid.At(3, 3));
        // The first fall parts what the pair has hit from what follows when new pieces come down.
        var fall = Cues(turn, CueKind.Fall).First().Time;
        Assert.Equal(gone, Cues(turn, CueKind.Vanish).Count(cue => cue.Time < fall));
    }

    [Fact]
    public void A_star_takes_all_of_one_colour()
    {
        var board = Board(With((2, 2, "*")));
        // Counted before the swap, since the colours are others afterwards. In the drawing these
        // are the nine S.
        var buttons = board.Layout.Cells.Count(cell => board[cell].Color == board[Grid.At(2, 3)].Color);
        var turn = board.Swap(Grid.At(2, 2), Grid.At(2, 3));
        Assert.Equal(buttons, Cues(turn, CueKind.Lightning).Count());
    }

    [Fact]
    public void Who_comes_down_to_the_exit_has_arrived()
    {
        // The match clears the cell below the c, which falls onto the exit at 0,5. One is all that
        // the goal asks for.
        var board = Board(With((0, 4, "c"), (0, 5, "GGWG")), ways: "....../....../....../....../....../x.....", goal: TargetType.Ingredient1, count: 1);
        board.Swap(Grid.At(3, 5), Grid.At(2, 5));
        Assert.Equal(Match3GameState.Win, board.State);
    }

    [Fact]
    public void The_last_move_can_win_and_a_bomb_can_lose()
    {
        // The three pieces of the match are just what is asked for, and there is only this one
        // move. The goal has to be looked at before the empty count of moves.
        var last = Board(With((0, 5, "GGWG")), moves: 1, goal: TargetType.BlueItem, count: 3);
        last.Swap(Grid.At(3, 5), Grid.At(2, 5));
        Assert.Equal(Match3GameState.Win, last.State);

        // With 99 moves the game can't be lost for want of them. A match may also clear the bomb
        // before its time, so that is accepted as well.
        var bomb = Board(With((0, 0, "R"), (0, 5, "GGWG")), forms: "!...../....../....../....../....../......", moves: 99);
        for (var turn = 0; turn < 3 && bomb.State == Match3GameState.Playing; turn++)
        {
            var (from, to) = bomb.PossibleMoves().Last();
            bomb.Swap(from, to);
        }
        Assert.True(bomb.State == Match3GameState.Lose || !bomb.Layout.Cells.Any(cell => bomb[cell].Type == PieceType.TimeBomb));
    }

    [Fact]
    public void Chocolate_grows_by_one_cell_unless_some_was_broken()
    {
        int Chocolate(GameBoard board) => board.Layout.Cells.Count(cell => (board.LayersAt(cell) & Layers.Chocolate) != 0);
        // The match in the last row is far from the chocolate at 0,0, which grows to two cells. In
        // the other board the match lies right below it, breaks it, and none grows that turn.
        var far = Board(With((0, 0, "%"), (2, 5, "GGWG")));
        far.Swap(Grid.At(5, 5), Grid.At(4, 5));
        var near = Board(With((0, 4, "%"), (0, 5, "GGWG")));
        near.Swap(Grid.At(3, 5), Grid.At(2, 5));
        Assert.Equal((2, 0), (Chocolate(far), Chocolate(near)));
    }

    [Fact]
    public void What_falls_into_a_pocket_comes_out_of_the_other()
    {
        // After the replacement the ways read .../a../.../A../.../.../..., so the pockets are at
        // 0,1 and 0,3 with a row of holes between them. The match in row 5 takes the piece at 0,5,
        // the two above it move down, and the one at 0,1 comes through to 0,3.
        var board = Board("R M/S B/   /M R/B S/GGW/RMG".Replace("   ", "   "), ways: "..././a..".Replace("././", "./") + "/.../A../.../.../...");
        Assert.Equal(board.Layout.Teleports, [(Grid.At(0, 1), Grid.At(0, 3))]);
        var piece = board[Grid.At(0, 1)].Id;
        board.Swap(Grid.At(2, 6), Grid.At(2, 5));
        Assert.Equal(piece, board[Grid.At(0, 3)].Id);
    }

    /// The levels of the game, played by somebody who takes any move that there is.
    [Fact]
    public void Every_level_can_be_played_to_an_end_and_the_same_moves_give_the_same_game()
    {
        // The object isn't kept. It only has to be built before the levels are read, as this class
        // doesn't derive from PlayedGame.
        _ = new PlayedGame();
        foreach (var level in LevelTemplate.All)
        {
            var layout = new BoardLayout(level);
            // Each game is also checked cue by cue, since BoardPlayer throws as soon as a turn
            // tells something else than the board has.
            for (var seed = 1; seed <= 2; seed++) Assert.Equal(Play(layout, seed), Play(layout, seed));
        }
    }

    static (Match3GameState, int, int) Play(BoardLayout layout, int seed)
    {
        var player = new BoardPlayer(layout, seed).Play();
        return (player.Board.State, player.Board.TotalScore, player.Turns);
    }
}
