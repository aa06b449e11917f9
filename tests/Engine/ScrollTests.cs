/*
 * Drives the lists of the window UI_SampleLists as a player does, with drags, taps and arrows, and
 * as code does, with ScrollTo and Turn. The constructor opens that window for each test. Then a
 * test moves a list, waits until it rests, and reads its Position, its rows in sight or the texts
 * that the window shows. Data of the window is changed within Loop.Run, and a short wait lets the
 * lists take it over.
 */
namespace Hemline.Tests;

public class ScrollTests : PlayedGame
{
    public ScrollTests()
    {
        UI_SampleLists.Open();
        WaitFor("UI_SampleLists");
    }

    ListView List(string name) => (ListView)Find($"UI_SampleLists/{name}");

    [Fact]
    public void A_log_begins_at_its_last_line_and_stays_there()
    {
        // Sixty lines, counted from 0; the new one below gets the index 60.
        Assert.Equal(59, List("Log").InSight.Last);

        var window = UIManager.GetUI<UI_SampleLists>()!;
        Loop.Run(() => window.log = [.. window.log, "the last word"]);
        Wait(0.1);
        Assert.Equal("the last word", Text("UI_SampleLists/Log[60]/Line"));
        Assert.Equal(60, List("Log").InSight.Last);
    }

    [Fact]
    public void Uneven_rows_follow_one_another_without_gaps()
    {
        var list = List("Log");
        // Upwards in steps of three, from 59 to 2, so the beginning is looked at separately after
        // the loop.
        for (var index = 59; index >= 0; index -= 3)
        {
            list.ScrollTo(index);
            Loop.Frame();
            var rows = list.Children.Where(row => row.Show).OrderBy(row => row.Place.Top).ToArray();
            // Each row is paired with the one after it, and Gap must be all that lies between
            // them.
            Assert.All(rows.Zip(rows.Skip(1)), pair => Assert.Equal(pair.First.Place.Bottom + list.Gap, pair.Second.Place.Top, 0.6f));
        }
        list.ScrollTo(0);
        Assert.Equal(0, list.InSight.First);
    }

    [Fact]
    public void A_carousel_rests_with_an_entry_in_the_middle_and_goes_round()
    {
        var list = List("Carousel");
        // To the right from the first entry there is nothing but the last, if the list goes round.
        // Turn(1) then leads from the last to the first.
        Drag("UI_SampleLists/Carousel", 420, 30);
        Wait(3);
        Assert.Equal("5 / 5", Text("UI_SampleLists/Page"));
        Assert.Contains(list.Children, row => row.Show && Math.Abs(row.Place.MidX - list.Place.Width / 2) < 1);

        list.Turn(1);
        Wait(3);
        Assert.Equal("1 / 5", Text("UI_SampleLists/Page"));
    }

    [Theory, InlineData("arrow"), InlineData("touch"), InlineData("drag"), InlineData("code")]
    public void A_carousel_names_its_entry_as_soon_as_it_sets_out_for_it(string by)
    {
        var list = List("Carousel");
        // Read before anything moves, since the touch and the drag are measured by where the
        // second entry stands now.
        var next = list.RowOf(1)!.Root.PlaceOnScreen;
        if (by == "arrow") list.Turn(1);
        else if (by == "code") list.ScrollTo(1, Sight.Middle, isSmooth: true);
        else if (by == "drag") Drag("UI_SampleLists/Carousel", -next.Width * 0.6f, 0);
        else
        {
            Pointer.Press(next.Left + next.Width / 4, next.MidY);
            Pointer.Release();
        }
        // After a single frame the list is still on its way, but the page has to name its goal
        // already.
        Frame();
        Assert.Equal("2 / 5", Text("UI_SampleLists/Page"));
        Wait(3);
        Assert.Equal("2 / 5", Text("UI_SampleLists/Page"));
    }

    [Fact]
    public void Every_press_of_an_arrow_counts_and_the_choice_stays_within_the_list()
    {
        var (list, window) = (List("Carousel"), UIManager.GetUI<UI_SampleLists>()!);
        // The presses come faster than the list turns. Each has to count from the goal of the one
        // before, 1 + 4 = 5; counted from what stands in the middle, some would be lost.
        for (var press = 0; press < 4; press++)
        {
            list.Turn(1);
            Wait(0.05);
        }
        Wait(3);
        Assert.Equal("5 / 5", Text("UI_SampleLists/Page"));

        // The fifth entry was chosen and is gone now, so the choice has to move to one that is
        // left.
        Loop.Run(() => window.scenes = window.scenes[..2]);
        Wait(0.1);
        Assert.InRange(list.Chosen, 0, 1);
        Assert.Equal($"{list.Chosen + 1} / 2", Text("UI_SampleLists/Page"));
    }

    [Fact]
    public void Each_drag_moves_what_goes_in_its_direction()
    {
        Drag("UI_SampleLists/Sideways", 0, -300);
        Wait(2);
        Assert.Equal(0, List("Sideways").Position);

        Drag("UI_SampleLists/Sideways", -300, 0);
        Wait(2);
        Assert.True(List("Sideways").Position > 250);
    }

    [Fact]
    public void Past_the_end_it_gives_way_and_comes_back()
    {
        var list = List("Log");
        // The log begins at its end, so this is as far as it goes without giving way.
        var end = list.Position;
        Drag("UI_SampleLists/Log", 0, -300);
        Assert.True(list.Position > end);
        Wait(2);
        Assert.Equal(end, list.Position);
        Assert.Equal("1", Text("UI_SampleLists/Pulls"));
    }

    [Fact]
    public void What_a_box_hides_is_scrolled_into_sight_to_be_pressed()
    {
        // Leaves a 1 in Pulls, without which the 0 below would prove nothing.
        Past_the_end_it_gives_way_and_comes_back();
        Tap("UI_SampleLists/Box/Last");
        Assert.Equal("0", Text("UI_SampleLists/Pulls"));
    }

    [Fact]
    public void A_finger_that_stops_a_list_presses_none_of_its_rows()
    {
        var place = Find("UI_SampleLists/Sideways").PlaceOnScreen;
        int Press()
        {
            Pointer.Press(place.MidX, place.MidY);
            Pointer.Release();
            return UIManager.GetUI<UI_SampleLists>()!.pressed;
        }
        Drag("UI_SampleLists/Sideways", -300, 0);
        // The list still glides from the drag, and this touch only stops it. The next finds it at
        // rest and reaches a row.
        Assert.Equal(0, Press());
        Assert.NotEqual(0, Press());
    }

    /// The second row is pressed; then another entry stands there, or the same one made anew.
    [Theory]
    [InlineData(new[] { 1, 2, 3 }, 2)]
    [InlineData(new[] { 1, 7, 3 }, 7)]
    [InlineData(new[] { 2, 1, 3 }, 0)]
    [InlineData(new[] { 1, 3 }, 0)]
    [InlineData(new int[0], 0)]
    public void A_press_acts_on_no_other_entry(int[] later, int expected)
    {
        var window = UIManager.GetUI<UI_SampleLists>()!;
        Loop.Run(() => window.numbers = [1, 2, 3]);
        Wait(0.5);
        Press("UI_SampleLists/Sideways[1]");
        // The entries change while the finger is down on the 2. The press counts if the 2 still
        // stands there, or a 7 that wasn't in the list before; it doesn't if the 1 or the 3 has
        // moved to that place, or if nothing is there.
        Loop.Run(() => window.numbers = later);
        Wait(0.1);
        Pointer.Release();
        Assert.Equal(expected, window.pressed);
    }
}
