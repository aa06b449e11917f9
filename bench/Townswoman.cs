using Hemline.GameServer;
using Hemline.Tests;

namespace Hemline.Bench;

/// Somebody who plays without a window until her time is up. She wishes for one suit at a time, and spends on it what she has.
sealed class Townswoman(string name, int minutes, bool hasCard = false, bool isOld = false) : Visitor(name)
{
    const int Odette = 1, BrassTicket = 160001, TrunkTicket = 160002, Counter = 2001, Snack = 301, Soup = 303, LongEvening = 30, Remembered = 7;
    const double MostOfIt = 0.7;

    /// What an outing until tomorrow takes.
    const int Soups = 4;

    /// Outfit knows topics by their numbers, and the shop has those from -1 down.
    const int FirstOuting = -1000;

    /// With more brass than this she treats herself to something else.
    const int Savings = 6_000, Spare = 300;

    /// How many seconds it takes to look through the gifts, to dress and compete, to do that once more, to do it without a contest, to draw, to buy, to pass a door, to serve a customer, to dress somebody for an outing, to admire a room, to vote, and to dance.
    const int Arriving = 45, Competing = 240, CompetingAgain = 75, Repeating = 10, Drawing = 15, Buying = 20, Climbing = 150, Serving = 60, SeeingOff = 45, Admiring = 12, Voting = 6, Dancing = 150;

    readonly Random taste = new(minutes + (hasCard ? 1 : 0));
    HashSet<int> owned = [];
    SuitData? wish;
    int day, seconds, idle, competed, clothes, lastNew, lastBought, drawn, bought, sewn, acquired, piecesToday, wishes, errandsToday, errands;

    readonly Dictionary<int, (int Day, EquipItemTemplateData[] Outfit)> served = [];
    Purses purses = new();

    /// For how many days nothing new has come into her wardrobe, at most.
    public int LongestPause { get; private set; }

    /// For how many days she has neither bought, drawn nor sewn anything, at most.
    public int LongestThrift { get; private set; }

    /// How many days' income may lie in a purse. With ten minutes a day one saves for longer.
    public int Saving => minutes >= LongEvening ? 10 : 30;
    public int LeastBrass { get; private set; } = int.MaxValue;
    public Purses Purses => purses;
    public bool HasEverything => Lacking == 0;

    /// On the last evening on which she had one.
    public int LastWish { get; private set; }
    public int LastContest { get; private set; }

    /// Without months behind her.
    public bool IsNew => !isOld;

    /// For how many minutes of each day she had nothing to do, and how much there was to compete in that she hadn't done as well before.
    public List<int> Idle { get; } = [];
    public List<int> Rivals { get; } = [];

    static EquipItemTemplateData[] Wardrobe => [.. EquipItemTemplate.All.Where(piece => !piece.IsDefaultEquip && piece.RoleSpecific is 0 or Odette)];
    int Lacking => Wardrobe.Count(piece => !owned.Contains(piece.TemplateID));
    IEnumerable<SuitData> Unfinished => SuitTemplate.All.Where(suit => suit.EquipCount > 0 && Missing(suit).Length > 0);
    int[] Missing(SuitData? suit) => [.. (suit?.EquipTemplateIDs ?? []).Where(piece => !owned.Contains(piece))];

    public string Evening =>
        $"{errandsToday}/8 {Count(ItemID.Gold),5} {Count(ItemID.Ruby),5} {Wardrobe.Length - Lacking,7} {drawn,5} {bought,6}  {wish?.ID} {wish?.EquipCount - Missing(wish).Length}/{wish?.EquipCount}{(piecesToday > 0 ? $" +{piecesToday}" : ""),-4}";

    public string Summary =>
        $"{Name}: {Wardrobe.Length - Lacking} of {Wardrobe.Length} clothes, {SuitTemplate.All.Count() - Unfinished.Count()} of {SuitTemplate.All.Count()} suits; {drawn} drawn, {bought} bought, {sewn} sewn, {wishes} wishes; {(double)errands / day:F1} errands a day; "
        + $"{Lacking} pieces still to come, {Unfinished.Count(suit => !IsToBeHad(suit))} suits out of reach today; nothing new for {LongestPause} days at most, the last wish on day {LastWish}, the last contest without an SS on day {LastContest}, least brass of an evening {LeastBrass}";

    /// What each call has brought and taken, a day.
    public string Purse(int money)
    {
        var changes = server.For(Account, (player, world) => world.Rows<MoneyChange>().Where($"Player = {player.Id} AND Item = {money}")).Result;
        return string.Join(", ", changes.GroupBy(change => (change.Call, change.Num > 0), change => change.Num)
            .Select(same => (same.Key.Call, Sum: same.Sum() / day)).Where(same => same.Sum != 0).OrderByDescending(same => same.Sum).Select(same => $"{same.Call} {same.Sum}"));
    }

