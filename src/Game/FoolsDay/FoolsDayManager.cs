using System.Text.Json;

namespace Hemline;

/// The first of April: which of its chapters she has heard to the end. Each pays once.
public sealed class FoolsDayManager : Manager<FoolsDayManager>, IActivityKind
{
    int[] received = [], heard = [];

    /// Null on every other day.
    public static ActivityMainData? Activity => FoolsDay.At((ulong)Clock.Now);

    public int OpenCount => heard.Length + 1;
    public bool HasHeard(int chapter) => received.Contains(chapter);

    public bool Is(ActivityType type) => type == ActivityType.FoolsDay;
    public void Take(ActivityMainData activity, string state) => (received, heard) = JsonSerializer.Deserialize<FoolsDayData>(state)!;
    public bool HasNews(ActivityMainData activity) => received.Length < FoolsDay.Rewards(activity).Length;

    public string Farewell => Texts.UI_ActivityFoolsDay.TimeOut;

    /// She has listened to the end. If that took longer than the joke, nobody keeps her.
    public async Task Hear(int chapter)
    {
        if (HasHeard(chapter)) return;
        if (Activity is not { } activity)
        {
            MessageBox.ShowRoll(Texts.UI_ActivityFoolsDay.TimeOut, "clock");
            return;
        }
        try
        {
            var reply = await Server.Activity.getreward(activity.ID, chapter);
            (received, heard) = ([.. received, reply.index], [.. heard.Union([reply.index])]);
            UI_ItemGet.Open(reply.items);
            await UIManager.Closed(nameof(UI_ItemGet));
        }
        catch (Refused refusal) when (refusal.Code == ErrorCode.JokeIsOver)
        {
        }
    }
}
