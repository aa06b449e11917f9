namespace Hemline;

/// Knows the ball that is on, what the player has danced there today, and the dance under way.
public sealed class DanceManager : Manager<DanceManager>
{
    const int Milestone = 1100;

    readonly HashSet<int> stories = [];
    Dictionary<string, GetDanceData> partners = [];
    Dictionary<string, GetDanceModeHighScore> best = [];

    public DanceManager() => AtTheEnd(() => Dance?.End());

    public ActivityMainData? Ball { get; private set; } = FindBall();

    /// The next one may have begun since the last time.
    public ActivityMainData? Latest => ActivityMainTemplate.GetInShopTimeData(ActivityType.Dance, (ulong)Clock.Now) ?? Ball;
    public int ActivityID => Ball?.ID ?? 0;
    public int DanceCoinID => Ball?.CollectTemplateID ?? 0;
    public Dancing? Dance { get; private set; }

    static bool IsOpen(ActivityMainData? ball) => ball?.IsOpenAt((ulong)Clock.Now) == true;

    /// The one that is on, or the last one: whoever comes too late isn't led to the next.
    static ActivityMainData? FindBall()
    {
        var now = (ulong)Clock.Now;
        var balls = ActivityMainTemplate.All.Where(row => row.Type == ActivityType.Dance).OrderBy(row => row.StartTime).ToArray();
        return ActivityMainTemplate.GetInShopTimeData(ActivityType.Dance, now) ?? Array.FindLast(balls, ball => ball.StartTime <= now) ?? balls.FirstOrDefault();
    }

    /// After the last evening only the counter, the ranking and the stories are left.
    public bool IsOn => Ball?.HoldsAt((ulong)Clock.Now) == true;

    public string SeasonText => Ball == null ? "" : ActivityManager.DaysOf(Ball);

    public int GetGameCount(DanceStageData stage) => stage.GameCount - (partners.GetValueOrDefault($"{stage.NPC_ID}")?.count ?? 0);
    public int GetResetCount(DanceStageData stage) => stage.ResetCount - (partners.GetValueOrDefault($"{stage.NPC_ID}")?.reset ?? 0);
    public GetDanceModeHighScore? BestOf(int step) => best.GetValueOrDefault($"{step}");

    public bool Knows(int story) => stories.Contains(story);
    public void Remember(int story) => stories.Add(story);

    /// What follows an answer has a form for each, with most of the same lines. Their numbers stand in one ten.
    public IEnumerable<int> KnownFormsOf(int story) => stories.Where(known => known / 10 == story / 10);

    public async Task GetDance()
    {
        Ball = Latest;
        if (!IsOpen(Ball)) return;
        var state = await Server.Dance.getdance(ActivityID);
        (partners, best) = (state.stage, state.extend);
        stories.UnionWith(state.story_history);
        StageExchangeManager.Instance.Keep(ActivityID, state.gifts);
    }

    /// One that somebody has left in the middle, by closing the game.
    public int? Unfinished => partners.FirstOrDefault(partner => partner.Value is { complete: GetDanceData.IsOpen, events.Count: > 0 }).Key is { } npc ? int.Parse(npc) : null;

    public async Task AskToDance(int npc)
    {
        var run = await Server.Dance.getstage(npc);
        best = run.extend;
        partners[$"{npc}"] = new(run.count, run.complete, run.reset, run.events);
        GoOn(npc);
    }

    public void GoOn(int npc)
    {
        Dance?.End();
        Dance = new(npc, partners[$"{npc}"].events);
        Dance.Begin();
    }

    public void Take(GetFinishDanceModeData reply)
    {
        best = reply.stage.extend;
        var before = reply.collect - reply.items.Where(item => item.templateid == DanceCoinID).Sum(item => item.num);
        if (before < Milestone && reply.collect >= Milestone) StatisticsManager.Instance.DanceCollectExceed1100Event();
    }

    /// Who has taken a step is asked before she leaves the rest. It counts as danced.
    public async void Leave()
    {
        if (Dance is { HasBegun: true, IsOver: false } && !await MessageBox.Ask(Texts.Common.SystemPrompt, Texts.UI_DanceModeRestTips)) return;
        StopDance();
    }

    /// The way out is open, whatever the line does.
    public async void StopDance()
    {
        if (Dance is not { } dance) return;
        Dance = null;
        dance.End();
        if (!dance.IsOver) await Forget(dance.Stage.NPC_ID);
        UIManager.Return();
    }

    /// If the server doesn't hear of it, the map asks again.
    public async Task Forget(int npc)
    {
        try
        {
            await Server.Dance.event_reset(npc);
        }
        catch (Refused)
        {
        }
    }

    public async Task BuyDances(DanceStageData stage)
    {
        var reply = await Server.Dance.reset_count(stage.NPC_ID);
        partners[$"{stage.NPC_ID}"] = new(reply.count, 1, reply.reset, []);
    }
}