    public void Play(int today, bool isEvening)
    {
        if (today != day) (day, piecesToday, idle, competed) = (today, 0, 0, 0);
        // Ten minutes are for the evening, an hour is morning and evening.
        seconds = minutes >= LongEvening || isEvening ? Math.Min(minutes, LongEvening) * 60 : 0;
        if (seconds > 0)
        {
            SignIn();
            Collect();
            Spend();
            Serve(share: 3);
            Travel();
            SendDoll();
            SeekLights();
            Compete();
            GoDancing();
            Spend();
            RunErrands();
            Argue();
            Vote();
            Open("Arena.", "Appreciation.");
            Greet();
            Admire();
            Climb();
            Repeat();
            Serve(share: 1);
            Exchange();
            Collect();
            Spend();
        }
        idle += Math.Max(0, seconds);
        if (!isEvening) return;
        Idle.Add(idle / 60);
        Rivals.Add(competed + CountRivals());
        errands += errandsToday;
        if (drawn + bought + sewn > acquired) (acquired, lastBought) = (drawn + bought + sewn, day);
        LongestThrift = Math.Max(LongestThrift, day - lastBought);
        LongestPause = Math.Max(LongestPause, day - lastNew);
        if (Unfinished.Any(IsWished)) LastWish = day;
        if (Know(player => player.Get<Stages>()) is var stages && Campaign.Any(stage => stages.Grades.GetValueOrDefault(stage.StageID) < (int)StagePingjia.SS)) LastContest = day;
        LeastBrass = Math.Min(LeastBrass, Count(ItemID.Gold));
        purses.EndDay(day);
    }

    /// Some of those who wait in her shop. The window minds it until she is back.
    void Serve(int share)
    {
        if (!Know(player => Systems.IsOpen(player, SystemID.MyShop))) return;
        May(() => MyShop.offline_get_reward());
        EquipItemTemplateData[] clothes = [.. owned.Select(EquipItemTemplate.GetData).OfType<EquipItemTemplateData>()];
        var shop = MyShop.getshopinfo();
        var level = MyShopLevelTemplate.Of(shop.shop_exp);
        // She has other things to do, too, and comes back when they are done.
        var most = Math.Min(shop.waiting_customer_count, seconds / share / Serving);
        for (var left = Math.Min(most, level.MaxService - shop.serve_count); left > 0; left--)
        {
            seconds -= Serving;
            var customer = MyShopCustomerTemplate.Row(MyShop.getcustomer(0).id);
            // Whoever comes again soon wants what suited her.
            if (!served.TryGetValue(customer.ID, out var before) || day - before.Day > Remembered) served[customer.ID] = before = (day, Tailor.Dress(customer, level.Level, clothes));
            var outfit = before.Outfit;
            if (!May(() => MyShop.serve(0, Guids(outfit)))) MyShop.goaway(0);
        }
        May(() => MyShop.offline_start(Guids(Outfit.Dress(Outfit.BestFor(MyShopTopicTemplate.Row(shop.topicid), -shop.topicid).Where(piece => owned.Contains(piece.TemplateID))))));
    }

    /// Whoever doesn't live at home is met and sent out again, if there is enough brass for soup.
    void Travel()
    {
        if (!Know(player => Systems.IsOpen(player, SystemID.Outings))) return;
        var away = Explore.getexplore();
        foreach (var outing in away.Where(outing => outing.status == GetExploreData.IsBack)) May(() => Explore.completeexplore(outing.id));
        int[] free = Know(player => player.Get<Heroines>().All.Keys.Except(away.Where(outing => outing.status != GetExploreData.IsBack).Select(outing => outing.id)).ToArray());
        foreach (var heroine in free.Where(heroine => heroine != Odette))
        {
            if (seconds < SeeingOff || Count(ItemID.Gold) < Savings / 2 || !May(() => Salon.buyfood(Soup, Soups))) return;
            var topic = Explore.getexploretopic().id;
            var outfit = Outfit.Dress(Outfit.BestFor(ExploreTopicTemplate.Row(topic), FirstOuting - topic).Where(piece => owned.Contains(piece.TemplateID)));
            if (May(() => Explore.startexplore(topic, [$"{Soup},{Soups}"], Guids(outfit), heroine))) seconds -= SeeingOff;
        }
    }

