using System.Numerics;

namespace Hemline;

public enum ActivityType
{
    Dance = 1, Stage, ActivitySignIn, FirstBuy, TotalPay, Gacha, WebURL, JumpOnly, ClothingGuide, StageExchange, ExtendSignIn, Pray, FoolsDay,
    BirthdayParty, MyShopVIPCustomerDiscount, LimitAchievementActivity, Recall, SelectSuit, Halloween, ActivityCompose, ActivityTotalCost,
    ActivityLottery, ActivityExplore, ActivityMagazine, ActivityIntegral, BattlePass,
}

/// Something that goes on in the town for a while. The banner has a time of its own; LoadPrefab is the window that shows it, or a web page.
[Table("activity.main.txt", Name = "ActivityMainTemplate")]
public sealed record ActivityMainData(
    int ID, [Names("text")] string TopicNameIndex, ulong StartTime, ulong EndTime, [Spare] ulong ShopStartTime, [Blank] ulong ShopEndTime,
    [Spare] ulong SecondStageEndTime, [Spare, Names("stage")] int OpenLimit, [Spare, Names("picture")] string ImageIndex, [Names] string LoadPrefab, string LoadUIParam,
    [Column("ActivityDetails"), Spare, Names("text")] string ActivityDetailsNameIndex, [Blank, Names("item")] int CollectTemplateID, [Names("text")] string ActivityDescTextIndex,
    [Column("ActivityType")] ActivityType Type, [Spare, Names("story.0")] int FirstStory, [Spare, Names("story.0")] int SecondStory, [Spare] ulong SecondStoryUnlockTime, [Spare, Names("suit")] int SuitID, [Spare] int IsEvent,
    [Spare] string EventImgPatch, [Spare, Names] string BackgroundImage, ulong BannerStartTime, ulong BannerEndTime, [Names("picture")] string BannerImagePath,
    string Param1, string Param2, [Spare, Names("picture")] string TimeImgPath, [Spare] Vector2 TimeImgPos, [Spare] ulong ActivityBannerStartTime, [Spare] ulong ActivityBannerEndTime) : IPeriod
{
    /// What ends in that year or later stays.
    public const ulong FarAway = 4_000_000_000;

    /// Its shop may stay open for longer than the rest.
    public ulong LastEnd => ShopEndTime == 0 ? EndTime : ShopEndTime;

    /// What is said of it then never outlives it.
    public (ulong Start, ulong End) LastDay => (LastEnd - Calendar.DaySeconds, LastEnd);

    public bool HasDetails => ActivityDetailsNameIndex is not ("" or "None");

    public bool IsOpenAt(ulong now) => StartTime <= now && now < LastEnd;

    /// From its first poster until the last word about it.
    public bool IsAboutAt(ulong now) => Times.Where(time => time > 0).DefaultIfEmpty().Min() <= now && now < Times.Max();

    internal ulong[] Times => [StartTime, EndTime, LastEnd, SecondStageEndTime, BannerStartTime, BannerEndTime, ActivityBannerStartTime, ActivityBannerEndTime];

    /// What only counters of events take, so that it is worth nothing once they have closed. CollectTemplateID names nothing else.
    public static bool IsCurrency(ItemTemplateData? item) =>
        item?.Type is ItemType.ActivityPTPoint or ItemType.ActivityBrushMoney or ItemType.StageRewardCoin or ItemType.Lottery;
}

public sealed partial class ActivityMainTemplate
{
    /// Whatever comes round stands there for years ahead, and what is open changes only when something begins or ends.
    sealed record Spell(ulong Start, ulong End, ActivityMainData[] Open, ActivityMainData[] About, int Among);

    Spell? spell;

    static ActivityMainTemplate Table => TableManager.Instance.GetTable<ActivityMainTemplate>();

    public static IEnumerable<ActivityMainData> Of(ActivityType type) => By(static activity => activity.Type)[type];

    public static ActivityMainData[] OpenAt(ulong now) => Table.SpellAt(now).Open;

    /// Of which one may hear or see anything.
    public static ActivityMainData[] AboutAt(ulong now) => Table.SpellAt(now).About;

    /// When something has begun or ended the last time, and when it will again.
    public static (ulong Last, ulong Next) BordersAt(ulong now) => Table.SpellAt(now) is var spell ? (spell.Start, spell.End) : default;

    Spell SpellAt(ulong now)
    {
        if (spell is { } last && last.Start <= now && now < last.End && last.Among == Rows.Count) return last;
        ulong[] borders = [.. Rows.SelectMany(activity => activity.Times).Append(0ul).Append(ulong.MaxValue).Distinct().Order()];
        var next = Array.FindIndex(borders, time => time > now);
        return spell = new(borders[next - 1], borders[next], [.. Rows.Where(activity => activity.IsOpenAt(now))], [.. Rows.Where(activity => activity.IsAboutAt(now))], Rows.Count);
    }

    [Sense]
    static void LeadsSomewhere(IWritten written)
    {
        foreach (var (activity, line) in written.Rows<ActivityMainData>())
        {
            if (activity.EndTime == 0) line.Blame("EndTime", "it is never on: say until when");
            if (activity.Type != ActivityType.WebURL) written.MustBeWindow(activity.LoadPrefab, line, "LoadPrefab");
            // Once the last counter has closed, what is collected there is taken from players. The Trunk takes its own tickets on any day.
            if (activity.CollectTemplateID is not 0 and var item && activity.Type != ActivityType.Pray)
                if (!written.Has("item", $"{item}")) written.MustBe("item", $"{item}", line, "CollectTemplateID");
                else if (!ActivityMainData.IsCurrency(written.Get<ItemTemplate>().Find(item))) line.Blame("CollectTemplateID", $"{item} is good elsewhere, too, and would be taken from players when this is over");
        }
    }

    /// What activities of these kinds bring stands in such a table, which says whose it is. Each of them has something there, and no other has.
    internal static void HaveTheirOwn<TRow>(IWritten written, string title, params ActivityType[] kinds)
    {
        var rows = written.Rows<TRow>().Select(read => read.Line).ToLookup(line => line[title]);
        foreach (var (activity, line) in written.Rows<ActivityMainData>())
            if (kinds.Contains(activity.Type) && !rows.Contains($"{activity.ID}")) line.Blame("ID", $"{written.NameOf<TRow>()}.csv has nothing for this activity");
            else if (!kinds.Contains(activity.Type))
                foreach (var row in rows[$"{activity.ID}"]) row.Blame(title, $"nobody finds this there: activity {activity.ID} is of the kind {activity.Type}");
    }

    /// For kinds of which the game knows the one that is on.
    internal static void ComeOneAtATime(IWritten written, ActivityType kind)
    {
        (ActivityMainData Row, CsvLine Line)[] all = [.. written.Rows<ActivityMainData>().Where(read => read.Row.Type == kind).OrderBy(read => read.Row.StartTime)];
        foreach (var ((before, _), (activity, line)) in all.Zip(all.Skip(1)))
            if (activity.StartTime < before.LastEnd) line.Blame("StartTime", $"activity {before.ID} is still on: there is one of this kind at a time");
    }
}

[Module("activity")]
public partial interface IActivity
{
    /// What is remembered of her, by the activity's number. Only its kind can read it.
    [Reads] Dictionary<string, string> getAllActivityInfo();
}

public static partial class SyncFlag
{
    public const ulong Activity = 32768;
}
