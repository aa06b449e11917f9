using Nuq;

namespace Hemline;

/// Where the game comes from a publisher, his menu hangs at the edge, and his store sells.
public sealed class PublisherManager : Manager<PublisherManager>, ILogin
{
    public void LogIn(LoginResponseData_Player login) => Begin();

    public static void Begin()
    {
        if (!SdkPlugin.IsThere) return;
        IAPManager.Instance.SellAt(new PublisherStore());
        UI_NavigationDrawer.Open();
    }
}
