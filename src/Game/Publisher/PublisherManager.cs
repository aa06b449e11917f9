using Nuq;

namespace Hemline;

/// Where the game comes from a publisher, his menu hangs at the edge, and his store sells.
public sealed class PublisherManager : Manager<PublisherManager>, ILogin
{
    public void LogIn(LoginResponseData_Player login)
    {
        if (SdkPlugin.IsThere) Begin();
    }

    /// He has come while she plays.
    public static void Begin()
    {
        IAPManager.Instance.SellAt(new PublisherStore());
        if (!UIManager.IsOpen(nameof(UI_NavigationDrawer))) UI_NavigationDrawer.Open();
    }
}
