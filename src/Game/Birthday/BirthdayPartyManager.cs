using System.Text.Json;

namespace Hemline;

/// Something that hangs on the line: its day, counted from 1, and its place among the others.
public sealed record PartyGift(int Day, int Place, TemplateIDCount Item);

public sealed record PartyDay(ulong StartTime, PartyGift[] Gifts);

/// A town's birthday as the server last told of it. Days change and steps open by the clock.
public sealed record TownParty(BirthdayInfoData Info)
{
    static ulong Now => (ulong)Clock.Now;

    /// Nobody has wished for anything yet.
    public static TownParty Awaited(int activity) => new(new BirthdayInfoData(
        activity, total: 0, townspeople: 0, index: 1, wished: 0, received: 0, receivedIndex: 0, receivedGlobal: [],
        [.. ActivityBirthdayPartyTemplate.Row(activity).AllServerReward.Select(reward => new Cfg_Global_Reward(ulong.MaxValue, reward.TemplateID, reward.Count))]));

    public ActivityBirthdayPartyData Row { get; } = ActivityBirthdayPartyTemplate.Row(Info.id);

    /// The steps of the cake by their places. What she has had of it stands last.
    public int[] Steps { get; } = [.. Enumerable.Range(0, Info.cfg_global_reward.Length).OrderBy(step => Info.receivedGlobal.Contains(step))];

    public PartyDay[] Days { get; } =
    [
        .. ActivityBirthdayPartyTemplate.Row(Info.id).DailyRewards.Select((gifts, day) => new PartyDay(
            ActivityBirthdayPartyTemplate.Row(Info.id).StartOf(day + 1), [.. gifts.Select((gift, place) => new PartyGift(day + 1, place, gift))])),
    ];

    public int Today => Row.DayAt(Now);
    public PartyGift[] Gifts => Days.ElementAtOrDefault(Today - 1)?.Gifts ?? [];
    public bool HasWished => Info.wished == Today;
    public bool CanGetDailyReward => Info.received != Today;
    public bool IsTaken(int gift) => !CanGetDailyReward && Info.receivedIndex == gift;

    /// So many steps has the cake grown.
    public int StepOfAllServer => Info.cfg_global_reward.Count(step => step.limit <= Now);
    public bool IsPaid(int step) => Info.receivedGlobal.Contains(step);
    public bool CanClaim(int step) => Info.cfg_global_reward[step].limit < Now && !IsPaid(step);
    public bool CanGetAllServerReward => Array.Exists(Steps, CanClaim);
}

/// Knows the birthdays that the whole town keeps, and does what a player can do there.
public sealed class BirthdayPartyManager : Manager<BirthdayPartyManager>, IActivityKind
{
    readonly Dictionary<int, TownParty> parties = [];

    public bool Is(ActivityType type) => type == ActivityType.BirthdayParty;
    public void Take(ActivityMainData activity, string state) => Keep(JsonSerializer.Deserialize<BirthdayInfoData>(state)!);
    public bool HasNews(ActivityMainData activity) => PartyOf(activity.ID) is { } party && (party.CanGetDailyReward || party.CanGetAllServerReward);
    public bool IsDue(ActivityMainData activity) => HasNews(activity);

    public string Farewell => Texts.UI_ActivityBirthdayParty.Over;

    /// How it began is told before the first wish, how it ended on the last evening.
    public void Open(ActivityMainData activity) => ActivityStories.Open(activity);

    public TownParty? PartyOf(int activity) => parties.GetValueOrDefault(activity);

    public async Task GetInfo(int activity) => Keep((await Server.Activity.getInfoOfBirthday(activity)).info);
    public async Task DoWish(int activity) => Keep((await Server.Activity.doWishOfBirthday(activity)).info);
    public async Task GetWishedReward(int activity, int gift) => Show(await Server.Activity.getWishedRewardOfBirthday(activity, gift));
    public async Task GetGlobalReward(int activity, int step) => Show(await Server.Activity.getGlobalRewardOfBirthday(activity, step));

    void Show(BirthdayGetRewardData reply)
    {
        Keep(reply.info);
        Gifts.Show(reply.items);
    }

    void Keep(BirthdayInfoData info) => parties[info.id] = new(info);
}