    /// She sews one as soon as she can. Whoever is home again is unpacked, the next one leaves, and their sand buys what it can.
    void SendDoll()
    {
        if (ActivityMainTemplate.GetInShopTimeData(ActivityType.ActivityExplore, Now) is not { } coast) return;
        May(() => DollExplore.completeexplore());
        foreach (var doll in ExploreDollAttributeTemplate.All)
        {
            if (Count(doll.ID) == 0 && BlueprintTemplate.GetDataByEquipID(doll.ID) is { } pattern) May(() => Work.combo_wawa(pattern.BlueprintTemplateID, num: 1));
            if (!May(() => DollExplore.startexplore(EquipItemTemplate.Row(doll.ID).RoleSpecific, doll.ID, int.Parse(coast.BackgroundImage)))) continue;
            seconds -= SeeingOff;
            break;
        }
        foreach (var ware in ActivityShopTemplate.GetAllDatasInTime(int.Parse(coast.Param1), Now)) May(() => Shop.activityexchange(coast.ID, seasonid: null, ware.ID, num: 1));
        Look();
    }

    /// On Lantern Night she takes what stands along the road, and buys what she can for the matches.
    void SeekLights()
    {
        if (ActivityMainTemplate.GetInShopTimeData(ActivityType.Halloween, Now) is not { } feast) return;
        foreach (var light in HalloweenstageTemplate.All.Where(light => light.ActivityID == feast.ID)) May(() => Activity.receive_halloween(feast.ID, light.ID));
        foreach (var ware in ActivityShopTemplate.GetAllDatasInTime(HalloweenTemplate.Row(feast.ID).ShopID, Now)) May(() => Shop.activityexchange(feast.ID, seasonid: null, ware.ID, num: 1));
        Look();
    }

    static long[] Guids(EquipItemTemplateData[] pieces) => [.. pieces.Select(piece => (long)piece.TemplateID)];

    void SignIn()
    {
        if (Arrive().isnew == 0) return;
        User.init_role(Odette);
        Sns.newplayeritem();
        if (isOld) Settle();
        Look();
    }

    /// Every month anew.
    void BuyCard()
    {
        if (User.getvipcard().vipcard.Values.Any(card => Now < card.endtime)) return;
        var paid = TestStore.pay("vipcard_month");
        Payment.validate("vipcard_month", paid.transactionid, paid.receipt, "Unknown");
    }

    /// Her first months are behind her: the road is won, most clothes are hers, and what that has brought is spent.
    void Settle()
    {
        Know(player =>
        {
            foreach (var stage in Campaign) player.Get<Stages>().Grades[stage.StageID] = (int)StagePingjia.SS;
            player.Get<Stages>().Chapters.AddRange(ChapterTemplate.All.Select(chapter => chapter.ID));
            foreach (var piece in Wardrobe.Where(_ => taste.NextDouble() < MostOfIt)) player.Grant(piece.TemplateID);
            return true;
        });
        Look();
        Collect();
        Know(player =>
        {
            foreach (var currency in Purses.Currencies) player.Pay(currency, player.Count(currency));
            return true;
        });
        purses = new();
    }

    /// All that waits for her without being asked for.
    void Collect()
    {
        seconds -= Arriving;
        May(() => User.dailycheckin(useruby: null));
        foreach (var activity in ActivitySignInTemplete.All) May(() => User.activitycheckin(activity.ID));
        if (hasCard)
        {
            BuyCard();
            May(() => User.getvipreward(ItemID.MonthlyCard));
        }
        foreach (var pack in GiftShopTemplate.All.Where(pack => pack.PriceNow == 0)) May(() => Shop.purchase(pack.ID, pack.ShopID, num: 1, discountprice: 0));
        foreach (var opening in GachaActivityTemplate.All.Where(opening => opening.BoxGachaSignInReward is { Length: > 0 })) May(() => Gacha.getboxtick(opening.ActivityID));
        May(() => Mission.get_dailymission_award([.. DailyMissionTemplate.All.Select(mission => mission.ID)]));
        May(() => Mission.get_achievement_award([.. AchievementTemplate.All.Select(step => step.ID)]));
        May(() => Stage.getstage_firstreward([.. StageFirstRewardTemplate.All.Select(reward => reward.StageId)]));
        foreach (var reward in SSRewardTemplate.All) May(() => Stage.ssreward_complete(reward.ID));
        foreach (var season in ActivityMainTemplate.All.Where(activity => activity.Type == ActivityType.BattlePass && activity.IsOpenAt(Now)))
        {
            May(() => Mission.get_battlepassmission_reward(season.ID, [.. BattlePassMissionTemplate.All.Select(mission => mission.ID).Distinct()]));
            May(() => Activity.get_battlepass_reward(season.ID, level: 0, BattlePassRewardType.Free));
        }
        foreach (var suit in SuitTemplate.All.Except(Unfinished)) May(() => Mission.get_collection_award(suit.ID));
        May(() => TrainingHouse.get_levelreward());
        Look();
    }

    // What she spends

