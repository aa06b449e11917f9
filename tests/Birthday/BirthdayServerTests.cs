/*
 * Checks the birthday party on the server: a wish and a gift for each day, and a cake whose steps
 * open as the wishes of townspeople and players add up. A player takes part only after HearOf,
 * which Invite calls right after signing in. The tests move the clock to the edges of days and of
 * the party, where one second decides between refusal and reward. Gifts and cake that nobody
 * claimed must arrive by mail, and only once.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class BirthdayServerTests : PlayedServer
{
    /// <summary>
    /// Both rows are looked up at each use, so nothing is held from before a test calls
    /// DateByGreenwich.
    /// </summary>
    static ActivityBirthdayPartyData party => ActivityBirthdayPartyTemplate.All[0];
    static ActivityMainData activity => ActivityMainTemplate.Row(party.ActivityID);

    static TestPlayer Invite(string device)
    {
        var guest = SignIn(device);
        guest.HearOf(activity);
        return guest;
    }

    [Fact]
    public void One_gift_a_day_for_one_wish_a_day()
    {
        WaitUntil(activity.StartTime - 1);
        var mabel = SignIn("mabel");
        Assert.Equal(ErrorCode.ActivityOver, Refusal(() => mabel.Activity.doWishOfBirthday(party.ActivityID)));
        Wait(1);
        mabel = SignIn("mabel");
        // The party is open, but she hasn't heard of it yet, so there is no wish for her.
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.Activity.doWishOfBirthday(party.ActivityID)));
        mabel.HearOf(activity);
        for (var day = 1; day <= party.DailyRewards.Length; day++)
        {
            var gifts = party.DailyRewards[day - 1];
            mabel = SignIn("mabel");
            // A new day begins without a wish, and until she makes one its gift is refused with
            // this code.
            Assert.Equal(ErrorCode.PartyDayIsOver, Take(mabel, 0));
            // The second wish of a day is accepted but counts for nothing: the index stays at the
            // day.
            for (var wish = 0; wish < 2; wish++) Assert.Equal((day, day), (mabel.Activity.doWishOfBirthday(party.ActivityID).info.index, mabel.Activity.getInfoOfBirthday(party.ActivityID).info.wished));
            foreach (var nothing in new[] { -1, gifts.Length }) Assert.Equal(ErrorCode.NothingToClaim, Take(mabel, nothing));

            var reply = mabel.Activity.getWishedRewardOfBirthday(party.ActivityID, gifts.Length - 1);
            Assert.Equal((gifts[^1].TemplateID, gifts[^1].Count), (Assert.Single(reply.items).templateid, reply.items[0].num));
            Assert.Equal((day, gifts.Length - 1), (reply.info.received, reply.info.receivedIndex));
            // One gift uses up the day, even if another one is asked for.
            Assert.Equal(ErrorCode.NothingToClaim, Take(mabel, 0));
            Wait(Calendar.DaySeconds);
        }
        mabel = SignIn("mabel");
        // The party lasts as many days as it has rows of daily rewards.
        Assert.Equal(ErrorCode.ActivityOver, Refusal(() => mabel.Activity.getInfoOfBirthday(party.ActivityID)));
    }

    /// Under an earlier clock it has begun in the middle of a day.
    [Theory]
    [InlineData(9)]
    [InlineData(-5)]
    public void The_line_fills_again_at_midnight(int hours)
    {
        DateByGreenwich(hours);
        WaitUntil(ActivityMainTemplate.Row(party.ActivityID).StartTime);
        var midnight = Calendar.Tomorrow(Now);
        // The first day ends at the next midnight and may be short; the later ones are whole days.
        Assert.Equal((Now, midnight, midnight + Calendar.DaySeconds), (party.StartOf(1), party.StartOf(2), party.StartOf(3)));
        // The last second of the first day and the first of the second: a single second must ask
        // for a new wish and allow a new gift.
        WaitUntil(midnight - 1);
        var mabel = Invite("mabel");
        mabel.Activity.doWishOfBirthday(party.ActivityID);
        mabel.Activity.getWishedRewardOfBirthday(party.ActivityID, 0);
        Wait(1);
        Assert.Equal(ErrorCode.PartyDayIsOver, Take(mabel, 0));
        mabel.Activity.doWishOfBirthday(party.ActivityID);
        Assert.Equal(2, mabel.Activity.getWishedRewardOfBirthday(party.ActivityID, 0).info.received);
    }

    [Fact]
    public void The_cake_grows_with_the_wishes_of_the_town_and_sooner_with_those_of_players()
    {
        WaitUntil(activity.StartTime + Calendar.DaySeconds);
        var mabel = Invite("mabel");
        var before = mabel.Activity.getInfoOfBirthday(party.ActivityID).info;
        Assert.Equal((party.TownWishes, party.TownWishes), (before.total, before.townspeople));

        // All that was still missing comes from players, but for the last two wishes.
        var missing = party.Wishes[0] - before.total - 2;
        // Each guest adds one wish, as further wishes on the same day don't count.
        for (var player = 0; player < missing; player++) Invite($"guest{player}").Activity.doWishOfBirthday(party.ActivityID);
        var info = mabel.Activity.getInfoOfBirthday(party.ActivityID).info;
        Assert.Equal((party.Wishes[0] - 2, party.TownWishes), (info.total, info.townspeople));
        // The limit is the moment at which a step is expected to open, so more wishes must bring
        // it forward for each step.
        Assert.All(info.cfg_global_reward.Zip(before.cfg_global_reward), step => Assert.True(step.First.limit < step.Second.limit));
        Assert.Equal(ErrorCode.NothingToClaim, Claim(mabel, 0));

        // It opens in the second that it has named, and pays from the next one on.
        WaitUntil(info.cfg_global_reward[0].limit);
        mabel = SignIn("mabel");
        info = mabel.Activity.getInfoOfBirthday(party.ActivityID).info;
        Assert.Equal((party.Wishes[0], Now), (info.total, info.cfg_global_reward[0].limit));
        Assert.Equal(ErrorCode.NothingToClaim, Claim(mabel, 0));
        Wait(1);
        Assert.Equal([0], mabel.Activity.getGlobalRewardOfBirthday(party.ActivityID, 0).info.receivedGlobal);
        // In turn: below the range, already claimed, not yet reached, past the end.
        foreach (var nothing in new[] { -1, 0, 1, party.Wishes.Length }) Assert.Equal(ErrorCode.NothingToClaim, Claim(mabel, nothing));
    }

    /// In December 2038 there is one, too.
    [Fact]
    public void The_last_cake_of_the_calendar_is_cut_in_its_own_days()
    {
        var last = ActivityMainTemplate.All.Where(activity => activity.Type == ActivityType.BirthdayParty).MaxBy(activity => activity.StartTime)!;
        WaitUntil(last.StartTime);
        var mabel = SignIn("mabel");
        mabel.HearOf(last);
        // By then Unix seconds have outgrown a signed 32-bit number, and a time that wrapped
        // around would fall outside the party.
        Assert.All(mabel.Activity.getInfoOfBirthday(last.ID).info.cfg_global_reward, step => Assert.InRange(step.limit, last.StartTime, last.EndTime));
    }

    [Fact]
    public void Cake_that_a_guest_has_left_comes_by_mail_once()
    {
        WaitUntil(activity.StartTime);
        TestPlayer[] players = [SignIn("mabel"), SignIn("ada")];
        // Only the first player hears of the party; the second must get no letter, though she
        // signs in and ticks just the same.
        players[0].HearOf(activity);
        foreach (var player in players) player.Tick();
        WaitUntil(activity.LastEnd - 1);
        players[0].SignIn();
        // The first step is claimed in the last second, so the letter may hold only the steps
        // after it.
        players[0].Activity.getGlobalRewardOfBirthday(party.ActivityID, 0);
        Wait(1);
        foreach (var player in players)
            for (var visit = 0; visit < 2; visit++)
            {
                player.SignIn();
                player.Tick();
            }

        Assert.Equal(party.AllServerReward[1..].Sum(step => step.Count), Assert.Single(players[0].Letters("BirthdayParty.Over")).Items.Sum(item => item.Count));
        Assert.Empty(players[1].Letters("BirthdayParty.Over"));
    }

    [Fact]
    public void A_wish_for_which_nothing_was_chosen_brings_a_gift_by_mail()
    {
        WaitUntil(activity.StartTime);
        var mabel = Invite("mabel");
        // Nobody is sent the dress that she has while there is something else.
        mabel.Own(party.DailyRewards[0][0].TemplateID);
        for (var day = 1; day <= party.DailyRewards.Length; day++)
        {
            mabel.Activity.doWishOfBirthday(party.ActivityID);
            // A day's letter comes when she signs in on the next day, so on day 3 there are two.
            Assert.Equal(day - 1, mabel.Letters("BirthdayParty.Wish").Length);
            Wait(Calendar.DaySeconds);
            mabel = SignIn("mabel");
        }
        mabel.Tick();
        mabel.Tick();
        // The last day brings no letter of this kind, because the party is over by the next
        // sign-in; one closing letter comes instead.
        Assert.Equal(party.DailyRewards.Length - 1, mabel.Letters("BirthdayParty.Wish").Length);
        Assert.All(mabel.Letters("BirthdayParty.Wish").Zip(party.DailyRewards), letter => Assert.Contains(letter.First.Items.Single(), letter.Second));
        // She owns the first gift of day 1, so the second is sent.
        Assert.Equal(party.DailyRewards[0][1], mabel.Letters("BirthdayParty.Wish")[0].Items.Single());
        Assert.Single(mabel.Letters("BirthdayParty.Over"));
    }

    /// <summary>
    /// Take and Claim return the error code and serve where a refusal is expected; successful
    /// claims call the server directly.
    /// </summary>
    static int Take(TestPlayer player, int gift) => Refusal(() => player.Activity.getWishedRewardOfBirthday(party.ActivityID, gift));
    static int Claim(TestPlayer player, int step) => Refusal(() => player.Activity.getGlobalRewardOfBirthday(party.ActivityID, step));
}
