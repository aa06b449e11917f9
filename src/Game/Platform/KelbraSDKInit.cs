namespace Hemline;

/// What the game needs of a package by which players sign in or share with their friends elsewhere: that it starts.
public interface ISocialPackage
{
    void Initialize();
}

/// Starts such packages with each start of the game.
public static class KelbraSDKInit
{
    /// A build for a platform that has some names them here.
    public static ISocialPackage[] Packages { get; set; } = [];

    /// The game opens without them, too.
    public static void Init()
    {
        foreach (var package in Packages)
        {
            try
            {
                package.Initialize();
            }
            catch (Exception error)
            {
                Log.Error($"{package.GetType().Name}: {error.Message}");
            }
        }
    }
}
