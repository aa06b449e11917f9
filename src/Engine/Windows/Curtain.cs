namespace Hemline;

/// Hides the change from one scene to another. It falls for the first who needs it, and rises after the last.
static class Curtain
{
    const string Window = "UI_Loading";
    const double Longest = 5;

    /// So long must everything be there: what has just come asks for its pictures when it is drawn.
    const int QuietFrames = 2;

    static int users;
    static Task? fall;

    /// Nobody sees what happens now.
    public static bool IsDown => users > 0 && fall is { IsCompleted: true };

    /// Goes on when the curtain covers the screen.
    public static Task Fall()
    {
        if (users++ == 0) fall = Open();
        return fall!;
    }

    /// A curtain that fails is no reason to stay.
    static async Task Open()
    {
        UIManager.OpenGlobal(Window);
        while (UIManager.Windows.FirstOrDefault(window => window.UIName == Window) is { IsOpen: false }) await Loop.Seconds(0);
    }

    /// Once the pictures of the new scene are there; late ones don't keep the player waiting for long.
    public static async Task Rise()
    {
        var latest = Clock.Time + Longest;
        for (var quiet = 0; quiet < QuietFrames && Clock.Time < latest; quiet = Pictures.AllAreHere && UIManager.AllAreBuilt ? quiet + 1 : 0) await Loop.Seconds(0);
        Pictures.ClearAwayUnseen();
        if (--users == 0) UIManager.Close(Window);
    }

    public static void Forget() => (users, fall) = (0, null);
}
