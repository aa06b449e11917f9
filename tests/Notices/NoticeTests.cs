namespace Hemline.Tests;

public class NoticeTests : PlayedGame
{
    /// The words come from a server, so they open no more than a player could.
    [Theory]
    [InlineData("UI_Shop", true)]
    [InlineData("UI_Parts", false)]
    [InlineData("HangTag", false)]
    [InlineData("UI_Nowhere|3", false)]
    public void A_notice_leads_only_to_what_players_may_open(string jump, bool leadsThere)
    {
        UI_NoticeOpen.Open(new(1, NoticeEnum.Active, "Tea", "Cake has been sighted.", "", "", 0, jump, 0, 0, []));
        WaitFor("UI_NoticeOpen");
        Tap("UI_NoticeOpen/Btn_Jump");
        Wait(2);
        Assert.Equal(leadsThere, UIManager.IsOpen(jump));
        Assert.Equal(leadsThere, !UIManager.IsOpen("UI_MainCity"));
    }
}
