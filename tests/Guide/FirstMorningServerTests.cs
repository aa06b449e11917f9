/*
 * Calls the server as the game would, without any window, and checks that a newcomer gets her
 * start once and nothing ahead of the story. Each test signs in a new player, makes her calls, and
 * then compares the answers or refusals with what the server holds, which it reads through Do.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

/// What the server keeps of a first morning, whatever the game claims.
public class FirstMorningServerTests : PlayedServer
{
    const int FirstChapter = 1010000, Marisol = 2;

    /// <summary>
    /// xUnit builds the class anew for each test and each case of a theory, so they all begin with
    /// a fresh, unsettled server.
    /// </summary>
    public FirstMorningServerTests() => TestServer.Start(isSettled: false).Clock.Skip(Clock.FirstSecond);

    [Fact]
    public void She_begins_with_little_and_chooses_once()
    {
        var mabel = SignIn("mabel");
        Assert.Equal((0, 1, 500), (mabel.Do(player => player.Get<Heroines>().All.Count), mabel.Do(player => player.Level), mabel.Count(ItemID.Gold)));

        // Claims every step at once; the bit for choosing a heroine must stay unset all the same.
        // The mask is then emptied, so that the 1 below can only come from init_role.
        mabel.User.setguide(ulong.MaxValue, 0);
        Assert.Equal(0UL, mabel.SignIn().guide_mask & FirstSteps.NeedHeroine);
        mabel.Do(player => player.Get<Profile>().GuideMasks[0] = 0);

        foreach (var role in (int[])[0, 4, -1]) Assert.Equal(ErrorCode.NotOnTheFirstMorning, Refusal(() => mabel.User.init_role(role)));
        Assert.Equal(1UL, mabel.User.init_role(Marisol).guide_mask);
        // A second choice isn't refused, but it answers with the first heroine and adds none.
        Assert.Equal(Marisol, mabel.User.init_role(1).selectcharacterid);
        Assert.Equal([Marisol], mabel.Do(player => player.Get<Heroines>().All.Keys.ToArray()));

        Assert.NotEmpty(mabel.Sns.newplayeritem().items);
        Assert.Empty(mabel.Sns.newplayeritem().items);
        Assert.InRange(mabel.Do(player => Belongings.CountClothes(player.Items)), 14, 17);
    }

    [Fact]
    public void A_birthday_is_a_day_and_stays()
    {
        var mabel = SignIn("mabel");
        // Besides days and months that don't exist, "1-01" has the right length but a sign among
        // its digits, and "01011" is one digit too long.
        foreach (var date in (string[])["", "0230", "1301", "0100", "1-01", "01011"]) Assert.Equal(ErrorCode.NotOnTheFirstMorning, Refusal(() => mabel.Common.setbirthday(date)));
        // Without a year, the 29th of February is a day like others. The later call goes through
        // but changes nothing.
        mabel.Common.setbirthday("0229");
        mabel.Common.setbirthday("0101");
        Assert.Equal("0229", mabel.Do(player => player.Get<FirstSteps>().Birthday));
        Assert.Equal(1UL << 5, mabel.SignIn().guide_mask);
    }

    /// Whomever she has chosen, and with nothing but what she wins on the way and what the guide takes her to buy.
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Who_reads_the_topics_gets_through_the_first_chapter(int role)
    {
        var mabel = SignIn("mabel");
        mabel.User.init_role(role);
        mabel.Sns.newplayeritem();
        mabel.Own([TheRoad.OneLoudThing]);
        // In order, because what one stage gives may be worn in the next: the wardrobe is read
        // again each time.
        foreach (var stage in StageTemplate.GetChapterStages(FirstChapter, StageDifficulty.Normal).OrderBy(stage => stage.StageID))
        {
            // Pays for the stage, so that only clothes can decide whether she gets through.
            mabel.Do(player => player.Grant(ItemID.Power, stage.Power));
            List<EquipItemTemplateData> worn = [];
            // Takes pieces from the best score down, each judged alone, and skips one whose
            // position meets that of a piece already worn.
            foreach (var piece in Wardrobe(mabel, role).OrderByDescending(piece => stage.Judge([piece]).GetTotalScore()))
                if (!worn.Exists(other => other.Position.Meets(piece.Position))) worn.Add(piece);

            var code = mabel.Stage.startfight(stage.StageID, role, mabel.Own([.. worn.Select(piece => piece.TemplateID)])).runcode;
            // The runcode ties the end to its start. Anything better than F is a win.
            Assert.True(mabel.Stage.finishfight(code, "", [0, 0, 0, 0, 0]).stage_status!.pingjia > StagePingjia.F, $"{stage.StageID} is lost");
        }
    }

    /// <summary>
    /// OfType drops the nulls of items that are no clothes. A RoleSpecific of 0 fits everyone.
    /// </summary>
    static EquipItemTemplateData[] Wardrobe(TestPlayer player, int role) => player.Do(player =>
        player.Items.Select(item => EquipItemTemplate.GetData(item.TemplateID)).OfType<EquipItemTemplateData>().Where(piece => piece.RoleSpecific == 0 || piece.RoleSpecific == role).ToArray());

    /// The game hides these doors. Whoever goes round it finds them shut.
    [Fact]
    public void What_the_story_hasnt_opened_gives_nothing()
    {
        var mabel = SignIn("mabel");
        Action[] doors =
        [
            () => mabel.Gacha.action(1, 1, 0), () => mabel.Gacha.npc_action(6, 1), () => mabel.Gacha.startselect(5, 1), () => mabel.Gacha.getboxtick(GachaActivityTemplate.All[0].ActivityID),
            () => mabel.Mission.get_dailymission_award([3]), () => mabel.Mission.get_achievement_award([1]), () => mabel.Mission.get_collection_award(SuitTemplate.All[0].ID),
        ];
        // Tries each door even if an earlier one fails, and reports them together.
        Assert.All(doors, door => Assert.Equal(ErrorCode.NotOpen, Refusal(door)));
    }
}
