/*
 * Starts two games at once on a fresh folder and checks that one of them wins; Device.Folder is
 * shared by the process, so Dispose puts the old one back.
 */
namespace Hemline.Tests;

public sealed class OnlyGameTests : IDisposable
{
    readonly string before = Device.Folder;

    public OnlyGameTests() => Device.Folder = Path.Combine(Scratch.Folder(), "new");

    public void Dispose() => Device.Folder = before;

    [Fact]
    public async Task Of_two_starts_in_the_same_moment_one_plays_and_is_called()
    {
        Task<bool>[] starts = [Task.Run(OnlyGame.Begin), Task.Run(OnlyGame.Begin)];
        Assert.True(await await Task.WhenAny(starts));
        Assert.True(SpinWait.SpinUntil(OnlyGame.IsCalled, TimeSpan.FromSeconds(20)));
        // Sorted, false comes before true, whichever start has won.
        Assert.Equal([false, true], (await Task.WhenAll(starts)).Order());
        Assert.False(OnlyGame.IsCalled());
    }
}
