namespace Hemline;

/// The game servers among which developers choose. Every table in content/ is sent to players, so this one lies with the settings.
[Table("server_list.csv")]
public sealed record ServerListTemplateData(int ID, [Column("ServerName")] string Name, string Address);

public partial class UI_Debug_ChangeServer
{
    const string ServerName = "ServerName";

    readonly IReadOnlyList<ServerListTemplateData> servers = Read(House.Setting(new ServerListTemplate().GetFileName()[0]));

    static string CurrentName => PlayerPrefsEX.GetString(ServerName, isGlobal: true) is { Length: > 0 } name ? name : "Default";
    static string CurrentHost => UpdateManager.Instance.GameServer.GetLeftPart(UriPartial.Authority);

    static IReadOnlyList<ServerListTemplateData> Read(string path)
    {
        var (table, file) = (new ServerListTemplate(), new CsvFile(path, File.Exists(path) ? File.ReadAllText(path) : null));
        table.ReadCsv(file);
        foreach (var fault in file.Faults) Log.Warn($"{fault}");
        return table.Rows;
    }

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
