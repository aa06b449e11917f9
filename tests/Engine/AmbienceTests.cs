namespace Hemline.Tests;

public class AmbienceTests : PlayedGame
{
    /// How many of the frames in so many seconds have to be drawn, if something always moves.
    static int Drawn(double seconds)
    {
        var drawn = 0;
        for (var frame = 0; frame < seconds * 60; frame++)
        {
            Screen.IsOld = false;
            Ambience.GoOn();
            Ambience.Frame(Loop.FrameSeconds);
            if (Screen.IsOld) drawn++;
            Clock.Advance(Loop.FrameSeconds);
        }
        return drawn;
    }

    [Fact]
    public void It_takes_a_third_of_the_frames_and_rests_when_nobody_is_there()
    {
        Ambience.Wake();
        Assert.InRange(Drawn(3), 59, 61);
        Drawn(58);
        var rested = Ambience.Time;
        Assert.Equal(0, Drawn(3));
        Assert.Equal(rested, Ambience.Time);

        Pointer.Move(1, 1);
        Assert.InRange(Drawn(3), 59, 61);
        Loop.HasFocus = false;
        try
        {
            Assert.Equal(0, Drawn(3));
        }
        finally
        {
            Loop.HasFocus = true;
        }
    }

    /// What pulses is seen by whoever comes back, though it may have come when nobody was there.
    [Theory]
    [InlineData("UI_GachaOneDraw", "Tap")]
    [InlineData("UI_Match3_Complete", "TapToContinueObj")]
    [InlineData("UI_Match3_GameUI", "Board")]
    public void A_window_that_is_left_alone_rests_and_its_words_can_be_read(string window, string read)
    {
        Templates.Samples.First(sample => sample.Window == window).Open();
        Wait(80);
        var drawn = 0;
        for (var frame = 0; frame < 120; frame++)
        {
            Loop.Frame();
            if (Screen.IsOld) drawn++;
            Screen.IsOld = false;
        }
        Assert.InRange(drawn, 0, 5);
        Assert.Equal((true, 1f), (Sees($"{window}/{read}"), Find($"{window}/{read}").Opacity));
    }
}
