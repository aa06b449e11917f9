namespace Hemline;

/// An issue of the town's paper. Each page names its picture, the cover first; what is written on the others are the texts Magazine.{Issue}.Page{page}.
[Table("magazine.txt", Name = "ActivityMagazineTemplate")]
public sealed record ActivityMagazineTemplateData(
    int ID, [Names("activity.main")] int ActivityID, TemplateIDCount[] Reward, [Names("text")] string MagazineNameText, [Names("picture")] string[] PageName)
{
    /// A year later the same one hangs there again.
    public int Issue => Edition.First(ID);
    public int TotalPage => PageName.Length;
    public ActivityMainData Activity => ActivityMainTemplate.Row(ActivityID);
}

public sealed partial class ActivityMagazineTemplate
{
    public static ActivityMagazineTemplateData? GetDataByActivityID(int activity) => All.FirstOrDefault(issue => issue.ActivityID == activity);

    [Sense]
    static void BelongsToAnActivity(IWritten written) => ActivityMainTemplate.HaveTheirOwn<ActivityMagazineTemplateData>(written, "ActivityID", ActivityType.ActivityMagazine);
}

/// Hasgotreward is 1 for whoever has read it to the end and was paid for it.
public sealed record MagazineData(int activityid, int hasgotreward);

public sealed record GetMagazineRewardData(int activityid, int hasgotreward, TemplateIDNumber[] items) : Reply;

public partial interface IActivity
{
    GetMagazineRewardData magazinereward(int activityid);
}

public static partial class ErrorCode
{
    public const int MagazineHasPaid = 14024;
}
