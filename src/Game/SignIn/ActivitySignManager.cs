/*
 * Keeps how often she has come to each sign-in activity, and the gift calendars that follow from
 * it. Login and later updates both end in LoadData, which replaces the records and the calendars
 * together; the questions about news, opening and end are answered from the records and the clock.
 * SignIn shows the gifts but leaves the records alone, as they change only through LoadData.
 */
namespace Hemline;

/// What activities hand out to whoever comes by.
public sealed class ActivitySignManager : Manager<ActivitySignManager>, ILogin, IChanges, IActivityKind
{
    ActivityDailycheckin[] records = [];
    Dictionary<int, SignItem[]> days = [];

    /// The first one that is open to her, or 0.
    public int Current => ActivitySignInTemplete.All.FirstOrDefault(row => IsOpen(row.ID))?.ID ?? 0;

    public void LogIn(LoginResponseData_Player login) => LoadData(login.activitycheckin);

    public void Take(UpdatePlayer_Data changes)
    {
        // Null means that this update says nothing about check-ins, so the known records stay.
        if (changes.activitycheckin != null) LoadData(changes.activitycheckin);
    }

    void LoadData(ActivityDailycheckin[] told)
    {
        // Must come before the calendars are built, because RecordOf searches this array. A record
        // with count 2 that is still waiting gives days 1 and 2 as signed and day 3 as the one to
        // take.
        records = told;
        days = ActivitySignInTemplete.All.ToDictionary(
            row => row.ID, row => RecordOf(row.ID) is var record ? SignItem.Calendar(row.SignDayDatas, record.count, record.status == Dailycheckin.Waiting) : []);
    }

    /// For what the server doesn't mention she has never come.
    public ActivityDailycheckin RecordOf(int activity) =>
        Array.Find(records, record => record.id == activity) ?? new(0, Dailycheckin.Waiting, activity);

    /// <summary>
    /// An activity without a calendar has no days, rather than null.
    /// </summary>
    public SignItem[] DaysOf(int activity) => days.GetValueOrDefault(activity) ?? [];
    public bool IsOpen(int activity) => RecordOf(activity).IsOpen((ulong)Clock.Now);

    public bool Is(ActivityType type) => type is ActivityType.ActivitySignIn or ActivityType.ExtendSignIn;
    /// <summary>
    /// One that hasn't started counts as there, too; after the start her own record decides.
    /// </summary>
    public bool IsThere(ActivityMainData activity) => (ulong)Clock.Now < activity.StartTime || IsOpen(activity.ID);
    public bool HasNews(ActivityMainData activity) => RecordOf(activity.ID).CanSign((ulong)Clock.Now);
    public bool IsDue(ActivityMainData activity) => HasNews(activity);

    /// It may have a second half for her.
    public ulong EndOf(ActivityMainData activity) => (ulong)Clock.Now >= activity.EndTime && IsOpen(activity.ID) ? activity.SecondStageEndTime : activity.EndTime;

    public static async Task SignIn(int activity) => Gifts.Show((await Server.User.activitycheckin(activity)).items);
}
