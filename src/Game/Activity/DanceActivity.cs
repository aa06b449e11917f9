/*
 * Speaks for activities of type Dance: their counter is kept and asked in StageExchangeManager,
 * while the way in leads through ActivityStories, which may tell a story first.
 */
using System.Text.Json;

namespace Hemline;

/// A ball, with the counter that takes what is won there.
public sealed class DanceActivity : Manager<DanceActivity>, IActivityKind
{
    public bool Is(ActivityType type) => type == ActivityType.Dance;
    public string Farewell => Texts.ActivityCounterClosed;

    /// <summary>
    /// Expects a JSON object with whole numbers as values, such as {"a": 2}; anything else throws
    /// here.
    /// </summary>
    public void Take(ActivityMainData activity, string state) => StageExchangeManager.Instance.Keep(activity.ID, JsonSerializer.Deserialize<Dictionary<string, int>>(state)!);
    public bool HasNews(ActivityMainData activity) => StageExchangeManager.Instance.HasNews(activity);
    public bool Sells(ActivityMainData activity, int item) => StageExchangeManager.Instance.Sells(activity, item);
    public void Open(ActivityMainData activity) => ActivityStories.Open(activity);
}
