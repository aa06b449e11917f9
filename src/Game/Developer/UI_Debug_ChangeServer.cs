namespace Hemline;

public partial class UI_Debug_ChangeServer
{
    const string ServerName = "ServerName";

    static string CurrentName => PlayerPrefsEX.GetString(ServerName, isGlobal: true) is { Length: > 0 } name ? name : "Default";
    static string CurrentHost => UpdateManager.Instance.GameServer.GetLeftPart(UriPartial.Authority);

    /// Whoever is signed in here isn't signed in there: the other server sends her to the login.
    internal static void Choose(ServerListTemplateData server)
    {
        PlayerPrefsEX.SetString(ServerName, server.Name, isGlobal: true);
        PlayerPrefsEX.SetString(UpdateManager.ServerAddress, server.Address, isGlobal: true);
    }

    static void Reset()
    {
        PlayerPrefsEX.DeleteKey(ServerName, isGlobal: true);
        PlayerPrefsEX.DeleteKey(UpdateManager.ServerAddress, isGlobal: true);
    }
}

public partial class UI_Debug_ChangeServer_ServerList_Item
{
    bool IsCurrent => UpdateManager.ChosenServer == server.Address;
}
