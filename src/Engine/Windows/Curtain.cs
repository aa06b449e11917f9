namespace Hemline;

/// Hides the change from one scene to another. It falls for the first who needs it, and rises after the last.
static class Curtain
{
    const string Window = "UI_Loading";
    const double Shortest = 0.2, Longest = 5;

    static int users;
    static Task? fall;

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
        // They are asked for when the scene is first drawn.
        await Loop.Seconds(Shortest);
        while (!Pictures.AllAreHere && Clock.Time < latest) await Loop.Seconds(0);
        if (--users == 0) UIManager.Close(Window);
    }

    public static void Forget() => (users, fall) = (0, null);
}
