/*
 * Holds one deed for each kind of goal and checks that doing it raises the goal's count by exactly
 * the expected number. For each goal a new player signs in, gets all systems unlocked, and is
 * measured before and after her deed, which goes through the server's own modules. Mismatches are
 * gathered and reported together. At the end the goals covered here are held against the table of
 * mission types, so a new type needs an entry in deeds or in seen.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

/// A goal that nobody counts is never reached, and the whole day's reward waits for it.
public class DeedTests : PlayedServer
{
    const int Odette = 1, Imani = 4, Dress = 720012, Blouse = 725035, Macaron = 301, Contest = 1010101, Board = 10011, Goose = 2, Errand = 33, Once = 1, TenTimes = 2;

    /// By the kind of goal: what she does for it here, and how often that is.
    static readonly Dictionary<int, (int Times, Action<TestPlayer> Do)> deeds = new()
    {
        [Goal.EnterContest] = (2, Compete),
        [Goal.WinContest] = (2, Compete),
        [Goal.BeBest] = (1, Compete),
        [Goal.WinWearing] = (1, Compete),
        [Goal.FightInArena] = (1, Compete),
        [Goal.GiveEncore] = (3, player =>
        {
            // The grade is written in first, because this new player has not fought the contest
            // that she is to repeat. One call with 3 counts as three.
            player.Do(her => her.Get<Stages>().Grades[Contest] = (int)StagePingjia.SS);
            player.Stage.sweep(Contest, 3, itemid: null, itemnum: null);
        }
        ),
        [Goal.Draw] = (12, player =>
        {
            player.Do(her => her.Grant(ItemID.FreeRuby, 5_000));
            // TenTimes is the type of draw, not a number of draws. Ten from here, one from
            // npc_action and one picked from a selection make the 12.
            player.Gacha.action(id: 2, TenTimes, tenfree: 0);
            player.Gacha.npc_action(id: 6, Once);
            player.Gacha.finishselect([player.Gacha.startselect(id: 5, num: 1).select[0]]);
        }
        ),
        [Goal.Sew] = (3, player =>
        {
            // Two blouses and one doll make 3. The doll goes through a call of its own and must
            // count in the same goal.
            var (blouse, doll) = (BlueprintTemplate.GetDataByEquipID(Blouse)!, BlueprintTemplate.All.First(row => EquipItemTemplate.Row(row.EquipTemplateID).EquipType == EquipType.WaWa));
            foreach (var pattern in new[] { blouse, doll }) Stock(player, pattern, pattern.BlueprintTemplateID);
            player.Work.combo(blouse.BlueprintTemplateID, num: 2, discount: 0);
            player.Work.combo_wawa(doll.BlueprintTemplateID, num: 1);
        }
        ),
        [Goal.Dye] = (2, player =>
        {
            var recipe = DyeingTemplate.All.First();
            Stock(player, recipe, Dress);
            player.Work.dye(recipe.ID, num: 2);
        }
        ),
        [Goal.Unpick] = (2, player =>
        {
            // She gets one more than she unpicks, so a piece is left over.
            player.Do(her => her.Grant(Dress, 3));
            player.Work.decompose([$"{Dress},2"]);
        }
        ),
        [Goal.Serve] = (1, player =>
        {
            player.MyShop.getshopinfo();
            // Set after getshopinfo, so whatever that call leaves in the line is replaced by this
            // one customer.
            player.Do(her => her.Get<OwnShop>().Line = [1001]);
            player.MyShop.serve(0, player.Own(725019));
        }
        ),
        [Goal.Eat] = (1, player =>
        {
            player.Own(Macaron);
            // The slot is looked up by the present hour, so the test does not depend on when it
            // runs.
            player.Salon.usefood(SalonTemplate.All.First(slot => slot.Serves((long)Now)).ID, Macaron, num: 1);
        }
        ),
        [Goal.ClaimReward] = (1, player =>
        {
            player.Do(her =>
            {
                // Errand becomes the whole list of today and is counted once, which leaves it
                // ready to be claimed.
                her.Get<DailyMissions>(Every.Day).Given = [Errand];
                Goals.Count(her, DailyMissionTemplate.Row(Errand).Type);
            });
            player.Mission.get_dailymission_award([Errand]);
        }
        ),
        [Goal.MeetOuting] = (1, player =>
        {
            // The outing ends at this very moment, so it can be completed without waiting.
            player.Do(her => her.Get<Outings>().Away[Imani] = new() { Topic = ExploreTopicTemplate.All[0].ID, Pingjia = ExplorePingjia.SS, Start = Now - 1, End = Now });
            player.Explore.completeexplore(Imani);
        }
        ),
        [Goal.PassDoor] = (1, Climb),
        [Goal.ReachFloor] = (1, Climb),
        [Goal.SendPep] = (2, player => player.Friend.sendpower([.. player.Friend.get().data!.friendlist!.Take(2).Select(friend => friend.openid)])),
        [Goal.VisitGallery] = (1, player => player.Gallery.getgalleryview(player.Gallery.getnewlist(0)[0].keyname, recommend: 1)),
        [Goal.Admire] = (1, player => player.Gallery.praise(player.Gallery.getnewlist(0)[0].keyname)),
        [Goal.KeepOutfit] = (1, player => player.User.save_customsuit(1, "Tuesday", player.Own(Dress))),
        [Goal.ReadMessage] = (1, player =>
        {
            player.Do(her => her.Get<Conversations>().All[Goose] = new(her.Now));
            player.Sns.complete(Goose, MessageServerTests.Road(Goose, roads => roads[0]));
        }
        ),
        [Goal.BuyClothes] = (2, player => player.Shop.exchange(ExChangeShopInfo.Draper, ExChangeItemsTemplate.GetAllDatasInTime(ExChangeShopInfo.Draper, Now).MinBy(ware => ware.Total(1))!.ID, num: 2)),
        [Goal.CollectFromCard] = (1, player =>
        {
            player.Do(her => her.Grant(ItemID.MonthlyCard));
            player.User.getvipreward(ItemID.MonthlyCard);
        }
        ),
        [Goal.PlayADay] = (1, player =>
        {
            // The test has already signed her in once. The day between makes this sign-in another
            // day of play.
            Wait(Calendar.DaySeconds);
            player.SignIn();
        }
        ),
    };

    /// These are read from what she has.
    static readonly int[] seen = [Goal.OwnClothes, Goal.OwnSuits, Goal.PassStops];

    [Fact]
    public void Whatever_is_asked_for_counts_when_it_is_done_and_as_often()
    {
        List<string> wrong = [];
        foreach (var (goal, deed) in deeds)
        {
            // A player of her own for each goal keeps the deeds of one from counting for the next.
            var player = SignIn($"player {goal}");
            player.Do(her =>
            {
                foreach (var system in SystemTemplate.All) her.Get<Systems>().All[system.ID] = SystemStatus.Unlocked;
            });
            // Signing in may count for something already, so the difference is what matters. Done
            // takes the highest count among the goal's daily rows and the bare goal, because a row
            // with a condition may count fewer deeds than another.
            var before = Done(player, goal);
            deed.Do(player);
            if (Done(player, goal) - before is var counted && counted != deed.Times) wrong.Add($"{goal} counts {counted} times, not {deed.Times}");
        }
        Assert.True(wrong.Count == 0, string.Join("; ", wrong));
        // Both sides are sorted and compared whole: a type without an entry fails, and so does one
        // that is in both deeds and seen.
        Assert.Equal(MissionTypeTemplate.All.Select(kind => kind.Type).Order(), deeds.Keys.Concat(seen).Order());
    }

    /// What must be like something is counted for whoever asks that.
    static int Done(TestPlayer player, int goal) =>
        player.Do(her => DailyMissionTemplate.All.Where(row => row.Type == goal).Select(row => Goals.Done(her, row)).Append(Goals.Done(her, goal)).Max());

    /// In a contest and in the fish hall, against somebody who has come in nothing.
    static void Compete(TestPlayer player)
    {
        var stage = StageTemplate.Row(Contest);
        // startfight hands out the run code that finishfight wants back. She wears the pieces
        // recommended for A and for SS.
        player.Stage.finishfight(player.Stage.startfight(Contest, Odette, player.Own([.. stage.A_RecommendEquips, .. stage.SS_RecommendEquips])).runcode, "", [0, 0, 0, 0, 0]);
        player.Pvp.match();
        // match has to come first, as it fills Matched. The opponent is then swapped for a copy
        // without clothes, which makes the win certain enough to count on.
        player.Do(her => her.Get<ArenaBook>().Matched = her.Get<ArenaBook>().Matched! with { Equips = [] });
        player.Pvp.completefight(Odette, player.Own(Dress));
    }

    /// <summary>
    /// Serves PassDoor and ReachFloor alike: one finished board counts once for each.
    /// </summary>
    static void Climb(TestPlayer player)
    {
        player.TrainingHouse.enterstage(Board);
        Wait(60);
        player.TrainingHouse.completefight(Board, equips: null, star: 3);
    }

    /// Enough for two, and one of each piece to keep.
    static void Stock(TestPlayer player, ICosts costs, int more) => player.Do(her =>
    {
        her.Grant(more);
        // A cost of 3 gives 3 * 2 + 1 = 7 pieces: two uses take 6 and one stays.
        foreach (var cost in costs.All()) her.Grant(cost.TemplateID, cost.Count * 2 + 1);
    });
}
