/*
 * Keeps the wall of posters in step with ActivityManager, whose two lists it copies into events
 * and activities. Hang takes the copies: on opening, when one of the two events fires, and when
 * the look taken each second finds a difference. OnOpening has to hang them before OnOpen scrolls
 * and enters the activity asked for.
 */
namespace Hemline;

public partial class UI_Activity
{
    ActivityMainData[] events = [], activities = [];

    protected override void RegisterEvents()
    {
        Listen(ActivityManager.GetAllActivityInfoFinishEvent, Hang);
        Listen(ActivityManager.UIActivityRemoveEvent, Hang);
    }

    /// Where one page is empty, the other one is seen first.
    protected override void OnOpening()
    {
        Hang();
        if (events.Length == 0 && activities.Length > 0) RightToggle = true;
    }

    protected override async void OnOpen()
    {
        controls.ItemList.Position = scrollPosY;
        if (ActivityMainTemplate.GetData(OpenActivity) is { } wanted) ActivityManager.Enter(wanted);
        // Forgotten once used, so that it isn't entered a second time.
        OpenActivity = 0;
        while (true)
        {
            await Seconds(1);
            // Catches changes that no event has told of, and leaves the wall alone while both
            // lists are the same.
            if (!Same(events, ActivityManager.Events) || !Same(activities, ActivityManager.OnTheWall)) Hang();
        }
    }

    protected override void OnClose() => scrollPosY = controls.ItemList.Position;

    /// What has news comes into sight, so that the dot on the tab leads to another one.
    async void LookAtActivities()
    {
        RightToggle = true;
        await Seconds(0.1);
        // FindIndex gives -1 if nothing has news, and then the list stays where it is.
        if (Array.FindIndex(activities, ActivityManager.HasNewsOf) is >= 0 and var news) controls.ItemList.ScrollTo(news);
    }

    static bool Same(ActivityMainData[] some, ActivityMainData[] others) => some.AsSpan().SequenceEqual(others);

    void Hang()
    {
        (events, activities) = (ActivityManager.Events, ActivityManager.OnTheWall);
        // With place 4 and three events left it becomes 2. The inner Max is for an empty list,
        // where Clamp would throw at an upper bound of -1.
        place = Math.Clamp(place, 0, Math.Max(0, events.Length - 1));
    }

    public bool IsShown(ActivityMainData activity) => events[place] == activity;
}
