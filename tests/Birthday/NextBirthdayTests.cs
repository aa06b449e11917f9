/*
 * Moves the clock to the second birthday party and checks that its window still shows the bubble
 * and leads to the magazine.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class NextBirthdayTests : PlayedGame
{
    /// Its row names the times of the first year, and that year's issue of the paper.
    [Fact]
    public void A_year_later_it_still_has_its_bubble_and_its_way_to_the_paper()
    {
        var party = ActivityMainTemplate.Of(ActivityType.BirthdayParty).OrderBy(row => row.StartTime).ElementAt(1);
        TestServer.Do(player => player.Get<Stages>().Grades[party.OpenLimit] = player.Get<Stages>().Grades[1010108] = (int)StagePingjia.SS);
        // One hour past the start, so the party is surely open. The restart comes after it and
        // lets the game load the new grades and time.
        TestServer.Current.Clock.Skip((long)party.StartTime - Clock.Now + 3600);
        Restart();
        Wait(2);
        UI_ActivityBirthdayParty.Open(party.ID);
        WaitFor("UI_ActivityBirthdayParty");
        Assert.Equal((true, true), (Sees("UI_ActivityBirthdayParty/BubbleImg"), Sees("UI_ActivityBirthdayParty/BtnGotoOtherNode[2]/BtnGotoOther")));
        Tap("UI_ActivityBirthdayParty/BtnGotoOtherNode[2]/BtnGotoOther");
        WaitFor("UI_ActivityMagazine");
    }
}
