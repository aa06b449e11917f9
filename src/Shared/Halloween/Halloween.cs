using System.Numerics;

namespace Hemline;

/// Lantern Night. A player may take so many lights (Totaltimes), and so many in a hundred are special finds. WordsInfo is who keeps the stall.
[Table("halloween.txt", Name = "HalloweenTemplate")]
public sealed record HalloweenTemplateData(
    [Names("activity.main")] int ActivityID, [Names("picture")] string BgPath, [Names("activityshop_base")] int ShopID, [Names("picture")] string WordsInfo,
    [Filled] int Totaltimes, [Filled] int SpecialRate);

public sealed partial class HalloweenTemplate
{
    [Sense]
    static void ComesAlone(IWritten written)
    {
        ActivityMainTemplate.ComeOneAtATime(written, ActivityType.Halloween);
        ActivityMainTemplate.HaveTheirOwn<HalloweenTemplateData>(written, "ActivityID", ActivityType.Halloween);
    }
}

/// A light beside a chapter's road; EffectPosition is its foot, and MaskPath hides half of it. It pays Reward1, as a special find Reward2, and RefreshTime later another one stands there.
/// Nobody sees it before its stage is open.
[Table("halloweenstage.txt", Name = "HalloweenstageTemplate")]
public sealed record HalloweenstageTemplateData(
    int ID, [Names("activity.main")] int ActivityID, [Names("chapters")] int ChapterID, [Names("picture")] string EffectPath, Vector2 EffectPosition,
    [Blank, Names("picture")] string MaskPath, [Blank] Vector2 MaskPosition, [Since(1), Names("picture")] string SpecialEffectPath,
    [Filled] TemplateIDCount[] Reward1, [Filled] TemplateIDCount[] Reward2, [Filled] int RefreshTime, [Since(2), Names("stage")] int StageID);

public sealed partial class HalloweenstageTemplate
{
    /// Those that appear with the same stage take turns: each evening another one burns, and never the same one twice running.
    /// An evening lasts until the hour at which the feast began.
    public static HalloweenstageTemplateData[] Tonight(ActivityMainData feast, ulong now)
    {
        var evening = (int)((now - Math.Min(now, feast.StartTime)) / Calendar.DaySeconds);
        return [.. All.Where(light => light.ActivityID == feast.ID).GroupBy(light => light.StageID, (stage, places) => TurnOf([.. places], stage, evening))];
    }

    /// After each round some leave one out, so that no two rounds look alike.
    static HalloweenstageTemplateData TurnOf(HalloweenstageTemplateData[] places, int stage, int evening)
    {
        var turn = evening;
        for (var round = 1; places.Length > 2 && round <= evening / places.Length; round++) turn += stage * round % 5 % 2;
        return places[turn % places.Length];
    }

    [Sense]
    static void Pays(IWritten written)
    {
        ActivityMainTemplate.HaveTheirOwn<HalloweenstageTemplateData>(written, "ActivityID", ActivityType.Halloween);
        foreach (var (light, line) in written.Rows<HalloweenstageTemplateData>())
        {
            if (light.Reward1.Length == 0) line.Blame("Reward1", "this light pays nothing");
            if (light.Reward2.Length == 0) line.Blame("Reward2", "this light pays nothing as a special find");
        }
    }
}

/// Allreceiveidarray: for each light that she has taken, and those that take turns with it, after which second another one burns.
public sealed record HalloweenData(int activityid, int totaltimes, int receivedtimes, Dictionary<int, ulong> allreceiveidarray, ShopData[] ShopDataArray);

public sealed record HalloweenReceiveData(int id, int rewardtype, int receivedtimes, Dictionary<int, ulong> allreceiveidarray, TemplateIDNumber[] items) : Reply
{
    public const int Usual = 1, Special = 2;
}

public partial interface IActivity
{
    HalloweenReceiveData receive_halloween(int activityid, int id);
}

public static partial class ErrorCode
{
    public const int LanternsAreOut = 14009, AllLanternsFound = 14010;
}
