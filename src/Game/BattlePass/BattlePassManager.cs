/*
 * Keeps the battle pass season as the server last told of it, and works out levels, claimable
 * rewards and missions from that. News comes as an activity's JSON, among a player's changes or by
 * SendGetActivityInfo, and ends up in the private Take, which replaces Levels, Pass and missions
 * and then fires the refresh event. The other Send methods make requests and at most show the
 * gifts in the reply; they don't set the state from it. The static SeasonWith reads only the
 * templates and the clock, so it works without a running season.
 */
using System.Text.Json;

namespace Hemline;

/// A mission of the season, and how far she is.
public sealed record BattlePassMission(DailyMissionInfo Progress, BattlePassMissionTemplateData ConfigData)
{
    /// <summary>
    /// Asked of the clock at each reading, so a mission can drop out of the lists without any word
    /// from the server.
    /// </summary>
    public bool IsCurrent => ConfigData.HoldsAt((ulong)Clock.Now);
}

/// What a track pays in all of one thing.
public sealed record BattlePassReward(int TemplateID, int Count, bool IsKeyLevel)
{
    /// Clothes come first.
    public static BattlePassReward[] Merge(IEnumerable<(BattlePassRewardTemplateData Row, BattlePassRewardType Track)> prizes) =>
    [
        .. from prize in prizes
           where prize.Row.RewardOf(prize.Track) != null
           group prize by prize.Row.RewardOf(prize.Track)!.TemplateID into same
           orderby Items.RowOf(same.Key)?.Type != ItemType.Equip, !same.Any(prize => prize.Row.IsKeyLevel)
           select new BattlePassReward(same.Key, same.Sum(prize => prize.Row.RewardOf(prize.Track)!.Count), same.Any(prize => prize.Row.IsKeyLevel)),
    ];
}

/// The season that is on, as the server last told of it.
public sealed class BattlePassManager : Manager<BattlePassManager>, IActivityKind, IChanges
{
    BattlePassMission[] missions = [];

    /// Without a season there is nothing to win.
    public BattlePassData Pass { get; private set; } = new(0, 0, BattlePassRewardType.Free, [[], [], []]);
    /// <summary>
    /// One row per level, the first for level 1, with rising scores. ScoreToLevel counts these rows
    /// and ScoreOf picks one by its position, so both depend on that order.
    /// </summary>
    public BattlePassRewardTemplateData[] Levels { get; private set; } = [];

    public ActivityMainData? Activity => ActivityMainTemplate.GetData(Pass.id);

    public int CurLevel => ScoreToLevel(Pass.exp);
    public int MaxLevel => Levels.Length;
    /// <summary>
    /// Without a season there are no rows, and level 0 counts as the highest.
    /// </summary>
    public bool IsMaxLevel => CurLevel == MaxLevel;

    /// Within the current level, and how much that takes.
    public int CurProgress => Pass.exp - ScoreOf(CurLevel);
    /// <summary>
    /// It is 0 at the highest level, because ScoreOf stops at the last row.
    /// </summary>
    public int CurMaxExp => ScoreOf(CurLevel + 1) - ScoreOf(CurLevel);
    /// <summary>
    /// The highest level is asked for first, as the division would have 0 below the line there.
    /// With rows at 100, 250 and 450, a score of 300 is 50 of 200 into level 2, a share of 0.25.
    /// </summary>
    public float Share => IsMaxLevel ? 1 : (float)CurProgress / CurMaxExp;

    public bool HasRewardCanGet => Levels.Any(HasLevelRewardCouldBeGot);
    public bool HasWeekMissionComplete => Claimable(isQuarter: false).Length > 0;
    public bool HasQuarterMissionComplete => Claimable(isQuarter: true).Length > 0;

    /// <summary>
    /// Counts the rows that the score has reached. With rows at 100, 250 and 450, 300 gives level
    /// 2, 250 does too, and 99 gives level 0.
    /// </summary>
    public int ScoreToLevel(int score) => Levels.Count(row => row.Score <= score);
    /// <summary>
    /// Level 0 has no row and starts at 0. A level beyond the last gets the last row's score.
    /// </summary>
    public int ScoreOf(int level) => level == 0 ? 0 : Levels[Math.Min(level, MaxLevel) - 1].Score;
    public bool HasLevelRewardCouldBeGot(BattlePassRewardTemplateData row) => Enum.GetValues<BattlePassRewardType>().Any(track => Pass.CanClaim(row, track));

