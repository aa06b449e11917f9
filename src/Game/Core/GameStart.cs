namespace Hemline;

/// Brings the game up, from its files to the first windows that are always there.
public static class GameStart
{
    /// The folder that holds src and content.
    public static string Folder => House.Folder;

    /// What the content builder makes of it, for the content server.
    public static string Delivery => House.Delivery;

    /// What comes with the game.
    public static string Package => House.IsShipped ? Delivery : Delivery + ".package";

    public static string Sources => House.Templates;

    static Action start = () => { };
    static LevelLauncher? launcher;

    /// Straight to the first windows that are always there, with all content as if it had come with the game.
    public static void Run(IConnection connection, bool stepped, string language = "en")
    {
        Begin(connection, stepped);
        _ = new UpdateManager(new("", ServerInfo.VersionFor(language), ResourceType.High), new ContentStore(Delivery, language))
        {
            ServerMapping = new() { AppVersion = [ServerInfo.AppVersion], VIPCard = 1, KVDNSwitch = 1, NPCCGKVDNSwitch = 1, KVDNSaveTexturePath = "http://here/gallery" },
        };
        ReadTemplates();

        UI_Scene.Open();
        UI_TopBar.Open();
        UI_BottomBar.Open();
    }

    /// As a player sees it: from the first picture over the update to the title.
    public static void Launch(IConnection connection, ServerInfo version, string shipped, bool stepped)
    {
        start = () =>
        {
            Begin(connection, stepped);
            _ = new UpdateManager(version, new ContentStore(shipped, version.Language, Path.Combine(Device.Folder, "content")));
            ReadTemplates();
            launcher = new();
            launcher.Start();
        };
        start();
    }

    /// With the next frame, so that whoever asked for it can finish.
    internal static void Restart() => Loop.After(0, () =>
    {
        launcher?.End();
        start();
    });

    static void Begin(IConnection connection, bool stepped)
    {
        UIManager.CloseAll();
        Session.End();
        StatisticsManager.Instance.Kelbra.End();
        Loop.Start(stepped);
        PlayerPrefsEX.Open(Path.Combine(Device.Folder, "settings.json"));
        StatisticsManager.Instance.Kelbra.Init();
        KelbraSDKInit.Init();
        AudioManager.Restart();
        Player.Me = new();
        OpenNames.Enter();
        Server.Connection = connection;
        Pictures.Fetch = WebPictures.Fetch;
        Global.IsOver = false;
    }

    /// Also while the game runs, after one of them was saved.
    public static void ReadTemplates()
    {
        Look.Load(Sources);
        TemplateStore.Load(Sources, Templates.Create, Templates.MakeWidget);
        UIManager.BuildAnew();
    }

    /// The builder has delivered something new. Windows that only lack pictures get them without being built anew.
    public static async Task ReadContent()
    {
        var before = UpdateManager.Instance.Content;
        await UpdateManager.Instance.Refresh();
        if (UpdateManager.Instance.Content.HasOtherTables(before)) UIManager.BuildAnew();
        else Screen.IsOld = true;
    }
}