    /// A wish lasts until the suit is whole, or until nothing of it is to be had any more.
    void Spend()
    {
        if (wish == null || !IsOnOffer(wish)) WishAnew();
        foreach (var pool in GachaBaseTemplate.All.Where(pool => pool.IsFree)) DrawFrom(pool, isFree: true);
        foreach (var shop in ExChangeBaseTemplate.All.Where(shop => shop.CostID is not (ItemID.Gold or ItemID.Ruby)))
            while (seconds > 0 && (BuyFor(SomethingElseAt(shop.ShopID)) || BuyTicketAt(shop.ShopID))) { }
        while (seconds > 0 && (BuyFor(NextContest) || BuyFor(Missing(wish)) || SewFor(Missing(wish)) || DrawFor(Missing(wish))))
            if (!IsOnOffer(wish!)) WishAnew();
        while (seconds > 0 && (DrawForSomethingElse() || BuyPack())) { }
        while (seconds > 0 && Count(ItemID.Gold) > Savings && (BuyFor(SomethingElseAt(ExChangeShopInfo.Draper)) || DrawForSeals())) { }
    }

    /// With diamonds to spare she draws for whatever hangs at the Trunk and not in her wardrobe.
    bool DrawForSomethingElse() => Count(ItemID.Ruby) > Spare
        && GachaBaseTemplate.All.Where(pool => pool.CostInfo!.TemplateID == ItemID.Ruby && PoolsWith([.. AboutOf(pool).Where(item => !owned.Contains(item))]).Contains(pool)).Any(pool => DrawFrom(pool, isFree: false));

    int[] AboutOf(GachaBaseTemplateData pool) =>
        GachaActivityTemplate.GetActivityGachaData(pool.GachaID, Now) is { } opening ? [.. GachaPoolTemplate.Row(opening.GachaConfig).AwardInfo.Select(item => item.TemplateID)] : [];

    /// What Holt's sells by the piece today: faces, patterns, things for a room.
    bool BuyPack()
    {
        var pack = GiftShopTemplate.All.Where(pack => pack.CostItemID == ItemID.Ruby && pack.HasDay(Now) && pack.FixedAward is [var thing] && IsForHer(thing.TemplateID)).MinBy(pack => pack.PriceNow);
        if (pack == null || Count(ItemID.Ruby) - pack.PriceNow < Spare || !May(() => Shop.purchase(pack.ID, pack.ShopID, num: 1, pack.PriceNow))) return false;
        Look();
        return true;
    }

    /// Whoever has more brass than wishes draws for it, since each draw brings a seal.
    bool DrawForSeals() => GachaBaseTemplate.All.Where(pool => pool is { CostInfo.TemplateID: ItemID.Gold, PTTemplateInfo: not null }).Any(pool => DrawFrom(pool, isFree: false));

    /// Where she has everything, she takes what she can use elsewhere.
    bool BuyTicketAt(int shop) =>
        !Offers.Any(ware => ware.ShopID == shop && IsForHer(ware.TemplateID)) && Offers.FirstOrDefault(ware => ware.ShopID == shop && ware.TemplateID == BrassTicket) is { } ticket
        && CanPay(ticket) && May(() => Shop.exchange(shop, ticket.ID, num: 1));

    void WishAnew()
    {
        SuitData[] seen = [.. Unfinished.Where(IsOnOffer)];
        if (seen.Length == 0) return;
        wish = seen[taste.Next(seen.Length)];
        wishes++;
    }

    /// Clothes, and whatever else nobody needs twice.
    bool IsForHer(int item) => !owned.Contains(item) && (EquipItemTemplate.GetData(item) is { } piece ? piece.RoleSpecific is 0 or Odette : ItemTemplate.IsOneOfAKind(item));

    int[] SomethingElseAt(int shop)
    {
        int[] seen = [.. Offers.Where(ware => ware.ShopID == shop && IsForHer(ware.TemplateID)).Select(ware => ware.TemplateID)];
        return seen.Length == 0 ? [] : [seen[taste.Next(seen.Length)]];
    }

    /// What the first answer to her next contest still needs.
    int[] NextContest => Next is { } stage && !Outfit.For(stage, owned).Contest.IsWon ? [.. stage.A_RecommendEquips.Where(piece => !owned.Contains(piece))] : [];

    IEnumerable<ExChangeItemTemplateInfo> Offers => ExChangeBaseTemplate.All.SelectMany(shop => ExChangeItemsTemplate.GetAllDatasInTime(shop.ShopID, Now));
    IEnumerable<GachaBaseTemplateData> PoolsWith(int[] pieces) => GachaBaseTemplate.All.Where(pool =>
        GachaActivityTemplate.GetActivityGachaData(pool.GachaID, Now) is { } opening && GachaPoolTemplate.Row(opening.GachaConfig).AwardInfo.Any(item => pieces.Contains(item.TemplateID)));

