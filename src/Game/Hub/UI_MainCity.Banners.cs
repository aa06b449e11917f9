namespace Hemline;

// What goes on in the town: pictures that slide by, and the way to each of them.
public partial class UI_MainCity
{
    const double BannerSeconds = 5;

    ActivityMainData[] banners = [];
    int index;
    double turnsAt;

    /// It makes room for what she says.
    bool HasBanner => banners.Length > 0 && says == null;

    /// Nobody is sent up the road for a contest that isn't there.
    void InitBanner()
    {
        banners = [.. ActivityMainTemplate.AboutAt((ulong)Clock.Now).Where(row => ActivityManager.IsActivityHomeBannerOpen(row) && (hasContest || row.LoadPrefab != nameof(UI_Stage))).OrderByDescending(row => ActivityManager.NewSince(row) ?? row.BannerStartTime)];
        index = Math.Clamp(index, 0, Math.Max(0, banners.Length - 1));
    }

    /// One line has room: whatever ends says when, and the rest what it is.
    public static string LineOf(ActivityMainData activity) =>
        ActivityManager.PhaseOf(activity) is ActivityPhase.Running or ActivityPhase.Ending && !ActivityManager.Stays(activity)
            ? ActivityManager.TimeOf(activity)
            : Localization.GetText(activity.ActivityDescTextIndex);

    public bool IsShown(ActivityMainData activity) => banners[index] == activity;

    /// Whoever turns them herself has five seconds to read.
    void WaitForReader() => turnsAt = Clock.Time + BannerSeconds;

    async void TurnBanners()
    {
        WaitForReader();
        while (true)
        {
            await Seconds(Math.Max(0, turnsAt - Clock.Time));
            if (Clock.Time < turnsAt) continue;
            if (banners.Length > 1 && !isViewing && !Ambience.Rests) controls.Banners.Turn(1);
            WaitForReader();
        }
    }
}
