namespace Hemline.GameServer;

/// The raffles: who holds tickets, whose number has been drawn, and who knows of it. Whatever draw is due takes place when somebody asks.
public sealed class Lottery(Account player, World world) : IActivityState, ILogin, IHeartbeat
{
    /// After that nobody asks any more who has won.
    const ulong Remembered = 365 * Calendar.DaySeconds;

    readonly LotteryVisits visits = player.Get<LotteryVisits>();
    readonly Rows<LotteryHolder> holders = world.Rows<LotteryHolder>();
    readonly Rows<LotteryWin> wins = world.Rows<LotteryWin>();

    /// The one that is on, with its row among the activities.
    (ActivityMainData Activity, ActivityLotteryTemplateData Season)? Current =>
        ActivityMainTemplate.GetInShopTimeData(ActivityType.ActivityLottery, world.Now) is { } activity
        && ActivityLotteryTemplate.GetData(ActivityLotteryTemplate.SeasonOf(activity)) is { } season ? (activity, season) : null;

    /// Refuses any other season than the one that is on.
    ActivityLotteryTemplateData Enter(int season) => Current is var (_, current) && current.SeasonID == season ? current : throw new Refused(ErrorCode.LotteryOver);

    public object? StateOf(ActivityMainData activity)
    {
        if (Current is not var (running, season) || running != activity) return null;
        var latest = LatestOf(season);
        return new ActivityLotteryData(activity.ID, season.SeasonID, player.Count(season.LotteryItemID), latest > visits.Looked ? 1 : 0,
            season.IsShopShutAt(world.Now) ? 1 : 0, season.BanBuyTime, [.. WinsToTell(season).Select(win => win.Level)],
            CanTakeFree(season) ? 1 : 0, CanTakeFree(season) ? 0 : 1);
    }

    /// What earlier seasons have left lies on the same shelf, as long as the present one is on.
    public bool SellsLeftovers(ActivityMainData activity) =>
        activity.Type == ActivityType.ActivityLottery && Current is var (running, _) && activity.StartTime < running.StartTime;

    public int ShopOf(ActivityMainData activity, string? season)
    {
        if (activity.Type != ActivityType.ActivityLottery || season != activity.Param1) return 0;
        if (!SellsLeftovers(activity) && Enter(ActivityLotteryTemplate.SeasonOf(activity)).IsShopShutAt(world.Now)) throw new Refused(ErrorCode.CatOnHatch);
        return ActivityLotteryTemplate.ShopOf(ActivityLotteryTemplate.SeasonOf(activity));
    }

    /// After the last draw a ticket would be good for nothing.
    bool CanTakeFree(ActivityLotteryTemplateData season) => !visits.Free.Contains(season.SeasonID) && world.Now < season.BanBuyTime.DefaultIfEmpty().Max();

    public TemplateIDNumber TakeFree(int id)
    {
        var season = Enter(id);
        if (!CanTakeFree(season) || !player.HasHeardOf(ActivityLotteryTemplate.ActivityOf(id)!)) throw new Refused(ErrorCode.NothingToClaim);
        visits.Free.Add(season.SeasonID);
        return player.Grant(season.LotteryItemID, season.SendLotteryNum);
    }

    public RewardListData[] WinnersOf(int id)
    {
        var season = Enter(id);
        return [.. wins.All(id).OrderBy(win => win.Time).ThenBy(win => win.Place).Select(Describe)];

        RewardListData Describe(LotteryWin win)
        {
            var time = DrawsOf(season).FirstOrDefault(draw => draw.Number == win.Time).Time;
            if (PVPStrangerTemplate.Find(win.Player) is { } neighbour) return new(time, win.Level, win.Player, "", "", neighbour.Frame, neighbour.Exp, win.Tickets);
            var winner = world.CardOf(win.Player);
            return new(time, win.Level, win.Player, winner.Nickname, winner.Head, winner.HeadFrame, winner.Exp, win.Tickets);
        }
    }

    /// Under which number each is remembered, and when it takes place in this town.
    static IEnumerable<(ulong Number, ulong Time)> DrawsOf(ActivityLotteryTemplateData season) => season.Draws.Zip(season.BanBuyTime);

    public void HasLooked(int season) => visits.Looked = LatestOf(Enter(season));
    public void HasBeenTold(int season) => visits.Told = LatestOf(Enter(season));

    IEnumerable<LotteryWin> WinsToTell(ActivityLotteryTemplateData season) =>
        wins.All(season.SeasonID).Where(win => win.Player == player.Id && win.Time > visits.Told).OrderBy(win => win.Time).ThenBy(win => win.Place);

    ulong LatestOf(ActivityLotteryTemplateData season) => DrawsOf(season).Where(draw => draw.Time <= world.Now).Select(draw => draw.Number).DefaultIfEmpty().Max();

    public void LogIn(LoginResponseData_Player login) => DrawWhatIsDue();

    public void Beat()
    {
        DrawWhatIsDue();
        if (Current is not var (_, current)) return;
        var next = current.NextAfter(world.Now);
        player.BeatAt(next);
        if (visits.Next != next && visits.Next != 0) player.Notify(SyncFlag.Activity);
        visits.Next = next;
    }

