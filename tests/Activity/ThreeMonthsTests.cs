/*
 * Plays seventeen weeks in steps of one week. Each step moves the clock, restarts the game, clears
 * the way to the main scene and enters the activities that haven't been entered before, stopping
 * at the first error in the loop. Before the first step the player gets seven of each event
 * currency. After the last one, currencies that no open activity uses must be gone, and activities
 * that are over may leave no banner or news behind.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

/// Somebody looks in once a week, goes through every door that is new, and has something left of everything.
public class ThreeMonthsTests : PlayedGame
{
    const long Week = 7 * 86_400;
    /// <summary>
    /// Seventeen weeks are 119 days.
    /// </summary>
    const int Weeks = 17;

    [Fact]
    public void Events_begin_and_end_and_leave_nothing_behind()
    {
        int[] currencies = [.. ActivityMainTemplate.All.Select(activity => activity.CollectTemplateID).Where(item => ActivityMainData.IsCurrency(ItemTemplate.GetData(item))).Distinct()];
        TestServer.Do(player =>
        {
            foreach (var stage in StageTemplate.All.Where(stage => stage.StageID <= 1010206)) player.Get<Stages>().Grades[stage.StageID] = (int)StagePingjia.SS;
            foreach (var item in currencies) player.Grant(item, 7);
        });
        var seen = new HashSet<int>();
        for (var week = 1; week <= Weeks; week++)
        {
            TestServer.Current.Clock.Skip(Week);
            Restart();
            ComeHome();
            // The list is copied because entering an activity may change what it is read from. The
            // number is noted last, so only those that pass the first condition are marked, and
            // one found in both lists is entered once.
            foreach (var activity in ActivityManager.Events.Concat(ActivityManager.OnTheWall).Where(activity => activity.ID < Edition.Size && seen.Add(activity.ID)).ToArray())
            {
                ActivityManager.Enter(activity);
                Wait(3);
                Assert.True(Loop.Errors.Count == 0, $"{activity.ID}: {string.Join('\n', Loop.Errors)}");
                ComeHome();
            }
        }

        // Several activities can share a currency, so one that is still open keeps it from being
        // checked.
        var isStillTaken = ActivityMainTemplate.OpenAt((ulong)Clock.Now).Select(activity => activity.CollectTemplateID).ToHashSet();
        Assert.All(currencies.Where(item => !isStillTaken.Contains(item)), item => Assert.Equal(0, ItemManager.Instance.GetItemNum(item)));
        Assert.DoesNotContain(ActivityMainTemplate.All.Where(activity => activity.ID < Edition.Size && !ActivityManager.Stays(activity)),
            activity => ActivityManager.IsActivityHomeBannerOpen(activity) || ActivityManager.IsActivityPageBannerOpen(activity) || ActivityManager.HasNewsOf(activity));
    }

    /// Past whatever greets her, or stands open.
    void ComeHome()
    {
        Wait(3);
        // Thirty steps of two seconds are the limit, so a window that won't close fails the
        // assertion below instead of hanging the test. Buttons are tried before Escape.
        for (var step = 0; step < 30 && !IsAtHome; step++)
        {
            if (Sees("UI_MessageBox/BtnOK")) Tap("UI_MessageBox/BtnOK");
            else if (Sees("UI_StoryGist/OKBtn")) Tap("UI_StoryGist/OKBtn");
            else if (Sees("UI_Story/BtnSkip")) Tap("UI_Story/BtnSkip");
            else Key("Escape");
            Wait(2);
        }
        Assert.True(IsAtHome, $"something stays in her way: {string.Join(", ", UIManager.Windows.Select(window => window.UIName))}");
    }

    /// <summary>
    /// The right scene isn't enough: no window but UI_MainCity may still be waiting for the back
    /// key.
    /// </summary>
    static bool IsAtHome => UIManager.Scene == "MainCity" && !UIManager.Windows.Any(window => window.AnswersBack && window is not UI_MainCity);
}
