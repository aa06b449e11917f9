/*
 * Plays later editions of an event against the server to check that they start clean. EditionsOf
 * collects the rows that Edition.First traces back to one base event, by start time, and the loops
 * walk them forward. Enter moves the clock to an edition and signs in the same account every time,
 * so whatever the last round left behind would show in the next. The ribbon test alone needs no
 * player and compares template rows only.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

/// Events come round, and nobody has written a row for it.
public class EditionTests : PlayedServer
{
    const int Coats = 2101, First = 2101001, Ball = 1001, Pike = 5, Card = 2121, Odette = 1, Dress = 1;

    /// Each time that it comes, in order.
    static ActivityMainData[] EditionsOf(int activity) => [.. ActivityMainTemplate.All.Where(row => Edition.First(row.ID) == activity).OrderBy(row => row.StartTime)];

    /// <summary>
    /// Waits only when the start is still ahead, so the clock never turns back. Callers must
    /// therefore pass editions in order of time.
    /// </summary>
    static TestPlayer Enter(ActivityMainData activity)
    {
        if (Now < activity.StartTime) WaitUntil(activity.StartTime);
        var player = SignIn("mabel");
        player.HearOf(activity);
        player.Do(account => account.Grant(ItemID.Power, 500));
        player.Tick();
        return player;
    }

    [Fact]
    public void Contests_their_ranking_and_their_counter_begin_anew_each_year_and_sell_another_suit()
    {
        // Zero in before marks the first round; afterwards it holds the ID of the edition just
        // played.
        var (coin, before) = (ActivityMainTemplate.Row(Coats).CollectTemplateID, 0);
        foreach (var season in EditionsOf(Coats).Take(4))
        {
            var mabel = Enter(season);
            Assert.Equal(0, mabel.Count(coin));
            // The pattern "is var state" matches even null; it only names the answer, so that one
            // call yields all three numbers.
            Assert.Equal((0, 0, 0), mabel.Stage.getactivity(season.ID) is var state ? (state.world_rankindex, state.collectnum, state.gifts.Count) : default);
            // The last edition's ID must be refused by now, although it belongs to the same
            // contest.
            if (before > 0) Assert.Equal(ErrorCode.ActivityOver, Refusal(() => mabel.Stage.getactivity(before)));

            var stage = StageTemplate.GetChapterStages(season.ID, StageDifficulty.Normal).First();
            Assert.Equal(First, Edition.First(stage.StageID));
            mabel.Stage.finishfight(mabel.Stage.startfight(stage.StageID, Odette, mabel.Own(stage.A_RecommendEquips)).runcode, "", [0, 0, 0, 0, 0]);
            Assert.Equal(mabel.Count(coin), mabel.Stage.getactivity(season.ID).collectnum);

            mabel.Do(account => account.Grant(coin, 1000));
            var ware = ActivityRewardTemplate.Of(season).Single(ware => ware.ItemID == Dress);
            // Only the first round may sell what the base row sells. From the second on, before is
            // above zero and the two rewards must differ.
            Assert.Equal(before == 0, ware.Reward == ActivityRewardTemplate.Of(ActivityMainTemplate.Row(Coats))[0].Reward);
            // Takes away whatever she already owns of the ware, so that she buys it with a count
            // of zero.
            mabel.Do(account => account.Pay(ware.Reward.TemplateID, account.Count(ware.Reward.TemplateID)));
            mabel.Stage.activity_reward(season.ID, 1, Dress);
            before = season.ID;
        }
    }

    /// A season ticket is sold for money, and whoever had the last one has its suits.
    [Fact]
    public void A_ribbon_that_comes_round_pays_other_clothes_and_whole_suits()
    {
        foreach (var season in ActivityMainTemplate.All.Where(row => row.Type == ActivityType.BattlePass && row.ID < Edition.Size))
        {
            // Index 1 is the second edition, since EditionsOf sorts by start.
            var (first, second) = (ClothesOf(season), ClothesOf(EditionsOf(season.ID)[1]));
            Assert.Empty(first.Intersect(second));
            Assert.NotEmpty(second);
            // The second field of Param2 names a suit. No piece of it may be missing from the
            // prizes, or the ribbon would leave the suit incomplete.
            Assert.Empty(SuitTemplate.Row(Cells.Parse<int>(EditionsOf(season.ID)[1].Param2.Split(';')[1])).EquipTemplateIDs.Except(second));
        }

        static int[] ClothesOf(ActivityMainData season) =>
        [
            .. from row in BattlePassRewardTemplate.GetAllLevelRewards(season.ID)
               from track in Enum.GetValues<BattlePassRewardType>()
               let prize = row.RewardOf(track)!.TemplateID
               where EquipItemTemplate.GetData(prize) != null
               select prize,
        ];
    }

    [Fact]
    public void A_ball_forgets_who_danced_at_the_last_one()
    {
        foreach (var ball in EditionsOf(Ball).Take(4))
        {
            var mabel = Enter(ball);
            // The earlier round completed a stage with Pike and earned currency, so zeros here
            // show that neither count was carried over.
            Assert.Equal((0, 0), (mabel.Dance.getdance(ball.ID).stage[$"{Pike}"].count, mabel.Dance.get_dance_world_rank(ball.ID).collectnum));
            mabel.Dance.getstage(Pike);
            mabel.Dance.event_complete(Pike, 10001, "");
            Assert.True(mabel.Count(ball.CollectTemplateID) > 0);
        }
    }

    [Fact]
    public void A_new_card_has_no_stamps()
    {
        foreach (var card in EditionsOf(Card).Take(5))
        {
            var mabel = Enter(card);
            var reward = ActivityTotalCostTemplate.All.First(row => row.ActivityID == card.ID);
            Assert.Equal(ErrorCode.StampsMissing, Refusal(() => mabel.Activity.gettotalcostreward(card.ID, reward.ID)));
            mabel.Do(account => account.Grant(ItemID.FreeRuby, reward.TargetNum));
            // The refusal above came before anything was spent. Paying exactly TargetNum must be
            // enough for the first reward.
            mabel.Do(account => account.Pay(ItemID.Ruby, reward.TargetNum));
            Assert.Equal(reward.ID, Assert.Single(mabel.Activity.gettotalcostreward(card.ID, reward.ID).allreceiveidarray));
        }
    }
}
