/*
 * Follows one contest event, Coats, from its start to its final settlement on the server. Enter
 * prepares a player who may take part, and Win plays a contest through in the recommended clothes.
 * The tests then look at three things: the coins that count for the ranking, the limits on
 * repeating a contest, and what is still allowed after EndTime and after LastEnd.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class ActivityStageServerTests : PlayedServer
{
    const int Coats = 2101, First = 2101001, Second = 2101002, Odette = 1, Soup = 10, Day = 86_400;

    static ActivityMainData Event => ActivityMainTemplate.Row(Coats);
    static int Coin => Event.CollectTemplateID;

    /// <summary>
    /// Waits only if the event hasn't begun, since the clock can't go back. OpenLimit is the
    /// contest that opens the event, so it is always marked as won, along with those in won.
    /// </summary>
    static TestPlayer Enter(params int[] won)
    {
        var player = SignIn("mabel");
        if (Now < Event.StartTime) WaitUntil(Event.StartTime);
        player.Do(account =>
        {
            foreach (var stage in won.Append(Event.OpenLimit)) account.Get<Stages>().Grades[stage] = (int)StagePingjia.SS;
            account.Grant(ItemID.Power, 500);
        });
        return player;
    }

    /// <summary>
    /// The runcode from startfight ties the finish to its start, so the two calls can't be swapped.
    /// </summary>
    static FinishFight_Data Win(TestPlayer player, int stage) =>
        player.Stage.finishfight(player.Stage.startfight(stage, Odette, player.Own(StageTemplate.Row(stage).A_RecommendEquips)).runcode, "", [0, 0, 0, 0, 0]);

    [Fact]
    public void What_a_contest_pays_counts_for_the_ranking_and_goes_on_counting_when_it_is_spent()
    {
        var mabel = Enter();
        Assert.Equal(0, mabel.Stage.getactivity(Coats).world_rankindex);
        // Counts only the event's coins among the prizes.
        var paid = Win(mabel, First).items.Where(item => item.templateid == Coin).Sum(item => item.num);
        Assert.True(paid > 0);

        // Sixty coins are the price of the ware bought next: paid + 60 - 60 leaves her with paid
        // again. The gift mustn't show in collectnum, nor the purchase lower it.
        mabel.Do(player => player.Grant(Coin, 60));
        mabel.Stage.activity_reward(Coats, 1, Soup);
        var state = mabel.Stage.getactivity(Coats);
        Assert.Equal((paid, 1, 1), (state.collectnum, state.gifts[$"{Soup}"], state.count));
        Assert.Equal(paid, mabel.Count(Coin));
        // Her own row is found by its sum among the friends, and the same openid must stand in the
        // town's ranking.
        Assert.Contains(mabel.Stage.get_activity_word_rank(Coats, 0).datas, row => row.openid == mabel.Stage.get_activity_friend_rank(Coats).datas.Single(own => own.collect == paid).openid);
        Assert.Equal(5, mabel.Stage.get_activity_word_rank(Coats, 5).datas.Length);

        // The town does its part, and she is told where she stands among all of them.
        Wait(3 * Day);
        var better = mabel.Stage.get_activity_word_rank(Coats, 0).datas.Count(row => row.collect > paid);
        Assert.True(better > 0);
        // With seven ahead of her she is eighth.
        Assert.Equal(better + 1, mabel.Stage.getactivity(Coats).world_rankindex);
    }

    [Fact]
    public void Three_encores_at_once_are_the_most_and_three_attempts_a_day()
    {
        var mabel = Enter(First, Second);
        // Four at once are refused as a whole, whatever is left of the day's attempts.
        Assert.Equal(ErrorCode.NothingToSweep, Refusal(() => mabel.Stage.sweep(First, 4, null, null)));
        mabel.Stage.sweep(Second, 3, null, null);
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => mabel.Stage.sweep(Second, 1, null, null)));
        // A reset gives attempts back on the same day, so the sweep that was just refused goes
        // through.
        mabel.Stage.reset(Second);
        mabel.Stage.sweep(Second, 1, null, null);
    }

    [Fact]
    public void After_the_last_evening_only_the_counter_is_open_and_then_what_is_left_becomes_brass()
    {
        var mabel = Enter(First);
        // Started before the end on purpose, so that its runcode is still open when the event is
        // over.
        var run = mabel.Stage.startfight(First, Odette, mabel.Own(StageTemplate.Row(First).A_RecommendEquips));
        WaitUntil(Event.EndTime);
        // Whoever is on the stage may finish.
        Assert.NotEmpty(mabel.Stage.finishfight(run.runcode, "", [0, 0, 0, 0, 0]).items);
        Assert.Equal(ErrorCode.ActivityOver, Refusal(() => mabel.Stage.startfight(First, Odette, [])));
        Assert.Equal(ErrorCode.ActivityOver, Refusal(() => mabel.Stage.sweep(First, 1, null, null)));
        mabel.Do(player => player.Grant(Coin, 60));
        // Between EndTime and LastEnd coins can still be spent, though no longer won.
        mabel.Stage.activity_reward(Coats, 1, Soup);

        WaitUntil(Event.LastEnd);
        Assert.Equal(ErrorCode.NotOpen, Refusal(() => mabel.Stage.activity_reward(Coats, 1, Soup)));
        var left = mabel.Count(Coin);
        // Makes sure that there is something to exchange, or the letter below would prove little.
        Assert.True(left > 1);
        mabel.Tick();
        Assert.Equal(0, mabel.Count(Coin));
        // Five Gold for each coin, in one letter with one entry: 12 coins would bring 60.
        Assert.Equal(new(ItemID.Gold, 5 * left), Assert.Single(Assert.Single(mabel.Letters("ActivityStage.Over")).Items));
    }
}
