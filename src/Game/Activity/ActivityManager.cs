namespace Hemline;

/// What goes on in the town now.
public static class ActivityManager
{
    public static readonly Event GetAllActivityInfoFinishEvent = new("ActivityManager.GetAllActivityInfoFinishEvent");
    public static readonly Event UIActivityRemoveEvent = new("UIActivityRemoveEvent");

    public static bool IsActivityOpen(int id) => ActivityMainTemplate.GetData(id)?.IsOpenAt((ulong)Clock.Now) == true;

    public static bool IsActivityHomeBannerOpen(ActivityMainData activity) =>
        activity.BannerStartTime <= (ulong)Clock.Now && (ulong)Clock.Now < activity.BannerEndTime
        && (activity.Type != ActivityType.ExtendSignIn || ActivitySignManager.Instance.IsOpen(activity.ID));
}