    bool IsOnOffer(SuitData suit) => Missing(suit) is { Length: > 0 } missing && (Offers.Any(ware => missing.Contains(ware.TemplateID) && ware.ShopID == ExChangeShopInfo.Draper) || PoolsWith(missing).Any());

    /// What the counters of events have for her; contests bring their money.
    IEnumerable<ActivityRewardData> EventWares => ActivityMainTemplate.OpenAt(Now).Where(activity => activity.Type is ActivityType.StageExchange or ActivityType.Stage)
        .SelectMany(ActivityRewardTemplate.Of).Where(ware => IsForHer(ware.Reward.TemplateID));

    void Exchange()
    {
        foreach (var ware in EventWares.ToArray())
            if (ActivityMainTemplate.Row(ware.ActivityID).Type == ActivityType.Stage) May(() => Stage.activity_reward(ware.ActivityID, num: 1, ware.ItemID));
            else May(() => Stage.activity_exchange(ware.ActivityID, ware.ItemID, num: 1));
        Look();
    }

    bool IsWished(SuitData suit) => IsOnOffer(suit) || Missing(suit) is var missing
        && (Offers.Any(ware => missing.Contains(ware.TemplateID)) || EventWares.Any(ware => missing.Contains(ware.Reward.TemplateID)));

    /// With what is in her purse.
    bool IsToBeHad(SuitData suit) => Missing(suit) is var missing
        && (Offers.Any(ware => missing.Contains(ware.TemplateID) && CanPay(ware)) || PoolsWith(missing).Any(pool => Count(pool.CostInfo!.TemplateID) >= pool.CostInfo.Count));

    /// If she has the pattern and all that it takes.
    bool SewFor(int[] pieces)
    {
        BlueprintData[] patterns = Know(player => pieces.Select(BlueprintTemplate.GetDataByEquipID).OfType<BlueprintData>().Where(pattern => player.Count(pattern.BlueprintTemplateID) > 0).ToArray());
        if (!patterns.Any(pattern => May(() => Work.combo(pattern.BlueprintTemplateID, num: 1, discount: 0)))) return false;
        seconds -= Buying;
        sewn++;
        Look();
        return true;
    }

    bool CanPay(ExChangeItemTemplateInfo ware) => Count(ExChangeBaseTemplate.Row(ware.ShopID).CostID) >= ware.Total(1, Discount(ware));
    int Discount(ExChangeItemTemplateInfo ware) => ware.ShopID == ExChangeShopInfo.Draper ? Know(player => player.ShopDiscount) : StoreVIPCardTemplate.FullPrice;

    bool BuyFor(int[] pieces)
    {
        if (Offers.Where(ware => pieces.Contains(ware.TemplateID)).OrderBy(ware => ware.Total(1)).FirstOrDefault(CanPay) is not { } ware) return false;
        if (!May(() => Shop.exchange(ware.ShopID, ware.ID, num: 1))) return false;
        seconds -= Buying;
        bought++;
        Look();
        return true;
    }

    /// From the pool that is likeliest to bring one, with a ticket if Holt's has one for brass. Where the counter has it, a ticket is worth its seal in any pool.
    bool DrawFor(int[] pieces)
    {
        GachaBaseTemplateData[] pools = [.. PoolsWith(pieces).OrderByDescending(pool => ChanceOf(pool, pieces) / pool.CostInfo!.Count)];
        var isForSeals = Offers.Any(ware => ware.ShopID == Counter && pieces.Contains(ware.TemplateID));
        if (isForSeals || pools is [{ CostInfo.TemplateID: ItemID.Ruby }, ..])
            foreach (var ticket in GiftShopTemplate.All.Where(pack => pack is { CostItemID: ItemID.Gold, TemplateID: TrunkTicket }))
                May(() => Shop.purchase(ticket.ID, ticket.ShopID, num: 1, ticket.PriceNow));
        return Array.Exists(pools, pool => DrawFrom(pool, isFree: false))
            || (isForSeals && Count(TrunkTicket) > 0 && DrawFrom(GachaBaseTemplate.All.First(pool => pool.IsFree), isFree: false));
    }

    float ChanceOf(GachaBaseTemplateData pool, int[] pieces)
    {
        var chance = Gacha.getodds(pool.GachaID).odds.Where(item => pieces.Contains(item.Key)).Sum(item => item.Value) / 100;
        return pool.GachaType == GachaType.OptionalGacha ? 1 - MathF.Pow(1 - chance, 3) : chance;
    }

    bool DrawFrom(GachaBaseTemplateData pool, bool isFree)
    {
        if (!May(() => Draw(pool, isFree))) return false;
        seconds -= Drawing;
        drawn++;
        Look();
        return true;
    }

