namespace Hemline;

/// Where things lie while the game is run from its sources.
public static class House
{
    /// The folder that holds src and content.
    public static string Folder { get; } = Find();

    /// What the content builder makes of it.
    public static string Delivery => Path.Combine(Folder, "obj", "delivery");

    /// What one may want to set in another way: settings/README.md says what each file is for.
    public static string Setting(string file) => Path.Combine(Folder, "settings", file);

    public static string PrivateKey => Setting("private-key.txt");

    /// What the user has played so far.
    public static string Data => Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Hemline");

    static string Find()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Directory.Packages.props")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("This program lies outside its project");
        return folder;
    }
}
