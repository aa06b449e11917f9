namespace Hemline.Tests;

public class ThreadTests : PlayedGame
{
    [Theory]
    [InlineData("ContentText")]
    [InlineData("NpcHeadIcon")]
    public void A_call_goes_on_wherever_it_is_touched(string place)
    {
        Templates.Samples.First(sample => sample.Window == "UI_SNS_Call").Open();
        WaitFor("UI_SNS_Call");
        Wait(2);
        var (said, touched) = (Text("UI_SNS_Call/ContentText"), Find($"UI_SNS_Call/{place}").PlaceOnScreen);
        Pointer.Press(touched.MidX, touched.MidY);
        Pointer.Release();
        Wait(0.5);
        Assert.NotEqual(said, Text("UI_SNS_Call/ContentText"));
    }
}
