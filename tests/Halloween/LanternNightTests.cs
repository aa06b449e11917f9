/*
 * Checks the server's rules for the lantern feast: when a light may be taken, where lights stand
 * each evening, how many there are, and how long the stall sells. The feast, its rules and its
 * lights come from the game's tables, so the tests follow the data. SignInFor gives a player her
 * won stages, the test moves the clock and signs her in again, and Take returns the error with
 * which a claim is refused. Claims that should succeed are called directly.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class LanternNightTests : PlayedServer
{
    const int FirstChapter = 1010110, BeforeTheFeast = 1010105;

    static readonly ActivityMainData feast = ActivityMainTemplate.All.First(activity => activity.Type == ActivityType.Halloween);
    static readonly HalloweenTemplateData rules = HalloweenTemplate.Row(feast.ID);
    static readonly HalloweenstageTemplateData light = HalloweenstageTemplate.All.First(row => row.ActivityID == feast.ID);
    static readonly HalloweenstageTemplateData farAway = HalloweenstageTemplate.All.Last(row => row.ActivityID == feast.ID);

    static int Take(TestPlayer player, HalloweenstageTemplateData light) => Refusal(() => player.Activity.receive_halloween(feast.ID, light.ID));

    /// <summary>
    /// Stages count as won up to and including the number given, compared as plain numbers, so
    /// 1010105 leaves 1010106 and higher ones unplayed. The assignment replaces whatever grades she
    /// had.
    /// </summary>
    static TestPlayer SignInFor(int won)
    {
        var mabel = SignIn("mabel");
        mabel.Do(account => account.Get<Stages>().Grades = StageTemplate.All.Where(stage => stage.StageID <= won).ToDictionary(stage => stage.StageID, _ => 3));
        return mabel;
    }

    [Fact]
    public void A_light_pays_burns_down_and_stands_there_again()
    {
        var mabel = SignInFor(FirstChapter);
        Assert.Equal(ErrorCode.LanternsAreOut, Take(mabel, light));
        WaitUntil(feast.StartTime);
        mabel.SignIn();

        var before = mabel.Count(feast.CollectTemplateID);
        var reply = mabel.Activity.receive_halloween(feast.ID, light.ID);
        Assert.Equal(before + reply.items.Where(item => item.templateid == feast.CollectTemplateID).Sum(item => item.num), mabel.Count(feast.CollectTemplateID));
        Assert.Equal((1, Now + (ulong)light.RefreshTime), (reply.receivedtimes, reply.allreceiveidarray[light.ID]));
        Assert.Equal(ErrorCode.NothingToClaim, Take(mabel, light));
        Assert.Equal(ErrorCode.NothingToClaim, Take(mabel, farAway));
        // Midnight moves the next one to another place there, and lights none sooner.
        Assert.All(HalloweenstageTemplate.All.Where(other => (other.ActivityID, other.StageID) == (feast.ID, light.StageID)), other => Assert.Equal(Now + (ulong)light.RefreshTime, reply.allreceiveidarray[other.ID]));

        Wait((uint)light.RefreshTime + 1);
        mabel.SignIn();
        // Her light may have moved by now, so the one that stands tonight at the same stage is
        // looked up instead of using the old ID.
        mabel.Activity.receive_halloween(feast.ID, HalloweenstageTemplate.Tonight(feast, Now).First(other => other.StageID == light.StageID).ID);
        Assert.Equal(2, mabel.Do(account => account.Get<LanternsTaken>().Of(feast.ID).Times));
    }

    [Fact]
    public void On_each_evening_the_lights_stand_somewhere_else_and_there_are_as_many()
    {
        var mabel = SignInFor(FirstChapter);
        HalloweenstageTemplateData[] before = [];
        for (var evening = feast.StartTime; evening < feast.EndTime; evening += Calendar.DaySeconds)
        {
            WaitUntil(evening + 1);
            mabel.SignIn();
            var tonight = HalloweenstageTemplate.Tonight(feast, Now);
            Assert.Equal(rules.Totaltimes / 9, tonight.Length);
            // Only neighbouring evenings are compared, so a place may serve again after a night's
            // pause.
            Assert.Empty(tonight.Intersect(before));
            if (before.Length > 0) Assert.Equal(ErrorCode.NothingToClaim, Take(mabel, before[0]));
            mabel.Activity.receive_halloween(feast.ID, tonight[0].ID);
            before = tonight;
        }
    }

    [Fact]
    public void Nobody_takes_a_light_before_the_feast_is_open_to_her_or_more_than_there_are()
    {
        var mabel = SignInFor(BeforeTheFeast);
        WaitUntil(feast.StartTime);
        mabel.SignIn();
        Assert.Equal(ErrorCode.NothingToClaim, Take(mabel, light));

        mabel.HearOf(feast);
        mabel.Do(account => account.Get<LanternsTaken>().All[feast.ID] = new() { Times = rules.Totaltimes - 1 });
        mabel.Activity.receive_halloween(feast.ID, light.ID);
        Wait(Calendar.DaySeconds);
        mabel.SignIn();
        // One less than the total was on record, so the claim above was the last. This light has
        // also moved on by the second evening, yet the answer names the full count, so that is
        // checked before the place.
        Assert.Equal(ErrorCode.AllLanternsFound, Take(mabel, light));
    }

    /// She has won the last contest before the gate, and lacks the clothes for it.
    [Fact]
    public void Behind_a_shut_gate_there_is_no_light_and_no_contest_unless_she_has_won_one_there()
    {
        const int BeforeTheGate = 1010206, BehindIt = 1020101, Next = 1020102, Odette = 1;
        var mabel = SignInFor(BeforeTheGate);
        mabel.Do(account =>
        {
            // Paying the full count of each piece empties her wardrobe, so clothes can't open the
            // gate.
            foreach (var piece in EquipItemTemplate.All) account.Pay(piece.TemplateID, account.Count(piece.TemplateID));
        });
        WaitUntil(feast.StartTime);
        mabel.SignIn();
        // Single also fails if the stage has no light tonight or more than one.
        HalloweenstageTemplateData Beside(int stage) => HalloweenstageTemplate.Tonight(feast, Now).Single(light => light.StageID == stage);
        Assert.Equal(ErrorCode.NothingToClaim, Take(mabel, Beside(BehindIt)));
        Assert.Equal(ErrorCode.StageLocked, Refusal(() => mabel.Stage.startfight(BehindIt, Odette, [])));

        // One won stage behind the gate is enough: the light and the contest at the next stage
        // open, though she still lacks the clothes.
        mabel.Do(account => account.Get<Stages>().Grades[BehindIt] = (int)StagePingjia.A);
        mabel.Activity.receive_halloween(feast.ID, Beside(Next).ID);
        mabel.Stage.startfight(Next, Odette, []);
    }

    [Fact]
    public void The_stall_outlasts_the_lights()
    {
        var ware = ActivityShopTemplate.All.Last(row => row.ShopID == rules.ShopID);
        var mabel = SignInFor(FirstChapter);
        // Twice the price, so that the second purchase can't fail for want of money.
        mabel.Do(account => account.Grant(feast.CollectTemplateID, ware.Price * 2));
        WaitUntil(feast.EndTime);
        mabel.SignIn();
        Assert.Equal(ErrorCode.LanternsAreOut, Take(mabel, light));
        mabel.Shop.activityexchange(feast.ID, null, ware.ID, 1);

        WaitUntil(feast.ShopEndTime);
        mabel.SignIn();
        Assert.Equal(ErrorCode.ActivityOver, Refusal(() => mabel.Shop.activityexchange(feast.ID, null, ware.ID, 1)));
    }

    [Fact]
    public void As_many_finds_are_special_as_the_table_says()
    {
        const int Nights = 400;
        var mabel = SignInFor(FirstChapter);
        WaitUntil(feast.StartTime);
        mabel.SignIn();
        var special = 0;
        for (var night = 0; night < Nights; night++)
        {
            // Forgetting what was taken lets the same light be claimed 400 times without moving
            // the clock.
            mabel.Do(account => account.Get<LanternsTaken>().All.Clear());
            if (mabel.Activity.receive_halloween(feast.ID, light.ID).rewardtype == HalloweenReceiveData.Special) special++;
        }
        // Within three times the usual deviation.
        Assert.InRange(special, Nights * rules.SpecialRate / 100 - 17, Nights * rules.SpecialRate / 100 + 17);
    }
}