    void Draw(GachaBaseTemplateData pool, bool isFree)
    {
        if (pool.GachaType != GachaType.OptionalGacha)
        {
            Gacha.action(pool.GachaID, type: 1, tenfree: isFree ? 1 : 0);
            return;
        }
        var offered = Gacha.startselect(pool.GachaID, num: 1).select;
        Gacha.finishselect([offered.OrderByDescending(Missing(wish).Contains).First()]);
    }

    // What she does

    /// Without those of events, which come and go.
    static IEnumerable<StageData> Campaign => StageTemplate.All.Where(stage => stage.StageType != StageType.Activity);

    IEnumerable<StageData> Contests => ActivityMainTemplate.GetInActivityEndTimeData(ActivityType.Stage, Now) is { } season
        ? StageTemplate.GetChapterStages(season.ID, StageDifficulty.Normal).Concat(Campaign) : Campaign;

    bool IsReached(StageData stage, Stages stages) => stages.IsOpen(stage) && clothes >= ChapterTemplate.ClothesFor(stage);

    StageData? Next => Campaign.FirstOrDefault(stage => Know(player => player.Get<Stages>()) is var stages && !stages.IsCleared(stage.StageID) && IsReached(stage, stages));

    /// What is left for another day. A ball and the contests of an event have a ranking, and something for every evening; the fish hall has another topic every other day.
    int CountRivals()
    {
        var stages = Know(player => player.Get<Stages>());
        return Contests.Count(stage => IsReached(stage, stages) && stages.Grades.GetValueOrDefault(stage.StageID) < (int)StagePingjia.SS)
            + ActivityMainTemplate.OpenAt(Now).Count(activity => activity.Type is ActivityType.Stage or ActivityType.Dance && activity.HoldsAt(Now) && stages.IsCleared(activity.OpenLimit))
            + (Know(player => Systems.IsOpen(player, SystemID.Arena)) && PVPTopicTemplate.At(Now) != PVPTopicTemplate.At(Now - Calendar.DaySeconds) ? 1 : 0);
    }

    /// New contests first, then those in which she would do better now.
    void Compete()
    {
        while (seconds >= Competing)
        {
            var stages = Know(player => player.Get<Stages>());
            var stage = Contests.Where(stage => IsReached(stage, stages)).Select(stage => Outfit.For(stage, owned))
                .Where(outfit => (int)outfit.Grade > stages.Grades.GetValueOrDefault(outfit.Stage.StageID))
                .OrderBy(outfit => stages.IsCleared(outfit.Stage.StageID)).FirstOrDefault();
            if (stage == null || !May(() => Stage.finishfight(Stage.startfight(stage.Stage.StageID, Odette, stage.Guids).runcode, score: "", skill: []))) return;
            seconds -= Competing;
            competed++;
            Look();
        }
    }

    /// What the town asks of her today, if it is to be done on the way.
    void RunErrands()
    {
        var open = Mission.get_dailymission().Where(errand => errand.status == MissionStatus.InProgress).Select(errand => DailyMissionTemplate.Row(errand.id)).ToArray();
        foreach (var errand in open.OrderBy(errand => errand.Type is Goal.PassDoor))
            for (var tries = errand.Count; tries > 0 && seconds > 0 && Run(errand); tries--) { }
        Look();
        errandsToday = Mission.get_dailymission().Count(errand => errand.status != MissionStatus.InProgress);
    }

    bool Run(DailyMissionTemplateData errand) => errand.Type switch
    {
        Goal.EnterContest or Goal.WinContest or Goal.BeBest or Goal.WinWearing => CompeteAgain(errand),
        Goal.BuyClothes => BuyFor(SomethingElseAt(ExChangeShopInfo.Draper)),
        Goal.Eat => Takes(Buying, () =>
        {
            Salon.buyfood(Snack, num: 1);
            Salon.usefood(SalonTemplate.All.First(slot => slot.Serves((long)Now)).ID, Snack, num: 1);
        }),
        Goal.KeepOutfit => Takes(Buying, () => User.save_customsuit(id: 1, name: "Tuesday", Outfit.For(StageTemplate.All.First(stage => stage.IsFight), owned).Guids)),
        Goal.GiveEncore => Takes(Repeating, () => Stage.sweep(StageTemplate.All.First(stage => stage.IsFight).StageID, count: 1, itemid: null, itemnum: null)),
        Goal.PassDoor => NextDoor is { } door && Takes(Climbing, () => Pass(door, star: 2)),
        Goal.Sew => SewFor([.. BlueprintTemplate.All.OrderBy(pattern => pattern.NormalCostItems.Sum(cost => cost.Count)).Select(pattern => pattern.EquipTemplateID)]),
        Goal.Dye => Know(player => DyeingTemplate.All.Where(recipe => player.Count(recipe.SourceEquipTemplateID) > 1).ToArray()).Any(recipe => Takes(Buying, () => Work.dye(recipe.ID, num: 1))),
        Goal.Unpick => Know(player => Array.Find(player.Items, item => item.Num > 1 && EquipItemTemplate.GetData(item.TemplateID) is { CanDecompose: true })) is { } spare
            && Takes(Buying, () => Work.decompose([$"{spare.Guid},1"])),
        _ => false,
    };

