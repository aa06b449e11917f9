using System.Text.RegularExpressions;
using Hemline.GameServer;

namespace Hemline.Tests;

/// What comes round has other numbers in its second year. It says the same words, or new ones, but it isn't lost for words.
public partial class NextYearTests() : PlayedGame("ja")
{
    /// The first of January 2028.
    const ulong NextYear = 1_830_297_600;

    [Fact]
    public void Every_kind_of_event_has_its_words_when_it_comes_again()
    {
        TestServer.Do(player =>
        {
            foreach (var stage in StageTemplate.All.Where(stage => stage.StageID <= 1010206)) player.Get<Stages>().Grades[stage.StageID] = (int)StagePingjia.SS;
        });
        Restart();
        HashSet<ActivityType> seen = [];
        List<string> lost = [];
        foreach (var activity in ActivityMainTemplate.All.Where(activity => activity.ID > Edition.Size && activity.StartTime >= NextYear).OrderBy(activity => activity.StartTime))
        {
            if (activity.EndTime < (ulong)Clock.Now + Calendar.DaySeconds || !seen.Add(activity.Type)) continue;
            TestServer.Current.Clock.Skip(Math.Max(0, (long)activity.StartTime + 3600 - Clock.Now));
            Wait(5);
            UIManager.Open(activity.LoadPrefab, new() { ["ActivityID"] = activity.ID });
            WaitFor(activity.LoadPrefab);
            Wait(2);
            Assert.True(Loop.Errors.Count == 0, $"{activity.ID}: {string.Join('\n', Loop.Errors)}");
            lost.AddRange(UIManager.Windows.SelectMany(window => All(window.Root)).Where(widget => widget.IsSeen && Lost().IsMatch(widget.Text)).Select(widget => $"{activity.ID}: {WidgetPath.Of(widget)} says \"{widget.Text}\""));
        }
        Assert.Equal("", string.Join('\n', lost));
        Assert.Equal(ActivityMainTemplate.All.Where(activity => activity.ID > Edition.Size).Select(activity => activity.Type).Distinct().Order(), seen.Order());
    }

    static IEnumerable<Widget> All(Widget widget) => widget.Children.SelectMany(All).Prepend(widget);

    /// What stands there for a missing text, or its key. Nothing else looks like that in Japanese.
    [GeneratedRegex(@"\bNone\b|^[A-Za-z]\w*(\.\w+)+$")]
    private static partial Regex Lost();
}
