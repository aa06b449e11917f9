/*
 * Tries buttons, toggles and sliders in the sample window with a simulated finger. The constructor
 * opens the window anew for each test, and Says reads back the texts in which the window shows its
 * state.
 */
namespace Hemline.Tests;

public class ButtonTests : PlayedGame
{
    public ButtonTests()
    {
        UI_SampleButtons.Open();
        WaitFor("UI_SampleButtons");
    }

    string Says(string name) => Text($"UI_SampleButtons/{name}");

    [Fact]
    public void A_slider_follows_the_finger_step_by_step()
    {
        // Far more than the slider's length, so it has to stop at its end, 100. The same goes for
        // Amount to the left, which ends at 1.
        Drag("UI_SampleButtons/Volume", 2000, 0);
        Assert.StartsWith("100", Says("VolumeText"));
        Tap("UI_SampleButtons/Amount");
        Assert.Equal("5", Says("AmountText"));
        Drag("UI_SampleButtons/Amount", -2000, 0);
        Assert.Equal("1", Says("AmountText"));
    }

    [Fact]
    public void One_of_several_tells_only_what_has_changed()
    {
        // First is on at the start, so its first tap changes nothing. The second tap and the
        // fourth do, the repeated ones don't, which makes 2.
        foreach (var name in (string[])["First", "Second", "Second", "First", "First"]) Tap($"UI_SampleButtons/{name}");
        Assert.Equal("2 False", Says("Changes"));
        Tap("UI_SampleButtons/Switch");
        Assert.Equal("2 True", Says("Changes"));
    }

    [Fact]
    public void What_repeats_goes_on_while_it_is_held()
    {
        Tap("UI_SampleButtons/More");
        Assert.Equal("1", Says("Count"));
        // A tap counted 1; a second of holding adds three more.
        Hold("UI_SampleButtons/More", 1);
        Assert.Equal("4", Says("Count"));
    }

    [Theory]
    [InlineData("its window closes")]
    [InlineData("another comes over it")]
    [InlineData("the game takes no touches")]
    [InlineData("it is disabled")]
    [InlineData("the finger slides off")]
    public void A_button_under_the_finger_does_nothing_any_more_when(string meanwhile)
    {
        var clicks = 0;
        var button = Find("UI_SampleButtons/More");
        // Takes the place of the template's own click, so that only this counter tells whether the
        // button acted, over both presses.
        button.Click = () => clicks++;
        var place = button.PlaceOnScreen;
        // A short press, and one that would repeat.
        foreach (var seconds in new[] { 0.1, 1 })
        {
            // Just inside the upper edge, from where the last case slides to 10 above it.
            Pointer.Press(place.MidX, place.Top + 2);
            if (meanwhile == "its window closes") UIManager.Close("UI_SampleButtons");
            else if (meanwhile == "another comes over it") UI_SampleLists.Open();
            else if (meanwhile == "the game takes no touches") Pointer.Block();
            else if (meanwhile == "it is disabled") button.Enabled = false;
            else Pointer.Move(place.MidX, place.Top - 10);
            Wait(seconds);
            Pointer.Release();
        }
        Assert.Equal(0, clicks);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_the_finger_holds_stays_when_a_box_opens_or_no_touch_gets_through(bool isBox)
    {
        var slider = (Slider)Find("UI_SampleButtons/Volume");
        var place = slider.PlaceOnScreen;
        Pointer.Press(place.MidX, place.MidY);
        Pointer.Move(place.MidX + 20, place.MidY);
        // Read after the finger has moved by 20, so this is the value it had set itself. The later
        // move, under a box or a block, must not change it.
        var before = slider.Value;
        if (isBox) UI_SampleLists.Open();
        // Stays null when a box is opened, which using allows; otherwise touches are blocked until
        // the test ends.
        using var block = isBox ? null : Pointer.Block();
        Wait(0.5);
        Pointer.Move(place.Right - 30, place.MidY);
        Pointer.Release();
        Assert.Equal(before, slider.Value);
    }
}
