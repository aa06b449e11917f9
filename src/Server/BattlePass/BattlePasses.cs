namespace Hemline.GameServer;

/// The ribbon on a player's door: what she has promised and kept in a season, and what that pays.
public sealed class BattlePasses(Account player, World world) : IActivityState, IChanges, IHeartbeat
{
    readonly Ribbons ribbons = player.Get<Ribbons>();

    static IEnumerable<ActivityMainData> Seasons => ActivityMainTemplate.Of(ActivityType.BattlePass);

    ActivityMainData? Latest => LatestAt(world.Now);

    /// The last one that had begun by then.
    static ActivityMainData? LatestAt(ulong time) => Seasons.Where(season => season.StartTime <= time).MaxBy(season => season.StartTime);

    public object? StateOf(ActivityMainData activity) => activity.Type == ActivityType.BattlePass ? Tell(activity.ID) : null;

    public void Tell(UpdatePlayer_Data changes) => changes.battlepass = Latest is { } season ? Tell(season.ID) : null;

    public BattlePassActivityInfo Tell(int season) =>
        new(ribbons.Of(season).Tell(season), [.. MissionsOf(season).Select(Describe)]);

    /// What nobody counts is never asked.
    static IEnumerable<BattlePassMissionTemplateData> MissionsOf(int season) => BattlePassMissionTemplate.By(static row => row.ActivityID)[season].Where(row => Goal.Exists(row.Type));

    DailyMissionInfo Describe(BattlePassMissionTemplateData row)
    {
        var ribbon = ribbons.Of(row.ActivityID);
        var done = ribbon.Finished.Contains(row.ID) ? row.Count : Goals.DoneSince(player, row, row.StartTime, row.EndTime);
        return new(row.ID, done, ribbon.Paid.Contains(row.ID) ? MissionStatus.GotAward : done >= row.Count ? MissionStatus.Complete : MissionStatus.InProgress);
    }

    public ActivityMainData MustBeOpen(int season) =>
        ActivityMainTemplate.GetData(season) is { Type: ActivityType.BattlePass } activity && activity.IsOpenAt(world.Now) ? activity : throw new Refused(ErrorCode.ActivityOver);

    /// Prizes that wait; of one level and track, or all with level 0.
    public TemplateIDNumber[] Claim(int season, int level, BattlePassRewardType track)
    {
        var due = Due(season).Where(prize => level == 0 || (prize.Row.Level, prize.Track) == (level, track)).ToArray();
        return due.Length == 0 ? throw new Refused(ErrorCode.NothingToClaim) : [.. Take(season, due).SelectMany(player.Give)];
    }

    IEnumerable<(BattlePassRewardTemplateData Row, BattlePassRewardType Track)> Due(int season)
    {
        var pass = ribbons.Of(season).Tell(season);
        return from row in BattlePassRewardTemplate.GetAllLevelRewards(season)
               from track in Enum.GetValues<BattlePassRewardType>()
               where pass.CanClaim(row, track)
               select (row, track);
    }

    TemplateIDCount[] Take(int season, (BattlePassRewardTemplateData Row, BattlePassRewardType Track)[] due)
    {
        foreach (var (row, track) in due) ribbons.Of(season).Got[(int)track].Add(row.Level);
        player.Tell<BattlePasses>();
        return [.. due.Select(prize => prize.Row.RewardOf(prize.Track)!)];
    }

    public TemplateIDNumber[] ClaimMissions(int season, int[] ids)
    {
        var kept = Kept(season, row => ids.Contains(row.ID) && world.IsOpen(row));
        return kept.Length == 0 ? throw new Refused(ErrorCode.NothingToClaim) : [.. kept.SelectMany(Pay)];
    }

    BattlePassMissionTemplateData[] Kept(int season, Func<BattlePassMissionTemplateData, bool> among) =>
        [.. MissionsOf(season).Where(among).Where(row => Describe(row).status == MissionStatus.Complete)];

