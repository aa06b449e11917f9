/*
 * Checks that clothes given to somebody who has them already turn into what unpicking leaves. One
 * test gives a player a copy of all clothes that are not default, runs one of the givers and looks
 * at what came back. The other searches the loaded tables by reflection for rows that pay clothes,
 * and compares them with the two lists here. So a new source of clothes fails the second test
 * until it is listed, and a place among the givers puts it under the first.
 */
using System.Collections;
using System.Text.Json;
using System.Text.RegularExpressions;
using Hemline.GameServer;

namespace Hemline.Tests;

/// Nobody is pleased with the same dress twice, whoever it is from.
public partial class PresentServerTests : PlayedServer
{
    const int Imani = 4, Plenty = 100_000;

    /// Here clothes are bought, drawn, sewn or won: she may want a second one to dye, or to unpick.
    static readonly string[] earned =
    [
        nameof(ActivityRewardData), nameof(ActivityShopTemplateData), nameof(GiftShopTemplateData), nameof(GachaPoolTemplateData), nameof(BlueprintData), nameof(DyeingData), nameof(StageData),
    ];

    /// By the rows that say what is given: how somebody comes by all of it who has done everything.
    static readonly Dictionary<string, Func<TestPlayer, IEnumerable<TemplateIDNumber>>> givers = new()
    {
        [nameof(AchievementTemplateData)] = player => AchievementTemplate.All.Where(step => step.Type == Goal.WinContest).SelectMany(step =>
        {
            // Count and claim take turns, step by step, because SelectMany runs this when the
            // result is read.
            player.Do(her => Goals.Count(her, step.Type, step.Count));
            return player.Mission.get_achievement_award([step.ID]).items;
        }),
        [nameof(RoleLevelUpData)] = player =>
        {
            // One large sum of experience covers the levels claimed below, so they can be asked
            // for one after another.
            player.Do(her => her.Get<Heroines>().All[Imani].Exp = Plenty);
            return RoleLevelUpTemplate.All.Where(level => level.RewardOf(Imani) != null).SelectMany(level => player.User.rolelevelup(Imani, level.Level).items);
        },
        [nameof(MyshopRareCustomerRewardData)] = player =>
        {
            var customer = MyshopRareCustomerRewardTemplate.All[0].CustomerID;
            player.Do(her => her.Get<OwnShop>().Friends[customer] = new() { Understood = Plenty });
            return MyshopRareCustomerRewardTemplate.All.Where(row => row.CustomerID == customer && row.Reward != null).SelectMany(row => player.MyShop.rarecustomer_reward(row.ID).items);
        },
        [nameof(SignInTemplateData)] = player => Enumerable.Range(0, SignInTemplateData.Days).SelectMany(_ =>
        {
            // The day has to pass before the check-in, or the second round would fall on the same
            // day as the first.
            Wait(Calendar.DaySeconds);
            return player.User.dailycheckin(useruby: null).items;
        }),
        [nameof(LetterTemplateData)] = player =>
        {
            var items = LetterTemplate.All.SelectMany(letter => letter.Items).ToArray();
            // What all letters carry goes into a single one. Wait blocks until the server has
            // posted it, for the next line already fetches it.
            TestServer.Current.For(player.Id, (her, world) => { Post.Send(world, her, "Arena.SeasonEnd", "3", items); return 0; }).Wait();
            return player.Gift.getattachment([0], GiftTypeEnum.GIFT_SYSTEM).items;
        },
        [nameof(BattlePassRewardTemplateData)] = player =>
        {
            // Entering comes first: it moves the clock to the season's start and yields the ID
            // under which the score is kept.
            var season = Enter(player, ActivityType.BattlePass);
            player.Do(her => her.Get<Ribbons>().Of(season).Score = Plenty);
            return player.Activity.get_battlepass_reward(season, level: 0, BattlePassRewardType.Free).items;
        },
        [nameof(ActivityBirthdayPartyData)] = player =>
        {
            var party = Enter(player, ActivityType.BirthdayParty);
            player.Activity.doWishOfBirthday(party);
            return player.Activity.getWishedRewardOfBirthday(party, index: 0).items;
        },
        [nameof(ActivityTotalCostTemplateData)] = player =>
        {
            var card = Enter(player, ActivityType.ActivityTotalCost);
            // She needs rubies before she can spend them, and it is the spending that earns the
            // rewards. Both happen after Enter, so they fall into the activity's time.
            player.Do(her => her.Grant(ItemID.FreeRuby, Plenty));
            player.Do(her => her.Pay(ItemID.Ruby, Plenty));
            return ActivityTotalCostTemplate.All.Where(row => row.ActivityID == card).SelectMany(row => player.Activity.gettotalcostreward(card, row.ID).items);
        },
        [nameof(ActivityTotalPayRewardData)] = player =>
        {
            var receipt = Enter(player, ActivityType.TotalPay);
            player.Pay("normal_4800");
            return ActivityTotalPayTemplate.GetActivityTotalPayRewardList(receipt).SelectMany(row => player.Payment.activityreward(row.RewardID).items);
        },
    };