    /// What can be claimed comes first, then what is nearly done.
    public BattlePassMission[] GetMissions(bool isQuarter) =>
    [
        .. from mission in missions
           where mission.ConfigData.IsQuarter == isQuarter && mission.IsCurrent
           orderby mission.Progress.status descending, (float)mission.Progress.value / mission.ConfigData.Count descending, mission.Progress.id
           select mission,
    ];

    /// <summary>
    /// Built on GetMissions, so a finished mission whose time is over isn't offered, even though
    /// the server's list still has it.
    /// </summary>
    public int[] Claimable(bool isQuarter) => [.. GetMissions(isQuarter).Where(mission => mission.Progress.status == MissionStatus.Complete).Select(mission => mission.Progress.id)];

    /// The season that pays it now, or else the next one that will.
    public static ActivityMainData? SeasonWith(int item) =>
        ActivityMainTemplate.All.Where(season => season.Type == ActivityType.BattlePass && (ulong)Clock.Now < season.EndTime && Pays(season, item)).MinBy(season => season.StartTime);

    /// <summary>
    /// A track that pays nothing in a row gives null here, which equals no item.
    /// </summary>
    static bool Pays(ActivityMainData season, int item) =>
        BattlePassRewardTemplate.All.Any(row => row.ActivityID == season.ID && Array.Exists(Enum.GetValues<BattlePassRewardType>(), track => row.RewardOf(track)?.TemplateID == item));

    public bool Is(ActivityType type) => type == ActivityType.BattlePass;
    public void Take(ActivityMainData activity, string state) => Take(JsonSerializer.Deserialize<BattlePassActivityInfo>(state)!);
    /// <summary>
    /// Only the season that is held in Pass can have news; another activity of this kind gets
    /// false.
    /// </summary>
    public bool HasNews(ActivityMainData activity) => activity.ID == Pass.id && (HasRewardCanGet || HasWeekMissionComplete || HasQuarterMissionComplete);
    public void Open(ActivityMainData activity) => UI_BattlePass.Open();

    /// <summary>
    /// Counts what is still to be had, including levels she hasn't reached yet, and leaves out what
    /// she has already taken on that track.
    /// </summary>
    public bool Awards(ActivityMainData activity, int item) =>
        activity.ID == Pass.id && Levels.Any(row => Array.Exists(Enum.GetValues<BattlePassRewardType>(), track => row.RewardOf(track)?.TemplateID == item && !Pass.IsGotAward(row.Level, track)));

    public void Take(UpdatePlayer_Data changes)
    {
        // Null says nothing about the battle pass, so the last known state stays.
        if (changes.battlepass != null) Take(changes.battlepass);
    }

    void Take(BattlePassActivityInfo told)
    {
        // Compared with the old Pass, so it has to come before the next line: afterwards the ids
        // would be equal and the last season's rows would stay. Within one season the rows are
        // kept.
        if (told.battlepass.id != Pass.id) Levels = BattlePassRewardTemplate.GetAllLevelRewards(told.battlepass.id);
        Pass = told.battlepass;
        // Pass.id is part of the key, so Pass must be the new one by now. Progress without a row
        // in the template is dropped, which is why ConfigData can be relied on elsewhere.
        missions =
        [
            .. from progress in told.mission
               let row = BattlePassMissionTemplate.GetData((Pass.id, progress.id))
               where row != null
               select new BattlePassMission(progress, row),
        ];
        // Fired last, so that listeners find levels, pass and missions from the same answer.
        UI_BattlePass.UI_RefreshActivityEvent.Fire();
    }

    /// <summary>
    /// Asks about the season held in Pass, so one must have been taken in before. Unlike the
    /// requests below, it can be awaited and renews the state itself.
    /// </summary>
    public async Task SendGetActivityInfo() => Take(await Server.Activity.getactivityinfo(Pass.id));

    public async void SendGetReward(int level, BattlePassRewardType track) => Show(await Server.Activity.get_battlepass_reward(Pass.id, level, track));
    public async void SendBuyTicket(int num) => Show(await Server.Activity.buy_battlepass_ticket(Pass.id, num));
    public async void SendBuyScore(int num) => Show(await Server.Activity.buy_battlepass_exp(Pass.id, num));
    /// <summary>
    /// Takes a single mission or all that Claimable returns, in one request.
    /// </summary>
    public async void SendGetMissionReward(params int[] missions) => Show(await Server.Mission.get_battlepassmission_reward(Pass.id, missions));
    /// <summary>
    /// The reply isn't used here, so no gifts are shown for it.
    /// </summary>
    public async void SendCompleteMission(int mission) => await Server.Mission.finish_battlepassmission(Pass.id, mission);

    static void Show(BattlePassReply reply) => Gifts.Show(reply.items);
}
