namespace Hemline;

/// Where things lie while the game is run from its sources.
public static class House
{
    /// A player has neither sources nor SDK: what the game needs lies beside the program.
    public static bool IsShipped { get; } = Directory.Exists(Path.Combine(AppContext.BaseDirectory, "delivery"));

    /// The folder that holds src and content, or what was shipped.
    public static string Folder { get; } = Find();

    /// What the content builder makes of it.
    public static string Delivery => IsShipped ? Path.Combine(Folder, "delivery") : Path.Combine(Folder, "obj", "delivery");

    /// Templates and looks.
    public static string Templates => IsShipped ? Path.Combine(Folder, "templates") : Path.Combine(Folder, "src", "Game");

    /// What one may want to set in another way: settings/README.md says what each file is for.
    public static string Setting(string file) => Path.Combine(Folder, "settings", file);

    public static string PrivateKey => Setting("private-key.txt");

    /// What the user has played so far.
    public static string Data => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Hemline");

    static string Find()
    {
        var folder = AppContext.BaseDirectory;
        while (!IsShipped && !File.Exists(Path.Combine(folder, "Directory.Packages.props")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("This program lies outside its project");
        return folder;
    }
}
