namespace Hemline.Tests;

public class GuideTests : PlayedGame
{
    const int ToTheStages = 1;

    [Fact]
    public void A_finger_gets_through_only_where_it_is_light()
    {
        GuideManager.Show(ToTheStages);
        WaitFor("UI_Guide");
        Wait(1);
        Assert.Throws<PlayError>(() => Tap("UI_MainCity/BtnHome"));
        Key("Escape");
        Assert.True(Sees("UI_Guide/TipsPlane"));

        Tap("UI_MainCity/BtnStory");
        WaitFor("UI_Stage");
        Assert.False(GuideManager.IsGuideing);
    }

    [Fact]
    public void It_stands_back_while_something_else_lies_over_the_thing()
    {
        GuideManager.Show(ToTheStages);
        WaitFor("UI_Guide");
        UI_GiftInfo.Open([new(ItemID.Gold, 5)]);
        WaitFor("UI_GiftInfo");
        Wait(30);
        Tap("UI_GiftInfo/BtnOK");
        Wait(1);
        Tap("UI_MainCity/BtnStory");
        WaitFor("UI_Stage");
    }

    [Fact]
    public void What_never_comes_is_given_up()
    {
        UI_Stage.Open();
        WaitFor("UI_Stage");
        GuideManager.Show(ToTheStages);
        Wait(1);
        Assert.False(Sees("UI_Guide/Mask"));
        Wait(15);
        Assert.False(GuideManager.IsGuideing);
    }
}
