/*
 * Follows the activity that a player gets when she comes back after thirty days: when it opens,
 * what its gift and daily missions pay, how it ends and how it returns. A test begins with
 * SignInLately, lets the clock run and signs in again, which is what opens the activity; Told then
 * reads her state of it, or null where she has none. Progress is made by counting goals directly
 * on the server's player, and what she left unclaimed is looked for in the letter "Recall.Over".
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class HomecomingTests : PlayedServer
{
    const int Activity = 1701, Outfit = 101, Sets = 703;
    const uint Day = Calendar.DaySeconds;

    static readonly RecallGiftRewardTemplateData row = RecallGiftRewardTemplate.GetDataByActivityID(Activity)!;

    /// Whoever is settled comes by every day.
    static TestPlayer SignInLately()
    {
        var mabel = SignIn("mabel");
        // A last day of 0 must not itself pass for a long absence: the first test finds no
        // activity right after this.
        mabel.Do(player => player.Get<Homecoming>().LastDay = 0);
        return mabel;
    }

    static RecallData? Told(TestPlayer player) => player.StateOf<RecallData>(Activity);

    [Theory, InlineData(29, false, false), InlineData(30, false, true), InlineData(45, true, false)]
    public void Days_of_her_own_are_for_whoever_has_been_away_for_a_month(uint days, bool isGameOpen, bool isGiven)
    {
        var mabel = SignInLately();
        Assert.Null(Told(mabel));
        // The wait is split so that an open game can tick a day before the end. With 45 days that
        // tick leaves an absence of one day, so nothing is given; 29 falls one short and 30 is
        // enough.
        Wait((days - 1) * Day);
        if (isGameOpen) mabel.Tick();
        Wait(Day);
        mabel.SignIn();
        Assert.Equal(isGiven, Told(mabel) != null);
    }

    [Fact]
    public void The_gift_pays_once_and_her_days_end()
    {
        var mabel = SignInLately();
        Assert.Equal(ErrorCode.ActivityOver, Refusal(() => mabel.Activity.getBaseReward(Activity)));
        Wait(30 * Day);
        mabel.SignIn();
        // Counted before the claim, because the gifts come on top of what she owns.
        var before = row.Rewards.Select(gift => mabel.Count(gift.TemplateID)).ToArray();
        mabel.Activity.getBaseReward(Activity);
        Assert.Equal(row.Rewards.Zip(before, (gift, had) => had + gift.Count), row.Rewards.Select(gift => mabel.Count(gift.TemplateID)));
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.Activity.getBaseReward(Activity)));

        // Completes the mission of the first day, which she doesn't claim here, so that something
        // is left for the letter.
        mabel.Do(player => Goals.Count(player, Goal.KeepOutfit));
        // The end is inclusive: at EndTime itself her ninth day still runs, and one second later
        // the state is gone.
        WaitUntil(Told(mabel)!.EndTime);
        Assert.Equal(9, Told(mabel)!.DayNum);
        Wait(1);
        Assert.Null(Told(mabel));
        Assert.True(mabel.Hears(SyncFlag.Activity));

        // What she had earned by then and never fetched comes after her.
        Assert.Equal(ActivityMissionTemplate.Row(Outfit).Items.Single().Count, Assert.Single(mabel.Letters("Recall.Over")).Items.Single().Count);
    }

    [Fact]
    public void A_coat_that_she_never_hung_up_sends_its_gift()
    {
        var mabel = SignInLately();
        Wait(30 * Day);
        mabel.SignIn();
        // Of the sets that she has earned, the first that she lacks lies with it.
        var sets = Array.ConvertAll(ActivityMissionTemplate.Row(Sets).Suits, suit => SuitTemplate.Row(suit).EquipTemplateIDs);
        // She owns the first set already, so the letter has to choose sets[1].
        mabel.Own(sets[0]);
        // Six days after the first comes the seventh, whose mission holds the sets. Counting any
        // earlier would not fulfil it.
        Wait(6 * Day);
        mabel.Do(player => Goals.Count(player, Goal.ClaimReward, 3));
        WaitUntil(Told(mabel)!.EndTime + 1);
        mabel.Tick();
        var items = Assert.Single(mabel.Letters("Recall.Over")).Items;
        // She never claimed the gift in this test, so its rewards open the letter and the
        // mission's things follow.
        Assert.Equal(row.Rewards, items[..row.Rewards.Length]);
        // Keeps the pieces that belong to any of the sets. That they equal sets[1] also rules out
        // a piece of another set.
        Assert.Equal(sets[1], items.Select(item => item.TemplateID).Where(sets.SelectMany(set => set).Contains));
    }

    [Fact]
    public void What_a_day_asks_counts_from_then_on_and_of_four_sets_she_takes_one()
    {
        var mabel = SignInLately();
        Wait(30 * Day);
        mabel.SignIn();
        // Counts on the first day, while the mission of the seventh isn't open. The refusal after
        // six days shows that these three are not carried over.
        mabel.Do(player => Goals.Count(player, Goal.ClaimReward, 3));
        Assert.Equal($"{Activity}_1", Assert.Single(Told(mabel)!.MissionDataDic).Key);
        Assert.Equal(ErrorCode.ActivityOver, Refusal(() => Take(suit: 0)));

        Wait(6 * Day);
        Assert.Equal(row.Days.Length, Told(mabel)!.MissionDataDic.Count);
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => Take(suit: 0)));
        mabel.Do(player => Goals.Count(player, Goal.ClaimReward, 3));
        // Choices run from 0 to 3, so a missing one, -1 and 4 are refused, and none of them may
        // use up her claim: the next call still succeeds.
        foreach (var suit in new int?[] { null, -1, 4 }) Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => Take(suit)));

        var reply = Take(suit: 1);
        Assert.Equal(SuitTemplate.Row(ActivityMissionTemplate.Row(Sets).Suits[1]).EquipTemplateIDs, reply.items.Select(item => item.templateid));
        Assert.Contains(new MissionData(Sets, MissionStatus.GotAward), reply.MissionDataDic[$"{Activity}_7"]);
        // One set closes the mission, even for a different set that she hasn't got.
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => Take(suit: 2)));

        GetActivityMissionRewardData Take(int? suit) => mabel.Mission.get_activitymission_reward(Sets, $"{Activity}_7", suit);
    }

    [Fact]
    public void The_next_time_everything_is_there_again()
    {
        var mabel = SignInLately();
        mabel.Do(player => player.Grant(ItemID.Gold, 10_000));
        Assert.Equal(ErrorCode.NotOpen, Refusal(() => Buy()));
        // The second round succeeds only if gift, mission and purchase limit have started anew.
        // Three soups reach the limit, so a counter left from the first round would refuse the
        // purchase.
        for (var time = 0; time < 2; time++)
        {
            Wait(30 * Day);
            mabel.SignIn();
            mabel.Activity.getBaseReward(Activity);
            mabel.Do(player => Goals.Count(player, Goal.KeepOutfit));
            mabel.Mission.get_activitymission_reward(Outfit, $"{Activity}_1", null);
            Buy(soups: 3);
            Assert.Equal(ErrorCode.LimitReached, Refusal(() => Buy(soups: 1)));
        }

        void Buy(int soups = 1) => mabel.Shop.activityexchange(Activity, null, 5, soups);
    }
}
