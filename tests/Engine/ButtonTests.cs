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
        Hold("UI_SampleButtons/More", 1);
        Assert.Equal("4", Says("Count"));
    }
}
