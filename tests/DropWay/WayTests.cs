/*
 * Plays out against a game server what the item texts promise, and reports whichever ways bring
 * nothing. Ways maps an item to its actions; the test adds the background images, checks the table
 * against the drop rows, then signs in a fresh player per item, runs that item's ways in order and
 * counts the item before and after each. The helpers below do what a player would do, some of them
 * after setting up state directly. The clock is shared by all items, so they are taken in the
 * order in which their events start.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

/// Where the game can't lead to a thing, a text says how it is earned. Somebody takes each at its word.
public class WayTests : PlayedServer
{
    const int Odette = 1, Dress = 720012, Errand = 33, Customer = 1001, Pike = 5, Seal = 162001, Plenty = 100_000;

    /// <summary>
    /// Filled by Dance at step 0 and read at steps 1 and 2, so the three ways of item 967001 only
    /// work in their order.
    /// </summary>
    int[] steps = [];

    /// By the thing: all that its text names.
    Dictionary<int, Action<TestPlayer>[]> Ways => new()
    {
        [ItemID.Gold] = [player => Win(player, 1010101), Claim, Serve],
        [6] = [player => Climb(player, 6)],
        [7] = [player => Climb(player, 7)],
        [Seal] = [.. from way in GachaBaseTemplate.All where way.PTTemplateInfo?.TemplateID == Seal select (Action<TestPlayer>)(player => player.Gacha.action(way.GachaID, type: 1, tenfree: 0))],
        [162002] = [Vote],
        [162003] = [Quarrel],
        [162004] = [player => Array.ForEach(player.Gallery.getnewlist(0)[..10], room => player.Gallery.praise(room.keyname))],
        [162005] = [player => Climb(player, 162005)],
        [966004] = [player => Win(player, 1010101)],
        [966005] = [player => Win(player, 1010101)],
        [967001] = [player => Dance(player, 0), player => Dance(player, 1), player => Dance(player, 2)],
        [969001] = [player => Win(player, 2101001)],
        [969002] = [player => Win(player, 2102001)],
        [970001] = [player => player.Buy(2201, num: 3)],
        [970002] = [player => player.Buy(2202, num: 3)],
        [972001] = [player => player.Activity.receive_halloween(EventOf(972001)!.ID, HalloweenstageTemplate.Tonight(EventOf(972001)!, Now)[0].ID)],
    };

    [Fact]
    public void Whoever_goes_where_a_text_sends_her_comes_back_with_the_thing()
    {
        // Ways builds a new dictionary at each call. The places added below would be lost without
        // this one copy.
        var ways = Ways;
        foreach (var place in ItemTemplate.GetDatas(ItemType.BackgroundImage).Where(place => place.ExtParam2.Contains(".Way", StringComparison.Ordinal)))
            ways[place.TemplateID] = [player => Find(player, place.TemplateID)];
        // Both sides are sorted and compared one by one, so a text without a way fails just as a
        // way without a text does. Item 6, for instance, needs a row whose tip is "Item.6.Way".
        // Background images are left out because they were taken from ExtParam2 above.
        Assert.Equal(ItemDropTemplate.All.Where(row => row.DropWayTips == $"Item.{row.TemplateID}.Way").Select(row => row.TemplateID).Order(), ways.Keys.Where(item => ItemTemplate.Row(item).Type != ItemType.BackgroundImage).Order());

        List<string> wrong = [];
        // Each event is looked up before the clock moves. Items without one have a null start and
        // sort first; the others follow by start, so waiting only ever goes forward.
        foreach (var (item, its, activity) in ways.Select(way => (way.Key, way.Value, EventOf(way.Key))).OrderBy(way => way.Item3?.StartTime).ToArray())
        {
            if (activity?.StartTime > Now) WaitUntil(activity.StartTime);
            var player = SignIn($"player {item}");
            player.Do(her =>
            {
                foreach (var system in SystemTemplate.All) her.Get<Systems>().All[system.ID] = SystemStatus.Unlocked;
                // Contests from 1010206 on stay without a grade, and the money below keeps a way
                // from failing for want of it.
                foreach (var stage in StageTemplate.All.Where(stage => stage.StageID < 1010206)) her.Get<Stages>().Grades[stage.StageID] = (int)StagePingjia.SS;
                foreach (var money in new[] { ItemID.Gold, ItemID.FreeRuby, ItemID.Power }) her.Grant(money, Plenty);
            });
            if (activity != null) player.HearOf(activity);
            foreach (var (number, way) in its.Index())
            {
                // Counted anew for each way, so that what the first way brought can't hide that
                // the second brings nothing.
                var before = player.Count(item);
                way(player);
                // Failures are collected, so that one run names them all. Index starts at 0, so
                // the second way of an item is reported as "way 2".
                if (player.Count(item) <= before) wrong.Add($"{item}, way {number + 1}");
            }
        }
        Assert.True(wrong.Count == 0, $"These bring nothing: {string.Join("; ", wrong)}");
    }

    /// The next one that has it, as its money or at its counter.
    static ActivityMainData? EventOf(int item) => ActivityMainTemplate.All
        .Where(activity => activity.EndTime > Now && (activity.CollectTemplateID == item || ActivityRewardTemplate.Of(activity).Any(ware => ware.Reward.TemplateID == item)))
        .MinBy(activity => activity.StartTime);

    static void Win(TestPlayer player, int contest)
    {
        var stage = StageTemplate.Row(contest);
        var outfit = HerWardrobe.Dress(stage.SS_RecommendEquips.Concat(stage.A_RecommendEquips).Select(EquipItemTemplate.Row)).Select(piece => piece.TemplateID);
        // The inner call runs first: the fight has to be started to get the runcode with which it
        // is finished.
        player.Stage.finishfight(player.Stage.startfight(contest, Odette, player.Own([.. outfit])).runcode, "", [0, 0, 0, 0, 0]);
    }

    static void Claim(TestPlayer player)
    {
        player.Do(her =>
        {
            // The errand is made the only one given today before its type is counted, and it is
            // claimed only after that.
            her.Get<DailyMissions>(Every.Day).Given = [Errand];
            Goals.Count(her, DailyMissionTemplate.Row(Errand).Type);
        });
        player.Mission.get_dailymission_award([Errand]);
    }

    static void Serve(TestPlayer player)
    {
        player.MyShop.getshopinfo();
        // Replaces whoever stands in line once the shop has been asked for, so that the one served
        // is known.
        player.Do(her => her.Get<OwnShop>().Line = [Customer]);
        player.MyShop.serve(0, player.Own(725019));
    }

    static void Vote(TestPlayer player)
    {
        var gift = AppreciationPraiseGiftTemplate.After(0)!;
        // Asks for the next player before each praise, PraiseCount times, and only then claims the
        // gift that this number earns.
        for (var i = 0; i < gift.PraiseCount; i++) player.Appreciation.praise(4, player.Appreciation.viewnext().openid);
        player.Appreciation.praise_reward(gift.ID);
    }

    static void Quarrel(TestPlayer player)
    {
        player.Pvp.match();
        player.Pvp.completefight(Odette, player.Own(Dress));
    }

    /// From door to door, until one of them has it.
    static void Climb(TestPlayer player, int item)
    {
        var before = player.Count(item);
        // TakeWhile looks at the count before each door, so the climb ends with the first door
        // that brings the item. If none does, the loop runs out and the test reports the way.
        foreach (var door in TrainingHouseStageTemplate.FloorsOf(season: 1).SelectMany(floor => floor).TakeWhile(_ => player.Count(item) == before))
        {
            if (door.StageType == TrainingHouseStageType.Match)
            {
                // With no tries left today, a day has to pass before the next match can be
                // entered.
                if (player.TrainingHouse.get().remaincount == 0) Wait(Calendar.DaySeconds);
                player.TrainingHouse.enterstage(door.StageID);
                Wait(60);
                player.TrainingHouse.completefight(door.StageID, equips: null, star: 3);
            }
            else player.Do(her => her.Get<Tower>().Pass(door.StageID, TrainingHouseScoreType.A));
        }
    }

    void Dance(TestPlayer player, int step)
    {
        // Step 0 has to come first, and the stage needs at least three events, since steps 0, 1
        // and 2 each take the one at their index.
        if (step == 0) steps = [.. player.Dance.getstage(Pike).events.Keys.Select(int.Parse)];
        player.Dance.event_complete(Pike, steps[step], step == 0 ? "" : "0");
    }

    /// Won at the end of a road, or bought at a counter.
    static void Find(TestPlayer player, int place)
    {
        // A contest that gives the place as a first reward is preferred; an event's counter is
        // only tried when there is none.
        if (StageTemplate.All.FirstOrDefault(stage => stage.First_Reward.Any(prize => prize.TemplateID == place)) is { } contest)
        {
            Win(player, contest.StageID);
            return;
        }
        // With neither contest nor event nothing is gained, and the caller reports it by the
        // unchanged count.
        if (EventOf(place) is not { } activity) return;
        var ware = ActivityRewardTemplate.Of(activity).First(ware => ware.Reward.TemplateID == place);
        // Exactly the price is granted in the event's own money, so the purchase itself is what is
        // tried.
        player.Do(her => her.Grant(activity.CollectTemplateID, ware.CostInfo));
        // The two counters take their arguments in a different order: the ware before the number
        // here, after it below.
        if (activity.Type == ActivityType.Dance) player.Dance.dance_reward(activity.ID, ware.ItemID, num: 1);
        else player.Stage.activity_reward(activity.ID, num: 1, ware.ItemID);
    }
}