    /// <summary>
    /// The theory gets the keys, which are plain strings that xUnit can show and store, and the
    /// test looks up the function itself.
    /// </summary>
    public static TheoryData<string> Givers => [.. givers.Keys];

    /// <summary>
    /// Goes forward to the next activity of that type and returns its ID. One must still lie ahead
    /// of the test's clock, since a start that is exactly now does not count and an empty choice
    /// would fail on the next line. Signing in comes after the wait, so that the session belongs to
    /// the new time.
    /// </summary>
    static int Enter(TestPlayer player, ActivityType type)
    {
        var activity = ActivityMainTemplate.Of(type).Where(activity => activity.StartTime > Now).MinBy(activity => activity.StartTime)!;
        WaitUntil(activity.StartTime);
        player.SignIn();
        player.HearOf(activity);
        return activity.ID;
    }

    [Theory]
    [MemberData(nameof(Givers))]
    public void Whoever_has_a_piece_gets_what_unpicking_it_leaves(string giver)
    {
        var mabel = SignIn("mabel");
        mabel.Do(player =>
        {
            // With all systems open, no giver is refused because she has not played far enough.
            foreach (var system in SystemTemplate.All) player.Get<Systems>().All[system.ID] = SystemStatus.Unlocked;
        });
        // This has to precede the giver, so that whatever clothes it pays are second copies.
        mabel.Own([.. EquipItemTemplate.All.Where(piece => !piece.IsDefaultEquip).Select(piece => piece.TemplateID)]);
        // The spread reads the lazy result to its end, and that is when most claims are really
        // made. Gifts that are not clothes drop out, and NotEmpty keeps a giver without clothes
        // from passing unnoticed.
        TemplateIDNumber[] gifts = [.. givers[giver](mabel).Where(item => EquipItemTemplate.GetData(item.templateid) != null)];
        Assert.NotEmpty(gifts);
        // The count is still one, so no second copy was added, and left holds at least one thing
        // in its place.
        Assert.All(gifts, gift => Assert.Equal((1, true), (mabel.Count(gift.templateid), gift.left is [_, ..])));
    }

    /// Whoever is new among them gives by player.Give, and stands above.
    [Fact]
    public void All_tables_that_pay_clothes_are_known()
    {
        // Tables without a file name are passed over. From the others come the rows, and of these
        // the columns whose type mentions TemplateIDCount, which takes in arrays of it as well.
        // The values are written as JSON to find the numbers in them however deeply they lie.
        var tables = typeof(ITable).Assembly.GetTypes().Where(type => type.IsAssignableTo(typeof(ITable)) && !type.IsAbstract && ((ITable)Activator.CreateInstance(type)!).GetFileName().Length > 0);
        var paying = from table in tables
                     let rows = (IEnumerable)table.GetProperty("Rows")!.GetValue(typeof(TableManager).GetMethod(nameof(TableManager.GetTable))!.MakeGenericMethod(table).Invoke(TableManager.Instance, null))!
                     let row = rows.GetType().GetGenericArguments()[0]
                     from column in row.GetProperties()
                     where column.PropertyType.ToString().Contains(nameof(TemplateIDCount))
                     let values = rows.Cast<object>().Select(column.GetValue)
                     where Paid().Matches(JsonSerializer.Serialize(values)).Any(item => EquipItemTemplate.GetData(int.Parse(item.Groups[1].Value)) != null)
                     select row.Name;
        // Both sides are sorted and must match exactly, so a listed table that no longer pays
        // clothes fails as well as a new one that does. A name may stand in one of the two lists
        // but not in both, because the left side is not made distinct.
        Assert.Equal(earned.Concat(givers.Keys).Order(), paying.Distinct().Order());
    }

    /// <summary>
    /// Finds the number in text such as "TemplateID":720012,"Count":1, where the group holds
    /// 720012. It relies on the two properties being written next to each other in this order.
    /// </summary>
    [GeneratedRegex("""
        "TemplateID":(\d+),"Count":
        """)]
    private static partial Regex Paid();
}
