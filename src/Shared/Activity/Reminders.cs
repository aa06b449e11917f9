using System.Numerics;

namespace Hemline;

public enum EventRemindType { Normal = 1, UI, VIPCard, BoxGacha }

/// What a player is told of when she comes home. Normal shows a picture with a way to LoadPrefab, the others open that window itself.
[Table("event.remind.txt", Name = "EventRemindTemplate")]
public sealed record EventRemindData(
    int ID, EventRemindType Type, ulong StartTime, ulong EndTime, [Names("picture")] string ImageIndex, [Names("window")] string LoadPrefab, int Sort, bool IsEveryTime,
    [Blank, Names("activity.main")] int ActivityID, string SpecialParam, [Spare, Names("picture")] string TimeImgPath, [Spare] Vector2 TimeImgPos) : IPeriod;

public sealed partial class EventRemindTemplate
{
    public static EventRemindData[] DueAt(ulong now) => [.. All.Where(row => row.HoldsAt(now)).OrderBy(row => row.Sort)];
}
