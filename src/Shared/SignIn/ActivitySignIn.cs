namespace Hemline;

/// What an activity hands out to whoever comes by, one thing a day. Those with a second half stand in a file of their own.
[Table("activity.signin.txt", "activity.extendsignin.txt", Name = "ActivitySignInTemplete")]
public sealed record ActivitySignInTemplateData(
    [Column("ActivityID"), Names("activity.main")] int ID, [Column("Rewards"), Filled] TemplateIDCount[] SignDayDatas);

public sealed partial class ActivitySignInTemplete
{
    [Sense]
    static void BelongsToACalendar(IWritten written) =>
        ActivityMainTemplate.HaveTheirOwn<ActivitySignInTemplateData>(written, "ActivityID", ActivityType.ActivitySignIn, ActivityType.ExtendSignIn);
}

/// How far a player is with that. status is 0 while today's waits.
public sealed record ActivityDailycheckin(int count, int status, int id)
{
    bool IsComplete => count >= ActivitySignInTemplete.Row(id).SignDayDatas.Length;

    /// The second half is for those who came in the first, until they have everything.
    public bool IsOpen(ulong now) => ActivityMainTemplate.Row(id) is var activity && now < activity.EndTime
        ? activity.StartTime <= now
        : now < activity.SecondStageEndTime && count > 0 && !IsComplete;

    public bool CanSign(ulong now) => status == Dailycheckin.Waiting && !IsComplete && IsOpen(now);
}

public partial interface IUser
{
    UpdateSignin_Data activitycheckin(int id);
}

public sealed partial record LoginResponseData_Player
{
    public ActivityDailycheckin[] activitycheckin { get; set; } = [];
}

public sealed partial record UpdatePlayer_Data
{
    /// They come whole.
    public ActivityDailycheckin[]? activitycheckin { get; set; }
}