    /// Whoever gets a number has it on the floor at once: the cat may come in before her next heartbeat.
    public void CountTickets(ActivityLotteryTemplateData season)
    {
        var held = player.Count(season.LotteryItemID);
        if (held != (holders.Find(season.SeasonID, player.Id)?.Tickets ?? 0)) holders.Save(new(season.SeasonID, player.Id, held));
    }

    /// One after the other, so the latest says whether any is due.
    void DrawWhatIsDue()
    {
        foreach (var season in ActivityLotteryTemplate.All.Where(season => season.StartTime <= world.Now && world.Now < season.EndTime + Remembered))
        {
            CountTickets(season);
            foreach (var (number, _) in DrawsOf(season).Where(draw => world.Due(draw.Time, Calendar.DaySeconds) == 0 && IsDrawn(draw.Number))) TakeBack(season, number);
            var due = DrawsOf(season).Where(draw => draw.Time <= world.Now).OrderByDescending(draw => draw.Number).TakeWhile(draw => !IsDrawn(draw.Number));
            foreach (var (number, time) in due.Reverse().ToArray()) Draw(season, number, time);

            bool IsDrawn(ulong number) => wins.Find(season.SeasonID, number, 1) != null;
        }
    }

    /// A clock that was ahead has drawn too early. Only where that has paid a player, it stays so; and a clock that is a little behind takes nothing back.
    void TakeBack(ActivityLotteryTemplateData season, ulong number)
    {
        LotteryWin[] drawn = [.. wins.All(season.SeasonID).Where(win => win.Time == number)];
        if (!Array.TrueForAll(drawn, win => PVPStrangerTemplate.Find(win.Player) != null)) return;
        foreach (var win in drawn) wins.Delete(win);
    }

    void Draw(ActivityLotteryTemplateData season, ulong number, ulong time)
    {
        (string Player, int Tickets)[] floor =
        [
            .. holders.All(season.SeasonID).Where(holder => holder.Tickets > 0).Select(holder => (holder.Player, holder.Tickets)),
            .. PVPStrangerTemplate.All.Select(neighbour => (neighbour.OpenID, TownInLottery.TicketsOf(neighbour, season, time))),
        ];
        int[] levels = [.. Enumerable.Range(1, ActivityLotteryTemplateData.Levels).SelectMany(level => Enumerable.Repeat(level, season.WinnersOf(level)))];
        var drawn = Drum.Draw([.. floor.Select(holder => holder.Tickets)], levels.Length, new Luck(), $"{world.Server.Options.Seed} raffle {season.SeasonID} {number}").ToList();
        // Nobody needs the suit twice: she gets another prize, and the cat moves on to the next number.
        HashSet<string> dressed =
        [
            .. ActivityLotteryTemplate.All.Where(other => Edition.First(other.SeasonID) == Edition.First(season.SeasonID) && other.StartTime <= season.StartTime)
                .SelectMany(other => wins.All(other.SeasonID)).Where(win => win.Level == 1).Select(win => win.Player),
        ];
        if (drawn.FindIndex(holder => !dressed.Contains(floor[holder].Player) && !HasTheSuit(floor[holder].Player)) is > 0 and var next)
        {
            drawn.Insert(0, drawn[next]);
            drawn.RemoveAt(next + 1);
        }
        foreach (var (place, holder) in drawn.Index())
        {
            var win = new LotteryWin(season.SeasonID, number, place + 1, levels[place], floor[holder].Player, floor[holder].Tickets);
            wins.Save(win);
            if (PVPStrangerTemplate.Find(win.Player) == null) Post.Send(world, world.Player(win.Player), $"Lottery.{win.Level}", "", season.PrizeOf(win.Level));
        }

        // Sewn from its patterns.
        bool HasTheSuit(string holder) => PVPStrangerTemplate.Find(holder) == null && Array.TrueForAll(season.PrizeOf(1), piece => world.Player(holder).Count(piece.TemplateID) > 0);
    }
}

/// Numbers on the floor. Each ticket is one, and each is as likely as any other.
public static class Drum
{
    /// To whom the drawn numbers belong, the first prize first. None is drawn twice.
    public static int[] Draw(int[] tickets, int prizes, Luck luck, string seed)
    {
        var all = checked((int)tickets.Sum(held => (long)held));
        var drawn = new List<int>();
        while (drawn.Count < Math.Min(prizes, all))
            if (luck.Next(all, seed) is var number && !drawn.Contains(number)) drawn.Add(number);
        return [.. drawn.Select(HolderOf)];

        int HolderOf(int number)
        {
            var holder = 0;
            while ((number -= tickets[holder]) >= 0) holder++;
            return holder;
        }
    }
}

/// How many tickets a player holds in a season.
[Stored]
public sealed record LotteryHolder([Key] int Season, [Key] string Player, int Tickets);

/// Time is the draw's as the table has it, and Place is counted from 1 in each.
[Stored]
public sealed record LotteryWin([Key] int Season, [Key] ulong Time, [Key] int Place, int Level, string Player, int Tickets);

/// What a player knows of the raffles.
public sealed class LotteryVisits
{
    /// Seasons whose free tickets she has had.
    public HashSet<int> Free { get; set; } = [];

    /// The draw whose winners she has seen, and the one up to which she knows what she has won.
    public ulong Looked { get; set; }
    public ulong Told { get; set; }

    /// When her client will hear of something new.
    public ulong Next { get; set; }
}
