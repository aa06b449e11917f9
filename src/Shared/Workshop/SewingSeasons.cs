namespace Hemline;

/// A season of sewing. Of so many patterns each player may choose, each takes half of everything until the season ends. Both ends count.
[Table("activitycompose_seasons.txt", Name = "ActivityComposeTemplate")]
public sealed record ActivityComposeTemplateData(int ID, ulong StartTime, ulong EndTime, [Filled] int ActivityTimes)
{
    public bool IsOpenAt(ulong now) => StartTime <= now && now <= EndTime;
}

public sealed partial class ActivityComposeTemplate
{
    public static ActivityComposeTemplateData? At(ulong now) => All.FirstOrDefault(season => season.IsOpenAt(now));
}

/// What a player has chosen in the season that is on. Without one its number is 0.
public sealed record ActivityComposeData(int activityid, int seasonid, int[] selectblueprintid);

public sealed record SetHalfBlueprintResponse(int seasonid, int[] selectblueprintid) : Reply;

public partial interface IActivity
{
    SetHalfBlueprintResponse setcomposeactivity(int seasonid, int blueprintid);
}
