namespace Hemline.GameServer;

/// Whoever has been away for long is given some days of her own. For everybody else they don't exist.
public sealed class Homecomings(Account player, World world) : IActivityState, ILogin, IHeartbeat
{
    readonly Homecoming hers = player.Get<Homecoming>();

    long Today => Calendar.Today(world.Now);
    int DayNum => (int)(Today - Calendar.Today(hers.StartTime)) + 1;

    /// The game can stay open for weeks, so a visit isn't only a login.
    public void LogIn(LoginResponseData_Player login)
    {
        var lastDay = Math.Max(hers.LastDay, Calendar.Today(login.lastlogintime));
        Note();
        if (login.lastlogintime == 0) return;
        foreach (var row in RecallGiftRewardTemplate.All)
            if (ActivityMainTemplate.GetData(row.ActivityID) is { } activity && activity.IsOpenAt(world.Now)
                && Cells.Parse<int[]>(activity.Param2) is [var away, var days, ..] && Today - lastDay >= away) Begin(activity, days);
    }

    void Begin(ActivityMainData activity, int days)
    {
        (hers.Activity, hers.HasGift) = (activity.ID, false);
        (hers.StartTime, hers.EndTime) = (world.Now, Calendar.Tomorrow(world.Now) + (ulong)(days - 1) * Calendar.DaySeconds - 1);
        new ActivityMissions(player, world).Forget(activity.ID);
        new ActivityShops(player, world).Forget(ShopOf(activity));
    }

    public void Beat()
    {
        Note();
        if (hers.Activity != 0) player.BeatAt(hers.EndTime + 1);
    }

    /// She is here today. What she has earned and never fetched comes by mail when her days are over, and so does what her coat has brought.
    void Note()
    {
        if (hers.LastDay < Today) hers.LastDay = Today;
        if (hers.Activity == 0 || world.Now <= hers.EndTime) return;
        var gift = hers.HasGift ? null : Row?.Rewards;
        TemplateIDCount[] left = [.. gift ?? [], .. new ActivityMissions(player, world).TakeLeft(hers.Activity, Given)];
        if (left.Length > 0) Post.Send(world, player, "Recall.Over", "", left);
        hers.Activity = 0;
        player.Notify(SyncFlag.Activity);
    }

    /// Not if they only begin long after today: a clock was ahead, and she hasn't been away.
    bool IsOn(ActivityMainData activity) => activity.ID == hers.Activity && DayNum >= 0 && world.Now <= hers.EndTime;

    static int ShopOf(ActivityMainData activity) => Cells.Parse<int>(activity.Param1);
    RecallGiftRewardTemplateData? Row => RecallGiftRewardTemplate.GetDataByActivityID(hers.Activity);

    public int ShopOf(ActivityMainData activity, string? season) => IsOn(activity) ? ShopOf(activity) : 0;

    public ActivityMissionGroup[] MissionsOf(ActivityMainData activity) => IsOn(activity) ? Given : [];

    /// What a day asks counts from then on to the end.
    ActivityMissionGroup[] Given =>
    [
        .. (Row?.Days ?? []).Take(DayNum).Select((missions, day) =>
            new ActivityMissionGroup($"{day + 1}", missions, hers.StartTime + (ulong)day * Calendar.DaySeconds, hers.EndTime + 1)),
    ];

    public object? StateOf(ActivityMainData activity)
    {
        if (!IsOn(activity)) return null;
        var goals = new ActivityMissions(player, world);
        return new RecallData(
            activity.ID, hers.HasGift ? 1 : 0, Given.ToDictionary(missions => $"{activity.ID}_{missions.Name}", missions => goals.Tell(activity.ID, missions)),
            DayNum, new ActivityShops(player, world).Tell(ShopOf(activity)), hers.StartTime, hers.EndTime);
    }

    public void TakeGift(ActivityMainData activity)
    {
        if (!IsOn(activity) || Row is not { } row) throw new Refused(ErrorCode.ActivityOver);
        if (hers.HasGift) throw new Refused(ErrorCode.NothingToClaim);
        hers.HasGift = true;
        foreach (var gift in row.Rewards) player.Grant(gift);
    }
}

/// When a player was last here, and the days that she was given when she came back.
public sealed class Homecoming
{
    public long LastDay { get; set; }

    /// 0 if there are none.
    public int Activity { get; set; }
    public ulong StartTime { get; set; }
    public ulong EndTime { get; set; }
    public bool HasGift { get; set; }
}
