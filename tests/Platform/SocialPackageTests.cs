/*
 * Checks that a package which throws at the start doesn't keep the next one from starting, at
 * either of two restarts.
 */
namespace Hemline.Tests;

public sealed class SocialPackageTests : PlayedGame, IDisposable
{
    sealed class Package(Action start) : ISocialPackage
    {
        public void Initialize() => start();
    }

    /// <summary>
    /// Packages is static and would otherwise outlast the test.
    /// </summary>
    public void Dispose() => KelbraSDKInit.Packages = [];

    [Fact]
    public void Each_starts_with_the_game_whatever_becomes_of_the_others()
    {
        var starts = 0;
        KelbraSDKInit.Packages = [new Package(() => throw new InvalidOperationException("not today")), new Package(() => starts++)];
        Restart();
        Restart();
        Assert.Equal(2, starts);
    }
}
