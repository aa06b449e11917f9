/*
 * Tries the shop's server calls as signed-in players: packs, event stalls, exchange counters, the
 * toll box and the picture shops. A test usually puts a player into the state it needs with Do,
 * moves the clock with Wait or WaitUntil, and then buys. Refusal hands back the error code of a
 * call that must fail, and purses or pages are compared before and after. The order of steps
 * matters, because limits, offers and unlocked doors depend on the clock and on what was done
 * before.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class ShopServerTests : PlayedServer
{
    /// <summary>
    /// These numbers belong to different tables: Feather, Present, ForCards, Face and Ticket are
    /// packs, BackStairsWare is a ware of the toll box, and Seventh is a contest.
    /// </summary>
    const int Feather = 2, Present = 101, ForCards = 201, Face = 302, BackStairsWare = 11, Ticket = 2201, Seventh = 1010107;

    [Fact]
    public void A_pack_is_sold_three_times_a_day()
    {
        var mabel = SignIn("mabel");
        var before = mabel.Count(6);
        mabel.Buy(2, num: 3);
        Assert.Equal(before + 3, mabel.Count(6));
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => mabel.Buy(2, num: 1)));

        // Of others there is one a week. It is Friday.
        const int Weekly = 110;
        // Paid for in advance, so that the refusals below come from the limit and not from an
        // empty purse.
        mabel.Do(player => player.Grant(ItemID.BoughtRuby, 1_000));
        mabel.Buy(Weekly, num: 1);
        Wait(86_400);
        // One day later the daily pack is for sale again while the weekly one is still refused, so
        // the two limits are counted apart.
        mabel.Buy(2, num: 1);
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => mabel.Buy(Weekly, num: 1)));
        // Only three days have passed since the first weekly pack, and it is Monday: the limit
        // goes by the calendar week, not by seven days from the purchase.
        Wait(2 * 86_400);
        mabel.Buy(Weekly, num: 1);
    }

    /// Price, shop, count and number of the pack come from outside.
    [Theory]
    [InlineData(Feather, ShopType.Hot, 1, 29, ErrorCode.OfferHasChanged)]
    [InlineData(Feather, ShopType.Recommend, 1, 30, ErrorCode.OfferHasChanged)]
    [InlineData(Feather, ShopType.Hot, 0, 30, ErrorCode.Fault)]
    [InlineData(Feather, ShopType.Hot, -3, 30, ErrorCode.Fault)]
    [InlineData(11, ShopType.Hot, -1, 30, ErrorCode.Fault)]
    [InlineData(11, ShopType.Hot, 1_000, 30, ErrorCode.LimitReached)]
    [InlineData(9_999, ShopType.Hot, 1, 30, ErrorCode.OfferHasChanged)]
    [InlineData(ForCards, ShopType.Month, 1, 100, ErrorCode.ForCardHolders)]
    [InlineData(Face, ShopType.Face, 2, 120, ErrorCode.LimitReached)]
    public void A_changed_request_buys_nothing(int pack, ShopType shop, int num, int price, int refusal)
    {
        // Each case spoils one part of a request, such as 29 for a price of 30. A count below 1 is
        // a Fault before any sum is done: -3 at 30 would come to -90. Both purses are compared,
        // since a refusal must neither take nor give.
        var mabel = SignIn("mabel");
        var before = (mabel.Count(ItemID.Ruby), mabel.Count(ItemID.Gold));
        Assert.Equal(refusal, Refusal(() => mabel.Shop.purchase(pack, shop, num, price)));
        Assert.Equal(before, (mabel.Count(ItemID.Ruby), mabel.Count(ItemID.Gold)));
    }

    [Fact]
    public void A_face_is_sold_once_and_a_present_every_day()
    {
        var mabel = SignIn("mabel");
        mabel.Buy(Face, num: 1);
        // The second try is refused because she owns the face, whereas two in one request, in the
        // test above, break the limit.
        Assert.Equal(ErrorCode.OwnedAlready, Refusal(() => mabel.Buy(Face, num: 1)));

        // The dot is 1 while the present waits and 0 once it is taken. A day later the game must
        // be told without asking for the shop page.
        Assert.Equal(1, mabel.Shop.get(ShopType.Recommend).shoppoint["1"]);
        mabel.Buy(Present, num: 1);
        Assert.Equal(0, mabel.Shop.get(ShopType.Recommend).shoppoint["1"]);
        Wait(86_400);
        Assert.True(mabel.Hears(SyncFlag.GiftShop));
        mabel.Buy(Present, num: 1);
    }

    [Fact]
    public void What_is_there_for_a_day_goes_at_midnight_and_comes_back_after_a_week()
    {
        var mabel = SignIn("mabel");
        var today = OfToday();
        // The offer ends at the next midnight, so at least one second and at most a day is left.
        Assert.InRange(today.endtime, Now + 1, Now + 86_400);
        Assert.Equal(1, today.isnew);

        // At the very second of endtime the offer is already gone, even for a request that repeats
        // its number, shop and price correctly.
        WaitUntil(today.endtime);
        Assert.Equal(ErrorCode.OfferHasChanged, Refusal(() => mabel.Shop.purchase(today.giftid, today.shopid, num: 1, today.discountprice)));
        Assert.NotEqual(today.giftid, OfToday().giftid);
        // Midnight and six more days make a full week since that offer began, so the same one of
        // the seven is back.
        Wait(6 * 86_400);
        Assert.Equal(today.giftid, OfToday().giftid);

        // Single also checks that exactly one of the seven packs from 102 to 108 is on the page.
        Shop_GiftInfo OfToday() => mabel.Shop.get(ShopType.Recommend).shopgiftinfo.Single(pack => pack.giftid is >= 102 and <= 108);
    }

    /// A raffle ticket, dye, a ticket for the Trunk, a light for a furnished room, and what helps in the clock tower.
    [Theory]
    [InlineData(Ticket, Seventh)]
    [InlineData(1, 1010104)]
    [InlineData(3, 1010103)]
    [InlineData(449, 1010206)]
    [InlineData(11, 1010206)]
    [InlineData(20, 1010206)]
    public void What_one_door_takes_is_sold_once_she_has_found_it(int pack, int contest)
    {
        var row = GiftShopTemplate.Row(pack);
        // Some packs begin later than the test's clock. Max keeps the clock from being turned back
        // for those that have begun already.
        WaitUntil(Math.Max(Now, row.StartTime));
        var mabel = SignIn("mabel");
        // Forgets the doors that are open to her, so that only the grade set below can bring the
        // pack.
        mabel.Do(player => player.Get<Systems>().All.Clear());
        Assert.DoesNotContain(mabel.Shop.get(row.ShopID).shopgiftinfo, sold => sold.giftid == pack);
        // The pack must be missing from the page and also be refused to whoever asks for it by
        // number with the right price.
        Assert.Equal(ErrorCode.OfferHasChanged, Refusal(() => mabel.Shop.purchase(pack, row.ShopID, num: 1, row.PriceNow)));

        mabel.Do(player => player.Get<Stages>().Grades[contest] = 3);
        mabel.Buy(pack, num: 1);
    }

    /// Thimbles for the clock tower lie there for everybody, the pattern at Linnea’s counter costs four seals, and the winter market has tickets for the Trunk.
    [Fact]
    public void Other_counters_keep_it_for_later_as_well()
    {
        const int Thimbles = 12, Seal = 162001, Market = 966003, TrunkTicket = 3, Third = 1010103;
        // Mabel keeps her open doors and serves as the comparison; Odile loses hers and wins them
        // back one contest at a time.
        var (mabel, odile) = (SignIn("mabel"), SignIn("odile"));
        odile.Do(player => player.Get<Systems>().All.Clear());
        Assert.Equal(ErrorCode.NotOpen, Refusal(() => odile.Shop.activityexchange(Market, null, TrunkTicket, 1)));
        odile.Do(player => player.Get<Stages>().Grades[Third] = 3);
        odile.Shop.activityexchange(Market, null, TrunkTicket, 1);

        // The wares change from day to day, so the loop goes on until the thimbles turn up for
        // Mabel. Only then does their absence from Odile's page show a closed door and not a day
        // without them.
        var shop = RandomShopBaseTemplate.GetEnableShopData(RandomShopBaseTemplate.TollBox, Now)!.ID;
        while (!mabel.Shop.getsaleinfo(shop, ShopStatus.GiftStatus).ContainsKey(Thimbles)) Wait(86_400);
        Assert.DoesNotContain(Thimbles, odile.Shop.getsaleinfo(shop, ShopStatus.GiftStatus).Keys);
        Assert.Equal(ErrorCode.OfferHasChanged, Refusal(() => odile.Shop.buyrandom(shop, Thimbles, ShopStatus.GiftStatus)));

        var pattern = ExChangeItemsTemplate.GetAllDatasInTime(ExChangeShopInfo.Trunk, Now).First(ware => ware.ExChangeItemType == ExChangeItemType.Blueprints);
        // With the seals in hand, a refusal can only be about the door.
        odile.Do(player => player.Grant(Seal, 10));
        Assert.Equal(ErrorCode.NotOpen, Refusal(() => odile.Shop.exchange(pattern.ShopID, pattern.ID, 1)));
        odile.Do(player => player.Get<Stages>().Grades[Seventh] = 3);
        odile.Shop.exchange(pattern.ShopID, pattern.ID, 1);
    }

    /// Whoever can’t sew yet needs none of its patterns.
    [Fact]
    public void No_event_sells_for_money_what_its_guests_cannot_use() =>
        Assert.All(ActivityMainTemplate.All.Where(activity => activity.Type == ActivityType.ActivityLottery), raffle =>
            Assert.All(ActivityShopTemplate.All.Where(ware => $"{ware.ShopID}" == raffle.Param2), ware =>
                Assert.True(SystemTemplate.IsOfUse(ware.GoodsID, door => SystemTemplate.Row(door).UnlockStageID <= raffle.OpenLimit))));

    /// She has looked at everything before it was there: the ticket comes with the contest that tells her of the raffle, or when that begins, at nine in the morning here.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_shops_dot_lights_with_the_ticket(bool isWon)
    {
        const int Odette = 1;
        DateByGreenwich(9);
        var begins = GiftShopTemplate.Row(Ticket).StartTime;
        // Two things bring the ticket, the contest and the date, and each case leaves just one of
        // them open: a minute after the beginning with the contest still to win, or a minute
        // before it with the contest won.
        WaitUntil(isWon ? begins + 60 : begins - 60);
        var mabel = SignIn("mabel");
        mabel.Do(player =>
        {
            player.Get<Systems>().All.Clear();
            // Counts down from 1010106 or 1010107 to 1010101, so she has won six contests or all
            // seven.
            for (var contest = Seventh - (isWon ? 1 : 0); contest > 1010100; contest--) player.Get<Stages>().Grades[contest] = 3;
        });
        // Taking the present puts the dot out; otherwise it would be lit already and the ticket
        // could not be seen to light it.
        mabel.Buy(Present, num: 1);
        Assert.Equal(0, mabel.Shop.get(ShopType.Recommend).shoppoint["1"]);
        mabel.Tick();
        if (isWon)
        {
            var fight = mabel.Stage.startfight(Seventh, Odette, mabel.Own(StageTemplate.Row(Seventh).A_RecommendEquips));
            // The news must come with the answer to the contest itself, without another call.
            Assert.Equal(1, mabel.Stage.finishfight(fight.runcode, "", [0, 0, 0, 0, 0]).sync_data!.shoppoint!["1"]);
        }
        else
        {
            // Sixty seconds lead exactly to StartTime, which already counts as open.
            Wait(60);
            Assert.True(mabel.Hears(SyncFlag.GiftShop));
        }
        Assert.Equal(1, mabel.SignIn().shoppoint["1"]);
    }

    /// What lies in the toll box once is there once for the whole town.
    [Fact]
    public void The_last_one_is_sold_to_one_player()
    {
        var (mabel, odile) = (SignIn("mabel"), SignIn("odile"));
        var shop = RandomShopBaseTemplate.GetEnableShopData(RandomShopBaseTemplate.TollBox, Now)!.ID;
        while (!mabel.Shop.getsaleinfo(shop, ShopStatus.GiftStatus).ContainsKey(BackStairsWare)) Wait(86_400);

        // Mabel's purchase empties the stock, which her new page shows as a StoreLimit of 0. Odile
        // has bought none and is refused all the same.
        var page = mabel.Shop.buyrandom(shop, BackStairsWare, ShopStatus.GiftStatus).saleinfo!;
        Assert.Equal(0, RandomItemTemplateInfo.Read(BackStairsWare, page[BackStairsWare])!.StoreLimit);
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => odile.Shop.buyrandom(shop, BackStairsWare, ShopStatus.GiftStatus)));
        // The ware exists, but not on the page for faces, so the status sent along must fit the
        // ware.
        Assert.Equal(ErrorCode.OfferHasChanged, Refusal(() => odile.Shop.buyrandom(shop, BackStairsWare, ShopStatus.FaceStatus)));

        // Of what there is enough of, each may have so many a day.
        const int Other = BackStairsWare + 1;
        // Odile uses up her own limit for the day. Mabel can still buy afterwards, so this count
        // is kept for each player and the stock is not exhausted.
        for (var more = TollBoxWareTemplate.Row(Other).Limit; more > 0; more--) odile.Shop.buyrandom(shop, Other, ShopStatus.GiftStatus);
        Assert.Equal(ErrorCode.LimitReached, Refusal(() => odile.Shop.buyrandom(shop, Other, ShopStatus.GiftStatus)));
        mabel.Shop.buyrandom(shop, Other, ShopStatus.GiftStatus);
    }

    [Fact]
    public void The_toll_box_sells_nobody_a_face_that_she_has()
    {
        var mabel = SignIn("mabel");
        var shop = RandomShopBaseTemplate.GetEnableShopData(RandomShopBaseTemplate.TollBox, Now)!.ID;
        var (ware, sale) = mabel.Shop.getsaleinfo(shop, ShopStatus.FaceStatus).Last();
        var face = RandomItemTemplateInfo.Read(ware, sale)!;
        mabel.Do(player => player.Grant(face.TemplateID));
        // She is given the price as well, so that the refusal is about the face and not about
        // money. The purse is counted after this grant.
        mabel.Do(player => player.Grant(face.CostID, face.Price));
        var before = mabel.Count(face.CostID);

        Assert.Equal(ErrorCode.OwnedAlready, Refusal(() => mabel.Shop.buyrandom(shop, ware, ShopStatus.FaceStatus)));
        Assert.Equal(before, mabel.Count(face.CostID));

        Wait(86_400);
        Assert.DoesNotContain(ware, mabel.Shop.getsaleinfo(shop, ShopStatus.FaceStatus).Keys);
    }

    [Fact]
    public void Nothing_in_the_toll_box_is_cheaper_at_the_draper()
    {
        // A lookup gives an empty sequence for a piece that the draper doesn't have, so such wares
        // pass. Equal prices pass too.
        var draper = ExChangeItemsTemplate.All.Where(ware => ware.ShopID == ExChangeShopInfo.Draper).ToLookup(ware => ware.TemplateID, ware => ware.Price);
        Assert.DoesNotContain(TollBoxWareTemplate.All, ware => ware.CostID == ItemID.Gold && draper[ware.TemplateID].Any(price => price < ware.Price));
    }

    /// Pictures to stand before, and frames for her portrait.
    [Theory]
    [InlineData(RandomShopBaseTemplate.Backgrounds, 202102, 80)]
    [InlineData(RandomShopBaseTemplate.HeadFrames, 202202, 120)]
    public void A_picture_is_sold_once(int shop, int picture, int price)
    {
        var mabel = SignIn("mabel");
        // Takes the picture away if she has it already, or the first purchase would be refused.
        mabel.Do(player => { if (player.Count(picture) > 0) player.Pay(picture, 1); });
        var (open, before) = (RandomShopBaseTemplate.GetEnableShopData(shop, Now)!.ID, mabel.Count(ItemID.Ruby));

        Assert.Equal(picture, mabel.Shop.buyrandom(open, 2, shopstatus: null).new_equip.Single().templateid);
        Assert.Equal(ErrorCode.OwnedAlready, Refusal(() => mabel.Shop.buyrandom(open, 2, shopstatus: null)));
        // One picture and one price gone: the refused second purchase has cost nothing.
        Assert.Equal((1, before - price), (mabel.Count(picture), mabel.Count(ItemID.Ruby)));
    }
}
