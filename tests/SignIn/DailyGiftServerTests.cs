/*
 * Tests the gifts for signing in, both the daily pages and those of activities, by calling the
 * server and moving its clock. Take fetches a daily gift and returns the record that comes back
 * with it, whose count and status the tests compare. Days missed can be bought back, within limits
 * that depend on the calendar and on the page.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class DailyGiftServerTests : PlayedServer
{
    const uint Day = 86_400;

    /// <summary>
    /// Without late it takes today's gift; with 1 it pays for a missed day.
    /// </summary>
    static Dailycheckin Take(TestPlayer player, int? late = null) => player.User.dailycheckin(late).sync_data!.dailycheckin!;

    [Fact]
    public void One_gift_a_day_and_after_the_last_page_there_is_still_one()
    {
        var mabel = SignIn("mabel");
        for (var day = 0; day < 4 * SignInTemplateData.Days; day++)
        {
            // Whole pages passed give the page, the remainder gives the gift. Beyond the last page
            // Min holds on to that one, whose gifts start again from the first.
            var page = SignInTemplate.All[Math.Min(day / SignInTemplateData.Days, SignInTemplate.All.Count - 1)];
            var gift = page.SignDayDatas[day % SignInTemplateData.Days];
            var before = mabel.Count(gift.TemplateID);
            // The pattern matches whatever comes, and serves to call Take once and compare two of
            // its values.
            Assert.Equal((day + 1, Dailycheckin.Taken), Take(mabel) is var now ? (now.count, now.status) : default);
            // A garment that she owns already is not added again; everything else grows by its
            // Count.
            Assert.Equal(before > 0 && EquipItemTemplate.GetData(gift.TemplateID) != null ? before : before + gift.Count, mabel.Count(gift.TemplateID));
            Assert.Equal(ErrorCode.GiftTaken, Refusal(() => mabel.User.dailycheckin(useruby: null)));
            Wait(Day);
        }
    }

    [Fact]
    public void Missed_days_cost_diamonds_three_times_a_page_and_never_outrun_the_calendar()
    {
        var mabel = SignIn("mabel");
        Wait(2 * Day);
        // Two days are missed, but today's own gift has to be taken before they can be bought
        // back.
        Assert.Equal(ErrorCode.NothingMissed, Refusal(() => mabel.User.dailycheckin(useruby: 1)));
        Take(mabel);

        var diamonds = mabel.Count(ItemID.Ruby);
        Take(mabel, late: 1);
        Assert.Equal(diamonds - SignInTemplate.Row(1).ReSignCost, mabel.Count(ItemID.Ruby));
        Take(mabel, late: 1);
        // Three gifts for three days: she has caught up with the calendar.
        Assert.Equal(ErrorCode.NothingMissed, Refusal(() => mabel.User.dailycheckin(useruby: 1)));

        Wait(10 * Day);
        Take(mabel);
        // This is the third day bought on this page. She has 5 gifts in 13 days, so it is the
        // limit that stops her now and not the calendar.
        Assert.False(Take(mabel, late: 1).CanReSign);
        Assert.Equal(ErrorCode.NothingMissed, Refusal(() => mabel.User.dailycheckin(useruby: 1)));

        Wait(SignInTemplateData.Days * Day);
        // One short of a full page, so the next gift completes it and days can be bought again.
        mabel.Do(player => player.Get<DailyGifts>().Count = SignInTemplateData.Days - 1);
        Assert.True(Take(mabel).CanReSign);
    }

    [Fact]
    public void Who_lacks_the_diamonds_loses_none()
    {
        var mabel = SignIn("mabel");
        Wait(Day);
        Take(mabel);
        mabel.Do(player => player.Pay(ItemID.Ruby, player.Count(ItemID.Ruby) - 1));
        Assert.Equal(ErrorCode.NotEnough, Refusal(() => mabel.User.dailycheckin(useruby: 1)));
        // The one diamond is left and the count still stands at today's gift.
        Assert.Equal((1, 1), (mabel.Count(ItemID.Ruby), mabel.SignIn().dailycheckin.count));
    }

    [Fact]
    public void The_game_hears_at_midnight_that_the_next_gift_waits()
    {
        var mabel = SignIn("mabel");
        Take(mabel);
        // The tick mentions the gift only when something about it has changed.
        Assert.Null(mabel.Game.tick(missed: null).sync_data?.dailycheckin);
        Wait(Day);
        Assert.Equal(Dailycheckin.Waiting, mabel.Game.tick(missed: null).sync_data!.dailycheckin!.status);
    }

    /// A week, and a fortnight whose second half is for those who came in the first.
    const int Week = 3002, Halves = 11001;

    [Fact]
    public void An_activity_gives_one_thing_a_day_while_it_lasts()
    {
        var mabel = SignIn("mabel");
        var week = ActivityMainTemplate.Row(Week);
        Assert.Equal(ErrorCode.NotOpen, Refusal(() => mabel.User.activitycheckin(Week)));
        WaitUntil(week.StartTime);
        foreach (var gift in ActivitySignInTemplete.Row(Week).SignDayDatas)
        {
            Assert.Equal(new(gift.TemplateID, gift.Count), Assert.Single(mabel.User.activitycheckin(Week).items));
            Assert.Equal(ErrorCode.GiftTaken, Refusal(() => mabel.User.activitycheckin(Week)));
            Wait(Day);
        }
        // The activity has ended with its last gift, so the answer is NotOpen and no longer
        // GiftTaken.
        Assert.Equal(ErrorCode.NotOpen, Refusal(() => mabel.User.activitycheckin(Week)));
    }

    [Fact]
    public void The_second_half_is_for_those_who_came_in_the_first()
    {
        var (mabel, ines) = (SignIn("mabel"), SignIn("ines"));
        var halves = ActivityMainTemplate.Row(Halves);
        WaitUntil(halves.StartTime);
        mabel.User.activitycheckin(Halves);
        // EndTime closes only the first half: Mabel's visit there lets her go on with her second
        // gift, while Ines, who never came, is turned away. SecondStageEndTime closes it for both.
        WaitUntil(halves.EndTime);
        Assert.Equal(2, mabel.User.activitycheckin(Halves).sync_data!.activitycheckin!.Single().count);
        Assert.Equal(ErrorCode.NotOpen, Refusal(() => ines.User.activitycheckin(Halves)));
        WaitUntil(halves.SecondStageEndTime);
        Assert.Equal(ErrorCode.NotOpen, Refusal(() => mabel.User.activitycheckin(Halves)));
    }
}
