/*
 * Follows a newcomer through her first three days of errands, half in the game's windows and half
 * on the server. Contests are won until the errands open. Then each errand's button is pressed to
 * see that it leads to its window, and Run does the deed on the account through the server
 * modules, with what she owns. At the end of each day the game is restarted, the rewards are
 * claimed in the window, and the clock skips to the next day.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

/// A newcomer lives by what the town asks of her. Each way leads into an open room, and with what she has she can do there what it says.
public class FirstDaysTests : PlayedGame
{
    const int Odette = 1, Days = 3, OneDay = 86_400, Snack = 301;
    const string OpensErrands = SystemID.Missions;

    public FirstDaysTests() : base(Newcomer.Town().Answer, "en") { }

    [Fact]
    public void Whoever_follows_her_errands_never_stands_before_a_shut_door()
    {
        while (!Do((player, _) => Systems.IsOpen(player, OpensErrands))) Do(Compete);
        for (var day = 1; day <= Days; day++)
        {
            Restart();
            // The list is read anew after each errand, since a deed may have moved others along
            // too.
            for (var next = Next; next != null; next = Next)
            {
                var row = DailyMissionTemplate.Row(next.id);
                Follow(row);
                // Just what is missing is done: with 1 of 3 already counted, two runs remain.
                for (var left = row.Count - next.value; left > 0; left--) Do((player, world) => Run(row, player, world));
            }
            // The deeds went past the running game straight to the server, so it starts afresh
            // before its window is used to claim.
            Restart();
            // The extra one at the head is skipped, as it is still waiting for the claims. Day and
            // number are compared along with the status so that a failure names them.
            Assert.All(Given.Skip(1), errand => Assert.Equal((day, errand.id, MissionStatus.Complete), (day, errand.id, errand.status)));
            ShowErrands();
            // The order matters: the extra reward is to be had once the others are claimed.
            Claim("BtnMissionGetAll");
            Claim("ExtraMission/btnGet");
            Assert.All(Given, errand => Assert.Equal(MissionStatus.GotAward, errand.status));
            TestServer.Current.Clock.Skip(OneDay);
        }
    }

    static DailyMissionInfo[] Given => Do((player, world) => new MissionModule(player, world).get_dailymission());

    /// <summary>
    /// Null when nothing but the extra one is left in progress, which ends the day's loop.
    /// </summary>
    static DailyMissionInfo? Next => Given.FirstOrDefault(errand => errand.id != DailyMissionTemplateData.Extra && errand.status == MissionStatus.InProgress);

    /// <summary>
    /// Runs the work on the account of whoever is logged in to the game, and blocks until the
    /// server has done it.
    /// </summary>
    static T Do<T>(Func<Account, World, T> work) => TestServer.Current.For(Player.Me.AccountId, work).GetAwaiter().GetResult();

    void ShowErrands()
    {
        UI_Mission.Open();
        WaitFor("UI_Mission");
        Wait(1);
    }

    /// A call or a new level may have come over the list meanwhile.
    void TapOnceFree(string path)
    {
        WidgetPath.BringIntoSight(Find(path));
        // Each Escape may take away one window, so the widget is looked up and tested again after
        // each.
        while (WidgetPath.IsCovered(Find(path), out _))
        {
            Key("Escape");
            Wait(1);
        }
        Tap(path);
    }

    void Claim(string button)
    {
        TapOnceFree($"UI_Mission/{button}");
        Wait(2);
        // Clears away what the claim has brought up, so that the next button lies free.
        Key("Escape");
        Wait(1);
    }

    /// Its “go” button opens the very place.
    void Follow(DailyMissionTemplateData errand)
    {
        ShowErrands();
        // The extra one has its own place in the window, so the list has one row fewer than Given.
        // Rows are matched by their title, as their order on screen may differ from the server's.
        var place = Enumerable.Range(0, Given.Length - 1).First(i => Text($"UI_Mission/MissionList[{i}]/titleText") == Localization.GetText(errand.TitleIndex));
        TapOnceFree($"UI_Mission/MissionList[{place}]/btnGo");
        WaitFor(MissionTypeTemplate.Row(errand.Type).TargetUIName);
    }

    /// Once, with what is hers.
    static object Run(DailyMissionTemplateData errand, Account player, World world)
    {
        switch (errand.Type)
        {
            case Goal.EnterContest or Goal.WinContest:
                return Compete(player, world);
            case Goal.BeBest or Goal.WinWearing:
                // She repeats contests already cleared, dressed for what the errand asks. The one
                // chosen is where her total stands highest against the score for SS.
                var won = StageTemplate.All.Where(stage => stage.IsFight && player.Get<Stages>().IsCleared(stage.StageID)).Select(stage => (Stage: stage, Outfit: Dress(player, stage, errand)));
                return Compete(player, world, won.MaxBy(one => one.Stage.Hold(one.Outfit).Total / one.Stage.ScoreFor(StagePingjia.SS)));
            case Goal.GiveEncore:
                return new StageModule(player, world).sweep(StageTemplate.All.First(stage => stage.IsFight).StageID, count: 1, itemid: null, itemnum: null);
            case Goal.BuyClothes:
                // The cheapest of the wares that she does not own yet.
                var wares = ExChangeItemsTemplate.GetAllDatasInTime(ExChangeShopInfo.Draper, world.Now).Where(ware => player.Count(ware.TemplateID) == 0);
                return new ShopModule(player, world).exchange(ExChangeShopInfo.Draper, wares.MinBy(ware => ware.Total(1))!.ID, num: 1);
            case Goal.Eat:
                var teahouse = new SalonModule(player, world);
                teahouse.buyfood(Snack, num: 1);
                return teahouse.usefood(SalonTemplate.All.First(slot => slot.Serves((long)world.Now)).ID, Snack, num: 1);
            case Goal.KeepOutfit:
                return new UserModule(player, world).save_customsuit(id: 1, "Tuesday", HerWardrobe.Guids(player, HerWardrobe.Dress(HerWardrobe.Of(player))));
            case Goal.Draw:
                return new GachaModule(player, world).action(GachaBaseTemplate.All.First(pool => pool.IsFree).GachaID, type: 1, tenfree: 1);
            case Goal.SendPep:
                var friends = new FriendModule(player, world);
                // Friends who have had theirs are left out, so another run reaches somebody else.
                return friends.sendpower([player.Get<Friends>().Everybody().Except(friends.get().sendpower!).First()]);
            case Goal.ReadMessage:
                var thread = new SnsModule(player, world);
                var next = thread.get().First(one => one.status == SNSDataStatus.Get);
                return thread.complete(next.id, MessageServerTests.Road(next.id, roads => roads[0]));
            case Goal.Sew:
                // She must hold the pattern itself and be able to pay for all its pieces.
                return new WorkModule(player, world).combo(BlueprintTemplate.All.First(pattern => player.Count(pattern.BlueprintTemplateID) > 0 && CanPay(pattern)).BlueprintTemplateID, num: 1, discount: 0);
            case Goal.Dye:
                return new WorkModule(player, world).dye(DyeingTemplate.GetDatas(world.Now).First(CanPay).ID, num: 1);
            case Goal.Unpick:
                // Taken from pieces that she has more than once, so that no outfit loses its last
                // copy.
                return new WorkModule(player, world).decompose([$"{player.Items.First(item => item.Num > 1 && EquipItemTemplate.GetData(item.TemplateID) is { CanDecompose: true }).Guid},1"]);
            case Goal.VisitGallery or Goal.Admire:
                var gallery = new GalleryModule(player, world);
                // A work not yet seen, so that each further run is a new visit. For Admire it is
                // visited first and then praised.
                var work = gallery.getnewlist(0).First(work => !player.Get<GalleryVisits>().Seen.Contains(work.keyname));
                var visited = gallery.getgalleryview(work.keyname, recommend: 1);
                return errand.Type == Goal.Admire ? gallery.praise(work.keyname) : visited;
            default:
                throw new InvalidOperationException($"Nobody here knows how to do {errand.ID}");
        }

        // Measured by what WorkshopRules lets her spend, which need not be all that she owns.
        bool CanPay(ICosts costs) => costs.All().All(cost => WorkshopRules.CanSpend(cost.TemplateID, player.Count(cost.TemplateID)) >= cost.Count);
    }

    /// The next one on the road.
    static FinishFight_Data Compete(Account player, World world)
    {
        // First throws when no contest is left to clear, and the test fails with it.
        var stage = StageTemplate.All.First(stage => stage.IsFight && !player.Get<Stages>().IsCleared(stage.StageID));
        return Compete(player, world, (stage, Dress(player, stage, errand: null)));
    }

    static FinishFight_Data Compete(Account player, World world, (StageData Stage, List<EquipItemTemplateData> Outfit) one)
    {
        var module = new StageModule(player, world);
        var result = module.finishfight(module.startfight(one.Stage.StageID, Odette, HerWardrobe.Guids(player, one.Outfit)).runcode, score: "", skill: []);
        // Callers count on a win: the loop that opens the errands and the next contest on the road
        // both need this one cleared.
        Assert.True(result.stage_status!.pingjia > StagePingjia.F, $"{one.Stage.StageID} is lost in the best that she has");
        return result;
    }

    /// By the topic, around something that the errand wants to see worn.
    static List<EquipItemTemplateData> Dress(Account player, StageData stage, DailyMissionTemplateData? errand)
    {
        // Each piece is judged alone for this contest, and the best comes first.
        EquipItemTemplateData[] best = [.. HerWardrobe.Of(player).OrderByDescending(piece => stage.Judge([piece]).GetTotalScore())];
        // The best piece that fits the errand is put ahead of the ranking, so that the outfit is
        // built around it. Without an errand that is simply the best piece of all. If she owns
        // nothing that fits, First throws.
        return HerWardrobe.Dress([best.First(piece => errand == null || Goals.Fits(errand, piece)), .. best]);
    }
}
