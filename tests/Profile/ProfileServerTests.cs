/*
 * Signs in two players, changes one and looks at her through the other's calls, so that what is
 * checked is what the server shows to others. Do reaches straight into a player's state, past the
 * checks that the calls under User make, and Refusal gives the error code of a call that was
 * turned down.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class ProfileServerTests : PlayedServer
{
    /// Neither her device nor what could speak for her.
    [Fact]
    public void Others_see_what_she_shows_and_no_more()
    {
        var (mabel, odile) = (SignIn("mabel"), SignIn("odile"));
        var view = odile.User.getplayerview(mabel.Id);
        Assert.Equal(mabel.Do(player => player.Get<Heroines>().Shown), view.roleid);
        Assert.All(view.equips, piece => Assert.NotNull(EquipItemTemplate.GetData(piece)));

        // One stage graded SS has to show as a total of 1.
        mabel.Do(player => player.Get<Stages>().Grades[1010101] = (int)StagePingjia.SS);
        var card = odile.User.getPlayerProfile(mabel.Id);
        Assert.Equal((8, 1), (card.level, card.ssstageTotal));
        // Both answers are searched as text, so the name she signs in with may not turn up in any
        // field that they print.
        Assert.DoesNotContain("mabel", $"{view}{card}");
        Assert.Equal(ErrorCode.NobodyThere, Refusal(() => odile.User.getplayerview("nobody")));
    }

    [Fact]
    public void She_wears_only_what_is_hers()
    {
        const int Waves = 202202, Bun = 430001;
        var (mabel, odile) = (SignIn("mabel"), SignIn("odile"));
        Assert.Equal(HeadFrameData.Default, odile.User.getPlayerProfile(mabel.Id).headframe);
        Assert.Equal(ErrorCode.NotHers, Refusal(() => mabel.User.setheadframe(Waves)));
        Assert.Equal(ErrorCode.NotHers, Refusal(() => mabel.User.update_title(Bun)));

        // The frame is lent for 60 seconds and the title has no end, so the wait of 61 below
        // outlasts the frame alone.
        mabel.Do(player => player.Grant(Waves, endTime: player.Now + 60));
        mabel.Do(player => player.Grant(Bun));
        mabel.User.setheadframe(Waves);
        mabel.User.update_title(Bun);
        Assert.Equal((Waves, Bun), (odile.User.getPlayerProfile(mabel.Id).headframe, odile.User.getPlayerProfile(mabel.Id).titleid));
        Assert.Equal(0, mabel.User.make_headframe_old(Waves).isnew);

        // It has ended.
        Wait(61);
        // She has called nothing since, so the server itself must fall back to the default once
        // the frame has ended.
        Assert.Equal(HeadFrameData.Default, odile.User.getPlayerProfile(mabel.Id).headframe);
        Assert.Equal(ErrorCode.NotHers, Refusal(() => mabel.User.setheadframe(Waves)));

        // Whoever has it for good isn't told that it ends.
        foreach (var end in new[] { 0UL, Now + 60 }) mabel.Do(player => player.Grant(Waves, endTime: end));
        Assert.Equal(0UL, mabel.User.make_headframe_old(Waves).time);
    }

    [Theory]
    [InlineData("Mends by day. 夜は、踊ります。 <b>🪡</b> مرحبا", true)]
    [InlineData("", true)]
    [InlineData("two\nlines", false)]
    [InlineData("what {0} means", false)]
    [InlineData("long", false)]
    [InlineData("\u200B\u3164", false)]
    [InlineData("two\u2028lines", false)]
    public void What_she_says_of_herself_is_checked(string text, bool isAllowed)
    {
        var (mabel, odile) = (SignIn("mabel"), SignIn("odile"));
        // Attributes take only constants, so "long" and "{0}" are filled in here: one x more than
        // MostWeight, and a forbidden word from the table.
        text = text == "long" ? new('x', Introduction.MostWeight + 1) : text.Replace("{0}", NgTemplate.All[0].Text);
        if (isAllowed) mabel.User.modify_brief(text);
        else Assert.Equal(ErrorCode.WordsNotAllowed, Refusal(() => mabel.User.modify_brief(text)));
        // A refused text leaves the brief as empty as it was.
        Assert.Equal(isAllowed ? text : "", odile.User.getPlayerProfile(mabel.Id).brief);
    }

    [Fact]
    public void The_town_names_her_by_what_she_has_done()
    {
        var mabel = SignIn("mabel");
        // Grades are cleared first, so that the title can only come from the one stage graded
        // next.
        mabel.Do(player => player.Get<Stages>().Grades.Clear());
        mabel.Do(player => player.Get<Stages>().Grades[1010101] = (int)StagePingjia.A);
        mabel.Game.tick(null);
        Assert.Equal(1, mabel.Count(430001));

        var fiftieth = HonourTemplate.Row(430004);
        // Counts add up over the rounds: one short of the goal gives no plate, and 1 more gives
        // exactly one.
        foreach (var (more, plates) in new[] { (fiftieth.Count - 1, 0), (1, 1) })
        {
            mabel.Do(player => Goals.Count(player, fiftieth.Type, more));
            mabel.Tick();
            Assert.Equal(plates, mabel.Count(fiftieth.ID));
        }
    }
}