    bool CompeteAgain(DailyMissionTemplateData errand)
    {
        var stages = Know(player => player.Get<Stages>());
        var outfit = StageTemplate.All.Where(stage => stage.IsFight && stages.IsCleared(stage.StageID)).Select(stage => Outfit.For(stage, owned))
            .Where(outfit => errand.Type != Goal.WinWearing || outfit.Pieces.Any(piece => Goals.Fits(errand, piece))).MaxBy(outfit => outfit.Grade);
        return outfit != null && Takes(CompetingAgain, () => Stage.finishfight(Stage.startfight(outfit.Stage.StageID, Odette, outfit.Guids).runcode, score: "", skill: []));
    }

    bool Takes(int time, Action work)
    {
        if (!May(work)) return false;
        seconds -= time;
        return true;
    }

    /// With the pep that is left, where something is to be found that she wishes for, or has not.
    void Repeat()
    {
        while (seconds >= Arriving + Drawing * 4)
        {
            var stages = Know(player => player.Get<Stages>());
            var (wished, needed) = (Missing(wish), NextContest);
            var stage = Contests.Where(stage => stages.Grades.GetValueOrDefault(stage.StageID) >= (int)StagePingjia.A)
                .OrderByDescending(stage => stage.StageType == StageType.Activity).ThenByDescending(stage => Finds(stage, wished)).ThenByDescending(stage => Finds(stage, needed)).ThenByDescending(stage => stages.Grades[stage.StageID])
                .FirstOrDefault(stage => May(() => Stage.sweep(stage.StageID, stages.Grades[stage.StageID] == (int)StagePingjia.SS ? 3 : 1, itemid: null, itemnum: null)));
            if (stage == null) return;
            seconds -= Repeating;
            Look();
        }

        static bool Finds(StageData stage, int[] pieces) => stage.SS_Reward.Any(reward => pieces.Contains(reward.TemplateID));
    }

    /// Two stars of three on a board, and at a dressing door what hangs in her wardrobe.
    void Climb()
    {
        while (seconds >= Climbing * 2 && NextDoor is { } door && May(() => Pass(door, star: 2))) seconds -= Climbing;
        // Without a key she comes back for the third medal of a board, which takes her twice as long.
        while (seconds >= Climbing * 3 && DoorWhere((door, score) => door.StageType == TrainingHouseStageType.Match && score == TrainingHouseScoreType.S) is { } door && May(() => Pass(door, star: 3)))
            seconds -= Climbing * 2;
        Look();
    }

    TrainingHouseStageTemplateData? NextDoor => DoorWhere((_, score) => score == TrainingHouseScoreType.None);

    TrainingHouseStageTemplateData? DoorWhere(Func<TrainingHouseStageTemplateData, TrainingHouseScoreType, bool> isNext)
    {
        if (!Know(player => Systems.IsOpen(player, SystemID.Training)) || TrainingHouseSeasonTemplate.GetCurrentSeason(Now) is not { } season) return null;
        var tower = Know(player => player.Get<Tower>());
        return TrainingHouseStageTemplate.FloorsOf(season.SeasonID).SelectMany(floor => floor)
            .FirstOrDefault(door => isNext(door, tower.Season == season.SeasonID ? tower.Scores.GetValueOrDefault(door.StageID) : TrainingHouseScoreType.None));
    }

    void Pass(TrainingHouseStageTemplateData door, int star)
    {
        if (door.StageType != TrainingHouseStageType.Reward) TrainingHouse.enterstage(door.StageID);
        int[] worn = door.StageType == TrainingHouseStageType.Clothes ? [.. door.StageEquipIDs.Where(owned.Contains)] : [];
        foreach (var piece in worn) TrainingHouse.wear(door.StageID, piece, openid: "");
        if (door.StageType == TrainingHouseStageType.Clothes && worn is []) worn = [TrainingHouse.useitem(door.StageID, TrainingHouseItem.WearNone).woreid];
        // The clock stands still while she plays.
        Know(player => player.Get<Tower>().Begun = 0);
        TrainingHouse.completefight(door.StageID, worn, star);
    }