    TemplateIDNumber[] Pay(BattlePassMissionTemplateData row)
    {
        ribbons.Of(row.ActivityID).Paid.Add(row.ID);
        return [.. row.Rewards.SelectMany(reward => reward.TemplateID == BattlePassItem.Score ? [Sew(row.ActivityID, reward.Count)] : player.Give(reward))];
    }

    public TemplateIDNumber Sew(int season, int score)
    {
        ribbons.Of(season).Score += score;
        player.Tell<BattlePasses>();
        return new(BattlePassItem.Score, score);
    }

    public void Finish(int season, int mission)
    {
        var row = BattlePassMissionTemplate.Row((season, mission));
        if (!world.IsOpen(row) || row.TicketNum == 0 || Describe(row).status != MissionStatus.InProgress) throw new Refused(ErrorCode.NotOpen);
        player.Pay(BattlePassItem.Ticket, row.TicketNum);
        ribbons.Of(season).Finished.Add(mission);
        player.Tell<BattlePasses>();
    }

    /// A pass belongs to the season in which it was paid for, even if the store was slow, and brings its score at once. False if it would bring nothing new.
    public bool Unlock(string product, ulong paidAt)
    {
        if (LatestAt(paidAt) is not { } season) return false;
        var ribbon = ribbons.Of(season.ID);
        var (pass, score) = BattlePassProduct.Of(product, ribbon.Pass);
        if (pass <= ribbon.Pass) return false;
        (ribbon.Pass, ribbon.IsOver) = (pass, false);
        Sew(season.ID, score);
        return true;
    }

    /// Promises that were kept count, claimed or not. When a season has ended, the post brings what is left of it.
    public void Beat()
    {
        foreach (var season in Seasons.Where(season => season.StartTime <= world.Now))
        {
            // A clock that was ahead may have ended it too early.
            if (season.IsOpenAt(world.Now)) ribbons.Of(season.ID).IsOver = false;
            if (ribbons.Of(season.ID).IsOver) continue;
            foreach (var forgotten in Kept(season.ID, row => row.EndTime <= world.Now)) Pay(forgotten);
            if (season.IsOpenAt(world.Now)) player.BeatAt(season.EndTime);
            else End(season.ID);
        }
        if (Latest is not { } latest) return;
        var waiting = Due(latest.ID).Count() + Tell(latest.ID).mission.Count(mission => mission.status == MissionStatus.Complete);
        if (waiting == ribbons.Told) return;
        ribbons.Told = waiting;
        player.Tell<BattlePasses>();
    }

    void End(int season)
    {
        ribbons.Of(season).IsOver = true;
        TemplateIDCount[] left =
        [
            .. from reward in Take(season, [.. Due(season)])
               group reward.Count by reward.TemplateID into same
               select new TemplateIDCount(same.Key, same.Sum()),
        ];
        if (left.Length > 0) Post.Send(world, player, "BattlePass.SeasonEnd", "", left);
    }
}

/// By the season's number.
public sealed class Ribbons
{
    public Dictionary<int, Ribbon> All { get; set; } = [];

    /// How much the client knows to be waiting.
    public int Told { get; set; }

    public Ribbon Of(int season)
    {
        if (!All.TryGetValue(season, out var ribbon)) All[season] = ribbon = new();
        return ribbon;
    }
}

public sealed class Ribbon
{
    public int Score { get; set; }
    public BattlePassRewardType Pass { get; set; }

    /// Levels whose prize she has had, for each track.
    public List<int>[] Got { get; set; } = [[], [], []];

    /// Missions that have been paid, and those that tickets have finished.
    public HashSet<int> Paid { get; set; } = [];
    public HashSet<int> Finished { get; set; } = [];

    /// The post has brought what was left.
    public bool IsOver { get; set; }

    public BattlePassData Tell(int season) => new(season, Score, Pass, [.. Got.Select(levels => levels.ToArray())]);
}
