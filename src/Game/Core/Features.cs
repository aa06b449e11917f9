namespace Hemline;

/// All that managers take part in. The build lists them, so nobody is entered here.
public static partial class Features
{
    /// What fails in one feature keeps no other from its part.
    internal static void LogIn(LoginResponseData_Player login)
    {
        foreach (var manager in logins) Loop.Run(told => manager().LogIn(told), login);
    }

    internal static void Take(UpdatePlayer_Data changes)
    {
        foreach (var manager in changed) Loop.Run(told => manager().Take(told), changes);
    }

    /// Whether something waits behind the door to that window.
    public static bool HasNews(string window) => CountNews(window) > 0;

    /// The next thing that is due at home.
    internal static async Task<bool> Show(Func<Task<bool>> due)
    {
        try
        {
            return await due();
        }
        catch (OperationCanceledException)
        {
            return false;
        }
        catch (Exception error)
        {
            Loop.Report(error);
            return false;
        }
    }

    static int Count(bool isThere) => isThere ? 1 : 0;
    static int Count(int howMany) => howMany;

    static Task<bool> Done(Action show)
    {
        show();
        return Task.FromResult(false);
    }

    static async Task<bool> Done(Func<Task> show)
    {
        await show();
        return false;
    }

    static Task<bool> Done(Func<bool> show) => Task.FromResult(show());
}
