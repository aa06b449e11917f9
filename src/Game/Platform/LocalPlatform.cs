namespace Hemline;

/// The outside services, played by a program on this machine. Only whoever builds the game has that program.
public static class LocalPlatform
{
    const string Program = "Platform.dll";

    static HouseProcess? process;

    public static bool IsBuilt => File.Exists(HouseProcess.PathOf(Program));

    /// Null while it doesn't run.
    public static Uri? Address => process?.Address;

    public static void Start() => process ??= new(Program, "--data", Path.Combine(Device.Folder, "platform"));

    public static void Stop()
    {
        process?.Dispose();
        process = null;
    }
}
