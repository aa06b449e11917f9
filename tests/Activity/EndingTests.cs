using Hemline.GameServer;

namespace Hemline.Tests;

/// Whoever is still there when an event ends hears so, and is shown out.
public class EndingTests : PlayedGame
{
    const uint LastSeconds = 15;

    /// The paper can still be read, the Trunk has other pools, her shop is her own, and a web page isn’t ours.
    static readonly ActivityType[] stay = [ActivityType.Gacha, ActivityType.ActivityMagazine, ActivityType.MyShopVIPCustomerDiscount, ActivityType.WebURL];

    /// What lies over an event's own window has to go first.
    static readonly Dictionary<ActivityType, string[]> above = new()
    {
        [ActivityType.BattlePass] = [nameof(UI_BattlePass_VipInfo), nameof(UI_BattlePass_ViewReward), nameof(UI_BattlePass_BuyScore)],
        [ActivityType.Dance] = [nameof(UI_DanceRewardExchange)],
    };

    /// What has seasons of its own. She is led back to where something goes on.
    [Theory]
    [InlineData(nameof(UI_TrainingHouse_Main), nameof(UI_TrainingHouse_Main), nameof(UI_MainCity))]
    [InlineData(nameof(UI_TrainingHouse_Main), nameof(UI_TrainingHouse_ChangeEquip), nameof(UI_MainCity))]
    [InlineData(nameof(UI_MyShop_Main), nameof(UI_MyShop_CustomerList), nameof(UI_MyShop_Main))]
    [InlineData(nameof(UI_MyShop_Main), nameof(UI_MyShop_Offline_ChangeEquip), nameof(UI_MyShop_Main))]
    [InlineData(nameof(UI_Appreciation_TopicInfo), nameof(UI_Appreciation_View), nameof(UI_Appreciation_TopicInfo))]
    public void A_season_ends_under_its_open_window(string room, string window, string back)
    {
        UIManager.Open(room);
        WaitFor(room);
        Wait(1);
        var end = room switch
        {
            nameof(UI_TrainingHouse_Main) => TrainingHouseSeasonTemplate.GetCurrentSeason((ulong)Clock.Now)!.EndTime,
            nameof(UI_MyShop_Main) => MyShopManager.Instance.SeasonEndTime,
            _ => AppreciationManager.Instance.Season!.EndTime,
        };
        TestServer.Current.Clock.Skip((long)(end - LastSeconds - (ulong)Clock.Now));
        Wait(5);
        if (Templates.Samples.FirstOrDefault(sample => sample.Window == window) is { Open: { } open }) open();
        else UIManager.Open(window);
        WaitFor(window);
        Wait(2);
        // Whatever greets her lies over it.
        foreach (var greeting in (string[])[nameof(UI_ScreemImage), nameof(UI_Npc_Talk)]) UIManager.Close(greeting);
        Assert.False(UIManager.IsOpen(nameof(UI_MessageBox)));

        while ((ulong)Clock.Now < end) Wait(0.1);
        WaitFor(nameof(UI_MessageBox));
        Tap("UI_MessageBox/BtnOK");
        WaitFor(back);
        Wait(1);
        Assert.False(UIManager.IsOpen(nameof(UI_MessageBox)));
        Assert.Empty(Loop.Errors);
    }

    [Fact]
    public void Every_kind_of_event_ends_under_its_open_window()
    {
        TestServer.Do(player =>
        {
            foreach (var stage in StageTemplate.All.Where(stage => stage.StageID <= 1010206)) player.Get<Stages>().Grades[stage.StageID] = (int)StagePingjia.SS;
        });
        Restart();
        HashSet<ActivityType> seen = [.. stay];
        foreach (var activity in ActivityMainTemplate.All.Where(activity => !ActivityManager.Stays(activity)).OrderBy(activity => activity.LastEnd))
        {
            if (activity.LastEnd < (ulong)Clock.Now + LastSeconds || !seen.Add(activity.Type)) continue;
            TestServer.Current.Clock.Skip((long)(activity.LastEnd - LastSeconds - (ulong)Clock.Now));
            Wait(5);
            UIManager.Open(activity.LoadPrefab, new() { ["ActivityID"] = activity.ID });
            WaitFor(activity.LoadPrefab);
            Wait(1);
            // Whatever greets her lies over it.
            while (UIManager.Windows.LastOrDefault(window => window.Layer == UILayer.Popup) is { } top && top.UIName != activity.LoadPrefab) Key("Escape");
            var popups = above.GetValueOrDefault(activity.Type, []);
            foreach (var popup in popups)
            {
                UIManager.Open(popup);
                WaitFor(popup);
            }
            while ((ulong)Clock.Now < activity.LastEnd) Wait(0.1);
            Wait(1 + popups.Length);
            Assert.True(Loop.Errors.Count == 0, $"{activity.ID}: {string.Join('\n', Loop.Errors)}");
            if (Sees("UI_MessageBox/BtnOK"))
            {
                Tap("UI_MessageBox/BtnOK");
                WaitFor("UI_MainCity");
            }
            else Assert.True(Sees("UI_RollMessage/First/Text") || Sees("UI_RollMessage/Second/Text"), $"nobody says that {activity.LoadPrefab} is over");
            Assert.All(popups.Append(activity.LoadPrefab), window => Assert.False(UIManager.IsOpen(window), $"{window} stays open"));
        }
        Assert.Equal(ActivityMainTemplate.All.Where(activity => !ActivityManager.Stays(activity)).Select(activity => activity.Type).Union(stay).Order(), seen.Order());
    }
}
