/*
 * Turns a page in one issue, closes it, and checks that another activity showing the same edition
 * opens at page one.
 */
namespace Hemline.Tests;

public class MagazineTests : PlayedGame
{
    [Fact]
    public void An_issue_that_comes_round_again_opens_at_its_cover()
    {
        const int Issue = 2401;
        UI_ActivityMagazine.Open(Issue, PastMagazine: true);
        WaitFor("UI_ActivityMagazine");
        Tap("UI_ActivityMagazine/NextPageBtn");
        Wait(1);
        Expect("UI_ActivityMagazine/PageNumText", "2/7");
        Key("Escape");
        WaitFor("UI_MainCity");

        // Edition.First leads from a repeated issue to the one it repeats, so this finds a
        // different activity with the same pages.
        UI_ActivityMagazine.Open(ActivityMagazineTemplate.All.First(issue => issue.ActivityID != Issue && Edition.First(issue.ActivityID) == Issue).ActivityID);
        WaitFor("UI_ActivityMagazine");
        Expect("UI_ActivityMagazine/PageNumText", "1/7");
    }
}
