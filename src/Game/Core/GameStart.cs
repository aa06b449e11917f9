namespace Hemline;

/// Brings the game up, from its files to the first windows that are always there.
public static class GameStart
{
    /// The folder that holds src and content.
    public static string Folder { get; } = FindFolder();

    /// What the content builder makes of it. Crude: the game reads it here, and doesn't fetch it from the content server.
    public static string Delivery { get; } = Path.Combine(Folder, "obj", "delivery");

    public static string Sources => Path.Combine(Folder, "src", "Game");

    static string FindFolder()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Directory.Packages.props"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }

    public static void Run(IConnection connection, bool stepped, string language = "en")
    {
        UIManager.CloseAll();
        Session.End();
        Loop.Start(stepped);
        Player.Me = new();
        Server.Connection = connection;
        TableManager.Instance.Folder = ContentFiles.TablesOf(Delivery, language);
        Pictures.Use(new(Delivery));
        ReadTemplates();

        UI_Scene.Open();
        UI_TopBar.Open();
        UI_BottomBar.Open();
    }

    /// Also while the game runs, after one of them was saved.
    public static void ReadTemplates()
    {
        Look.Load(Sources);
        TemplateStore.Load(Sources, Templates.Create);
        UIManager.BuildAnew();
    }

    /// The builder has delivered something new.
    public static void ReadContent()
    {
        TableManager.Instance.ReadAgain();
        Pictures.Use(new(Delivery));
        UIManager.BuildAnew();
    }
}
