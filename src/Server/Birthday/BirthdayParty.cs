namespace Hemline.GameServer;

/// A birthday that the whole town keeps, as one player finds it: she makes a wish a day and takes one of the day's gifts, and all wishes together make the cake grow.
sealed class BirthdayParty(Account player, World world, ActivityMainData activity)
{
    readonly ActivityBirthdayPartyData party = ActivityBirthdayPartyTemplate.Row(activity.ID);
    readonly Rows<BirthdayWish> wishes = world.Rows<BirthdayWish>();

    BirthdayVisit Visit
    {
        get => player.Get<BirthdayVisits>().All.GetValueOrDefault(activity.ID) ?? BirthdayVisit.First;
        set => player.Get<BirthdayVisits>().All[activity.ID] = value;
    }

    int Today => party.DayAt(world.Now);
    int LastWish => wishes.All(activity.ID, player.Id).Select(wish => wish.Day).DefaultIfEmpty().Max();

    public BirthdayInfoData Tell()
    {
        var townspeople = TownWishesAt(world.Now);
        var players = wishes.Count($"Activity = {activity.ID} AND Player <> {player.Id}") + wishes.All(activity.ID, player.Id).Length;
        return new(activity.ID, townspeople + players, townspeople, Today, LastWish, Visit.Received, Visit.ReceivedIndex, Visit.Steps, Steps());
    }

    /// Another one on the same day is the same one.
    public void Wish()
    {
        SendForgotten();
        if (LastWish != Today) wishes.Save(new(activity.ID, player.Id, Today, world.Now));
    }

    public TemplateIDNumber[] Take(int index)
    {
        if (LastWish != Today) throw new Refused(ErrorCode.PartyDayIsOver);
        if (Visit.Received == Today || party.DailyRewards.ElementAtOrDefault(Today - 1)?.ElementAtOrDefault(index) is not { } gift) throw new Refused(ErrorCode.NothingToClaim);
        Visit = Visit with { Received = Today, ReceivedIndex = index };
        return [.. player.Give(gift)];
    }

    /// Whoever has made a wish and chosen nothing by midnight gets the first of that day's gifts that isn't a second one for her.
    TemplateIDCount[] Choose()
    {
        var day = LastWish;
        if (day <= Visit.Received || day == Today && world.Now < activity.LastEnd) return [];
        var gifts = party.DailyRewards[day - 1];
        var index = Math.Max(0, Array.FindIndex(gifts, gift => !ItemTemplate.IsOneOfAKindInEvents(gift.TemplateID) || Post.Lacks(world, player, gift.TemplateID)));
        Visit = Visit with { Received = day, ReceivedIndex = index };
        return [gifts[index]];
    }

    public void SendForgotten()
    {
        if (Choose() is [_, ..] gift) Post.Send(world, player, "BirthdayParty.Wish", "", gift);
    }

    public TemplateIDNumber[] Claim(int index)
    {
        if (Steps().ElementAtOrDefault(index) is not { } step || step.limit >= world.Now || Visit.Steps.Contains(index)) throw new Refused(ErrorCode.NothingToClaim);
        Visit = Visit with { Steps = [.. Visit.Steps, index] };
        return [.. player.Give(new(step.templateid, step.num))];
    }

    /// What her last wish and the cake had for her in the end, and she has never claimed.
    public TemplateIDCount[] TakeLeft() => Post.Bundle(
        [.. Choose(), .. Steps().Where((step, index) => step.limit < activity.LastEnd && !Visit.Steps.Contains(index)).Select(step => new TemplateIDCount(step.templateid, step.num))]);

    Cfg_Global_Reward[] Steps()
    {
        var most = party.Wishes.Max();
        ulong[] times =
        [
            .. wishes.Where($"Activity = {activity.ID} AND Player <> {player.Id} ORDER BY Time LIMIT {most}")
                .Concat(wishes.All(activity.ID, player.Id)).Select(wish => wish.Time).Order(),
        ];
        return [.. party.AllServerReward.Zip(party.Wishes, (reward, wanted) => new Cfg_Global_Reward(ReachedAt(wanted, times), reward.TemplateID, reward.Count))];
    }

    /// Whatever the players have not wished by then, the townspeople have.
    ulong ReachedAt(int wanted, ulong[] times) =>
        Enumerable.Range(0, Math.Min(wanted, times.Length) + 1).Min(players => Math.Max(players == 0 ? 0 : times[players - 1], TimeOfTownWish(wanted - players)));

    int TownWishesAt(ulong time) => (int)((time - activity.StartTime) * (ulong)party.TownWishes / Calendar.DaySeconds);
    ulong TimeOfTownWish(int number) => activity.StartTime + ((ulong)number * Calendar.DaySeconds + (ulong)party.TownWishes - 1) / (ulong)party.TownWishes;
}

public sealed class BirthdayParties(Account player, World world) : IActivityState, IHeartbeat
{
    public object? StateOf(ActivityMainData activity) => activity.Type == ActivityType.BirthdayParty ? new BirthdayParty(player, world, activity).Tell() : null;

    /// Whoever is in town on those days is a guest, and gets her cake by mail if she has left it there.
    public void Beat()
    {
        var visits = player.Get<BirthdayVisits>().All;
        foreach (var activity in ActivityMainTemplate.Of(ActivityType.BirthdayParty))
            if (activity.IsOpenAt(world.Now) && player.HasHeardOf(activity))
            {
                visits.TryAdd(activity.ID, BirthdayVisit.First);
                new BirthdayParty(player, world, activity).SendForgotten();
                player.BeatAt(activity.LastEnd);
            }
            else if (activity.LastEnd <= world.Now && visits.ContainsKey(activity.ID))
            {
                var left = new BirthdayParty(player, world, activity).TakeLeft();
                visits.Remove(activity.ID);
                if (left.Length > 0) Post.Send(world, player, "BirthdayParty.Over", "", left);
            }
    }
}

/// What parties have given a player, by the number of the activity.
public sealed class BirthdayVisits
{
    public Dictionary<int, BirthdayVisit> All { get; set; } = [];
}

/// The day of the last gift, counted from 1, its place among those of that day, and the steps of the cake in the order in which she has claimed them.
public sealed record BirthdayVisit(int Received, int ReceivedIndex, int[] Steps)
{
    public static BirthdayVisit First { get; } = new(0, 0, []);
}

/// A wish that a player has made, one for each day of a party.
[Stored("Activity, Time")]
public sealed record BirthdayWish([Key] int Activity, [Key] string Player, [Key] int Day, ulong Time);
