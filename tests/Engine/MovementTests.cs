/*
 * Plays movements and checks where they have brought a widget after a known time. Bare boxes get
 * theirs from Movement.Parse through Motions.Play, and Pass then runs the frames in which they
 * move; other tests open real windows and let those play their own. The clock of the game is
 * shared, so a box moves just as far as frames have been run since its movement began.
 */
namespace Hemline.Tests;

public class MovementTests : PlayedGame
{
    static readonly Movement slide = Movement.Parse("x from 0 to 100 in 1")[0];

    /// <summary>
    /// A part of a frame counts as a whole one: 0.599 seconds are 35.94 frames, so 36 are run.
    /// </summary>
    static void Pass(double seconds)
    {
        for (var frame = 0; frame < seconds * 60; frame++) Loop.Frame();
    }

    [Theory]
    [InlineData("x from -260 in 0.4 after 0.2", -260, 0, Ease.OutQuad)]
    [InlineData("scale from 0 in 0.2 out-back", 0, 1, Ease.OutBack)]
    [InlineData("rotation to 360 in 8 linear forever", 0, 360, Ease.Linear)]
    public void A_sentence_says_where_from_and_where_to(string sentence, float from, float to, Ease ease)
    {
        var movement = Movement.Parse(sentence)[0];
        var box = new Box();
        Motions.Play(box, [movement]);
        float Now() => movement.What switch { Aspect.X => box.OffsetX, Aspect.Scale => box.Scale, _ => box.Rotation };
        Assert.Equal(from, Now());
        Pass(movement.End - 0.001);
        // The tolerance grows with the goal, 37 for 360 but 1 for 0, because a linear movement is
        // still short of its end here. One that goes on forever would begin anew at End, hence the
        // look just before it.
        Assert.Equal(to, Now(), to / 10 + 1);
        Assert.Equal(ease, movement.Ease);
    }

    [Theory]
    [InlineData("x form -260")]
    [InlineData("colour to 1")]
    public void A_sentence_that_means_nothing_is_an_error(string sentence) =>
        Assert.Throws<FormatException>(() => Movement.Parse(sentence));

    [Fact]
    public void Every_curve_begins_and_ends_in_its_place()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, Eases.Of(ease, 0.0001f), 0.02f);
            Assert.Equal(1, Eases.Of(ease, 0.9999f), 0.02f);
        }
    }

    [Fact]
    public void The_latest_movement_wins()
    {
        var box = new Box();
        Motions.Play(box, [slide]);
        Pass(0.5);
        // The first slide still has half a second to go. If it went on beside the second, the box
        // would end at 100.
        Motions.Play(box, [slide with { From = 50, To = 0 }]);
        Pass(2);
        Assert.Equal(0, box.OffsetX);
    }

    [Fact]
    public void What_stands_in_something_that_appears_moves_in_and_out_with_it()
    {
        UI_MainCity.Open();
        Tap("UI_MainCity/BtnView");
        Wait(1);
        var tags = Find("UI_MainCity/NoticeList");
        Press("UI_MainCity/BtnViewEnd");
        Pointer.Release();
        Wait(0.5);
        Assert.InRange(tags.OffsetX, -259, -1);
        Wait(0.5);
        Assert.Equal(0, tags.OffsetX);
    }

    [Fact]
    public void An_orb_drains_past_a_threshold_that_stands_twice()
    {
        var orb = new Orb { Bands = [0, 50, 50, 100], Score = 100 };
        Assert.Equal(3, orb.Reached);
        orb.Score = 10;
        Pass(4);
        Assert.Equal(0, orb.Reached);
    }

    [Fact]
    public void A_thousand_movements_allocate_nothing()
    {
        Wait(2);
        var boxes = Enumerable.Range(0, 1000).Select(_ => new Box()).ToArray();
        foreach (var box in boxes) Motions.Play(box, [slide with { Seconds = 10 }]);
        // One frame goes first, so that what is set up once isn't counted below.
        Motions.Frame(Loop.FrameSeconds);

        Assert.Equal(0, Bytes.TakenBy(() =>
        {
            for (var frame = 0; frame < 100; frame++) Motions.Frame(Loop.FrameSeconds);
        }));
        // Still on their way after 101 frames, so the loop above measured real movement.
        Assert.All(boxes, box => Assert.InRange(box.OffsetX, 1, 99));
    }

    [Fact]
    public void What_never_ends_goes_with_its_window()
    {
        UI_SampleMovements.Open();
        WaitFor("UI_SampleMovements");
        var petal = Find("UI_SampleMovements/Petal");
        UIManager.Close("UI_SampleMovements");
        Wait(1);
        var last = petal.Rotation;
        Wait(1);
        Assert.Equal(last, petal.Rotation);
    }
}