    /// Pep for all whom she knows, and what they have sent her.
    void Greet()
    {
        if (Friend.get().data!.friendlist is { Length: > 0 } friends) May(() => Friend.sendpower([.. friends.Select(friend => friend.openid)]));
        if (Gift.getcount().user_count > 0) Gift.getattachment([0], GiftTypeEnum.GIFT_USER);
    }

    /// Rooms by others, as long as she has a kind word left.
    void Admire()
    {
        if (!Know(player => Systems.IsOpen(player, SystemID.Gallery))) return;
        for (var rooms = GalleryVisits.MostPraise; rooms > 0 && seconds > 4 * Admiring; rooms--)
        {
            seconds -= Admiring;
            var room = Gallery.getrecomend(clear: 0).workids[0];
            Gallery.getgalleryview(room, recommend: 1);
            May(() => Gallery.praise(room));
        }
    }

    /// While there is a ball, with those who haven't danced yet. She says what comes to her mind, and treats herself to what she lacks.
    void GoDancing()
    {
        if (ActivityMainTemplate.GetInActivityEndTimeData(ActivityType.Dance, Now) is not { } ball) return;
        foreach (var partner in DanceStageTemplate.All.Select(stage => stage.NPC_ID))
        {
            int[] evening = [];
            if (seconds < Dancing || !May(() => evening = [.. Dance.getstage(partner).events.Keys.Select(int.Parse)])) return;
            seconds -= Dancing;
            foreach (var step in evening)
                Dance.event_complete(partner, step, DanceRun.Find(step) switch
                {
                    DanceStoryModeData => "",
                    DanceChangeEquipModeData topic => string.Join(',', Guids(Outfit.Dress(Outfit.BestFor(topic, topic.ID).Where(piece => owned.Contains(piece.TemplateID))))),
                    _ => $"{taste.Next(DanceRun.Answers)}",
                });
        }
        foreach (var ware in ActivityRewardTemplate.Of(ball).Where(ware => !owned.Contains(ware.Reward.TemplateID))) May(() => Dance.dance_reward(ball.ID, ware.ItemID, num: null));
        Look();
    }

    /// In the fish hall: she dresses for the topic once, and then meets all others in the same clothes.
    void Argue()
    {
        var topic = PVPTopicTemplate.At(Now);
        long[] worn = [.. Outfit.Dress(Outfit.BestFor(topic, topic.ID).Where(piece => owned.Contains(piece.TemplateID))).Select(piece => (long)piece.TemplateID)];
        for (var time = Competing; seconds >= Competing && May(() => Pvp.match()) && May(() => Pvp.completefight(Odette, worn)); time = Drawing) seconds -= time;
    }

    /// Once a season she dresses for the wall. Then she gives stars until she has seen everybody, or has something better to do.
    void Vote()
    {
        if (!Know(player => Systems.IsOpen(player, SystemID.Appreciation)) || AppreciationSeasonTemplate.GetData(Appreciation.getinfo().seasonid) is not { } season) return;
        if (Appreciation.getinfo().roleid == 0)
        {
            int[] worn = [.. Outfit.Dress(Outfit.BestFor(PVPTopicTemplate.Row(season.Topic), season.Topic).Where(piece => owned.Contains(piece.TemplateID))).Select(piece => piece.TemplateID)];
            if (May(() => Appreciation.join(Odette, [.. worn.Select(piece => (long)piece)], worn, season: null))) seconds -= Competing;
        }
        while (seconds > 4 * Voting && May(() => Appreciation.praise(star: 3, Appreciation.viewnext().openid))) seconds -= Voting;
        foreach (var gift in AppreciationPraiseGiftTemplate.All) May(() => Appreciation.praise_reward(gift.ID));
    }

    /// What a season pays comes with the post.
    void Open(params string[] senders)
    {
        Game.tick(missed: null);
        var letters = Gift.getlist(pagesize: 50, pageindex: 1, GiftTypeEnum.GIFT_SYSTEM).data.Where(letter => Array.Exists(senders, sender => letter.title.StartsWith(sender, StringComparison.Ordinal)));
        if (letters.Select(letter => letter.id).ToArray() is { Length: > 0 } prizes) Gift.getattachment(prizes, GiftTypeEnum.GIFT_SYSTEM);
    }

    // How she asks

    void Look()
    {
        var (before, had) = (Missing(wish).Length, clothes);
        owned = Know(player => player.Items.Select(item => item.TemplateID).ToHashSet());
        clothes = Wardrobe.Length - Lacking;
        if (clothes > had) lastNew = day;
        piecesToday += before - Missing(wish).Length;
        purses.Count(Count);
    }

    int Count(int item) => Know(player => player.Count(item));

    static bool May(Action call)
    {
        try
        {
            call();
            return true;
        }
        catch (Refused)
        {
            return false;
        }
    }
}
