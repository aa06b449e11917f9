using System.Numerics;

namespace Hemline;

/// A birthday that the whole town keeps. DailyRewards: what is offered on each day, of which everybody takes one thing.
/// AllServerReward is paid to everybody, one after the other, once the town has made as many wishes as Wishes says; people who live there make TownWishes a day.
/// SpriteOfStep: the cake before the first of these steps, and after each.
[Table("activity.birthdayparty.txt", Name = "ActivityBirthdayPartyTemplate")]
public sealed record ActivityBirthdayPartyData(
    [Names("activity.main")] int ActivityID, TemplateIDCount[][] DailyRewards, TemplateIDCount[] AllServerReward, [Filled] int[] Wishes,
    [Filled] int TownWishes, string BgPathImg, [Names("text")] string[] PlayerNumStep, [Names("text")] string SelectTitleText, [Names("picture")] string[] SpriteOfStep,
    string GotoOtherUI, string BubbleInfo)
{
    public PartyLink[] Links { get; } = [.. Entries(GotoOtherUI).Select(PartyLink.Parse).OfType<PartyLink>()];
    public PartyBubble[] Bubbles { get; } = [.. Entries(BubbleInfo).Select(PartyBubble.Parse).OfType<PartyBubble>()];

    ulong StartTime => ActivityMainTemplate.Row(ActivityID).StartTime;

    /// Counted from 1. They change at midnight; the last one lasts until the party is over.
    public int DayAt(ulong now) => (int)Math.Clamp(Calendar.Today(now) - Calendar.Today(StartTime) + 1, 1, DailyRewards.Length);

    public ulong StartOf(int day) => day == 1 ? StartTime : Calendar.Tomorrow(StartTime + (ulong)(day - 2) * Calendar.DaySeconds);

    /// Their times are those of the first year, and come round with the party.
    public PartyBubble? BubbleAt(ulong now) =>
        Array.Find(Bubbles, bubble => bubble.HoldsAt(now - (StartTime - ActivityMainTemplate.Row(Edition.First(ActivityID)).StartTime)));

    static string[] Entries(string cell) => cell.Split('|', StringSplitOptions.RemoveEmptyEntries);
}

public sealed partial class ActivityBirthdayPartyTemplate
{
    [Sense]
    static void HasACakeForEachStep(IWritten written)
    {
        ActivityMainTemplate.HaveTheirOwn<ActivityBirthdayPartyData>(written, "ActivityID", ActivityType.BirthdayParty);
        foreach (var (party, line) in written.Rows<ActivityBirthdayPartyData>())
        {
            var steps = party.AllServerReward.Length;
            if (party.Wishes.Length != steps) line.Blame("Wishes", $"{party.Wishes.Length} numbers for {steps} steps");
            if (party.PlayerNumStep.Length != steps) line.Blame("PlayerNumStep", $"{party.PlayerNumStep.Length} texts for {steps} steps");
            if (party.SpriteOfStep.Length != steps + 1) line.Blame("SpriteOfStep", $"{party.SpriteOfStep.Length} cakes: there is one before the first of {steps} steps, and one after each");
            if (party.TownWishes < 1) line.Blame("TownWishes", "without the town the cake may never grow");
            if (written.Get<ActivityMainTemplate>().Find(party.ActivityID) is { } activity && (activity.EndTime - activity.StartTime) / Calendar.DaySeconds is var days && days != (ulong)party.DailyRewards.Length)
                line.Blame("DailyRewards", $"gifts for {party.DailyRewards.Length} days, and it lasts {days}");
            foreach (var link in party.Links) written.MustBeWindow(link.Window, line, "GotoOtherUI");
        }
    }
}

/// A way from the party to somewhere else: "x,y;picture;text;kind of activity;window;parameter".
public sealed record PartyLink(Vector2 Place, string Icon, string Text, ActivityType Type, string Window, string Parameter)
{
    internal static PartyLink? Parse(string cell) => cell.Split(';') is [var place, var icon, var text, var type, var window, var parameter]
        ? new(Cells.Parse<Vector2>(place), icon, text, Cells.Parse<ActivityType>(type), window, parameter)
        : null;
}

/// What somebody says beside the cake for a while: "text;x,y;start,end".
public sealed record PartyBubble(string Text, Vector2 Place, ulong StartTime, ulong EndTime) : IPeriod
{
    internal static PartyBubble? Parse(string cell) => cell.Split(';') is [var text, var place, var time] && time.Split(',') is [var start, var end]
        ? new(text, Cells.Parse<Vector2>(place), Calendar.Here(Cells.Parse<ulong>(start)), Calendar.Here(Cells.Parse<ulong>(end)))
        : null;
}

/// A step of the cake. It can be claimed after the second of its limit; while that lies ahead, it says when the town will be there without further help.
public sealed record Cfg_Global_Reward(ulong limit, int templateid, int num);

/// How a party stands for one player. Total is how many wishes the town has made, townspeople of them by those who live there.
/// Index counts the days from 1; wished and received are the days on which she last did so. ReceivedGlobal: the steps that have paid her, the latest last.
public sealed record BirthdayInfoData(
    int id, int total, int townspeople, int index, int wished, int received, int receivedIndex, int[] receivedGlobal, Cfg_Global_Reward[] cfg_global_reward);

public sealed record BirthdayInfo(BirthdayInfoData info);

/// Index is the place of a daily gift among those of its day.
public sealed record BirthdayGetRewardData(BirthdayInfoData info, int index, TemplateIDNumber[] items) : Reply;

public partial interface IActivity
{
    [Reads] BirthdayInfo getInfoOfBirthday(int id);
    BirthdayInfo doWishOfBirthday(int id);
    BirthdayGetRewardData getWishedRewardOfBirthday(int id, int index);
    BirthdayGetRewardData getGlobalRewardOfBirthday(int id, int index);
}

public static partial class ErrorCode
{
    /// She still saw yesterday's gifts.
    public const int PartyDayIsOver = 585905;
}
