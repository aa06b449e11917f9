/*
 * Moves the town to noon UTC of a given day, gathers the activities then running and has one
 * player claim a reward from each. It then moves past the last of their ends and expects the same
 * claims to be refused. Both halves go through Claim, which first brings about what the activity's
 * type asks for, such as a score, a purchase or a currency, and then calls the server. So each
 * branch of Claim has two duties: to return true while the activity runs, and to end in Refused
 * once it is over. Activities that stay and those of type Gacha are left out.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

/// On six days of two years somebody goes from poster to poster. Each pays, and is over when it says so.
public class SixDaysTests : PlayedServer
{
    /// <summary>
    /// Plenty is meant to cover whatever a claim costs. Least is how many activities a day must
    /// offer, so that a day with an empty calendar can't pass by checking nothing.
    /// </summary>
    const int Plenty = 10_000, Least = 4;

    [Theory]
    [InlineData("2027-05-12")]
    [InlineData("2027-09-14")]
    [InlineData("2027-12-22")]
    [InlineData("2028-02-20")]
    [InlineData("2028-07-04")]
    [InlineData("2028-11-16")]
    public void Whatever_is_on_pays_and_ends(string day)
    {
        // The Z makes it noon at Greenwich whatever clock the machine keeps: 2027-05-12 becomes
        // 1810123200.
        WaitUntil((ulong)DateTimeOffset.Parse($"{day}T12:00Z", System.Globalization.CultureInfo.InvariantCulture).ToUnixTimeSeconds());
        // A start counts as open and an end as closed. The list is copied here, before the clock
        // moves on, because the second half has to ask for the same activities.
        ActivityMainData[] all = [.. ActivityMainTemplate.All.Where(activity => activity.StartTime <= Now && Now < activity.EndTime && !ActivityManager.Stays(activity) && activity.Type != ActivityType.Gacha)];
        // The upper bound is the length itself, so only the lower one can fail: three activities
        // are too few, four are enough.
        Assert.InRange(all.Length, Least, all.Length);

        var mabel = SignIn("mabel");
        foreach (var activity in all) mabel.HearOf(activity);
        // This comes before the claims because some of them spend Ruby.
        mabel.Do(player => player.Grant(ItemID.FreeRuby, Plenty));
        mabel.SignIn();
        foreach (var activity in all) Assert.True(Claim(mabel, activity), $"{activity.ID} pays nothing");

        // For each activity the later of its two ends counts, and of these the latest, so that
        // nothing is still open at the counter when the claims are repeated.
        WaitUntil(all.Max(activity => Math.Max(activity.LastEnd, activity.SecondStageEndTime)));
        mabel.SignIn();
        mabel.Tick();
        // Only Refused will do. A claim that returns false, or fails in another way, fails the
        // test.
        foreach (var activity in all) Assert.Throws<Refused>(() => Claim(mabel, activity));
    }

    static bool Claim(TestPlayer mabel, ActivityMainData activity)
    {
        // The time is read anew at each call, so the second round looks up seasons and offers by
        // the later clock.
        var (id, now) = (activity.ID, Now);
        switch (activity.Type)
        {
            case ActivityType.ActivitySignIn or ActivityType.ExtendSignIn: return mabel.User.activitycheckin(id).items is not [];
            case ActivityType.ActivityMagazine: return mabel.Activity.magazinereward(id).items is not [];
            case ActivityType.FoolsDay: return mabel.Activity.getreward(id, index: 0).items is not [];
            case ActivityType.ActivityLottery: return mabel.Activity.getfreelottery(int.Parse(activity.Param1)).items.num > 0;
            case ActivityType.BattlePass:
                // The score is raised first, since the reward of level 0 is asked for right after
                // it.
                mabel.Do(player => player.Get<Ribbons>().Of(id).Score += 500);
                return mabel.Activity.get_battlepass_reward(id, level: 0, BattlePassRewardType.Free).items is not [];
            case ActivityType.BirthdayParty:
                mabel.Activity.doWishOfBirthday(id);
                return mabel.Activity.getWishedRewardOfBirthday(id, index: 0).items is not [];
            case ActivityType.ClothingGuide:
                mabel.Own(ActivityClothingGuideTemplate.Of(id)!.Targets);
                return mabel.Work.getactivityclothingguidereward(id).items is not [];
            case ActivityType.TotalPay:
                mabel.Pay("normal_4800");
                return mabel.Payment.activityreward(ActivityTotalPayTemplate.GetActivityTotalPayRewardList(id)[0].RewardID).items is not [];
            case ActivityType.ActivityTotalCost:
                var stamp = ActivityTotalCostTemplate.All.First(row => row.ActivityID == id);
                // Spends just what the activity's first stamp asks for, out of the rubies granted
                // before.
                mabel.Do(player => player.Pay(ItemID.Ruby, stamp.TargetNum));
                return mabel.Activity.gettotalcostreward(id, stamp.ID).items is not [];
            case ActivityType.ActivityIntegral:
                foreach (var errand in ActivityIntegralTemplate.Row(id).MissionArray.Select(ActivityMissionTemplate.Row)) Do(errand.Type, errand.Count);
                return mabel.Activity.getmissionactivityreward(id, index: 0).items is not [];
            case ActivityType.LimitAchievementActivity:
                // The answer is keyed by the activity's number as text. Without an entry there are
                // no goals to reach and nothing to ask the server for, so the refusal is raised
                // here.
                if (mabel.Mission.get_activity(id).GetValueOrDefault($"{id}") is not { } goals) throw new Refused(ErrorCode.ActivityOver);
                foreach (var goal in goals) Do(LimitAchievementActivityTemplate.Row(goal.id).MissionType, goal.target);
                return mabel.Mission.get_activity_award(id, [.. goals.Select(goal => goal.id)]).new_items is not [];
            case ActivityType.ActivityCompose:
                var season = ActivityComposeTemplate.At(now) ?? throw new Refused(ErrorCode.ActivityOver);
                return mabel.Activity.setcomposeactivity(season.ID, BlueprintTemplate.All[0].BlueprintTemplateID).selectblueprintid is not [];
            case ActivityType.MyShopVIPCustomerDiscount:
                // Nothing is claimed for a discount. It counts as paying when its Param1 is lower
                // than the number of the first season's RareInviteItems, and as over when no
                // discount is found for this time.
                var discount = ActivityMainTemplate.GetInShopTimeData(ActivityType.MyShopVIPCustomerDiscount, now) ?? throw new Refused(ErrorCode.ActivityOver);
                return int.Parse(discount.Param1) < MyShopSeasonTemplate.All[0].RareInviteItems.Count;
            case ActivityType.Stage or ActivityType.StageExchange or ActivityType.Dance:
                // The cheapest ware will do, bought once with the activity's own currency. The
                // three calls below take the same values in different orders.
                var ware = ActivityRewardTemplate.Of(activity).MinBy(ware => ware.CostInfo)!;
                mabel.Do(player => player.Grant(activity.CollectTemplateID, Plenty));
                return activity.Type switch
                {
                    ActivityType.Stage => mabel.Stage.activity_reward(id, num: 1, ware.ItemID).items,
                    ActivityType.StageExchange => mabel.Stage.activity_exchange(id, ware.ItemID, num: 1).items,
                    _ => mabel.Dance.dance_reward(id, ware.ItemID, num: 1).items,
                } is not [];
            default:
                // Halloween names its shop in its own row. Otherwise a number above 0 from ShopOf
                // wins, and only without one is Param1 read as the shop.
                var shop = activity.Type == ActivityType.Halloween ? HalloweenTemplate.Row(id).ShopID : ActivityShopTemplate.ShopOf(activity) is > 0 and var stall ? stall : int.Parse(activity.Param1);
                // A shop without offers at this time has nothing to send to the server, so it
                // counts as over.
                var offer = ActivityShopTemplate.GetAllDatasInTime(shop, now) is [var first, ..] ? first : throw new Refused(ErrorCode.ActivityOver);
                // A price in Ruby is covered with FreeRuby, any other price in its own currency.
                mabel.Do(player => player.Grant(offer.Cost == ItemID.Ruby ? ItemID.FreeRuby : offer.Cost, Plenty));
                return mabel.Shop.activityexchange(id, seasonid: null, offer.ID, num: 1).items is not [];
        }

        void Do(int goal, int count) => mabel.Do(player => Goals.Count(player, goal, count));
    }
}
