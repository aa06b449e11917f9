namespace Hemline.Tests;

static class Bytes
{
    public static void SkipWhereNumbersTakeSome() => Assert.SkipWhen(OperatingSystem.IsWindows(), "There, .NET makes an object of each number that it writes");

    /// <summary>
    /// The bytes that an action takes each time. A collection in its midst counts the rest of the thread's block
    /// as taken, so that a single measurement can show up to 8 KB too many.
    /// </summary>
    public static long TakenBy(Action action) => Enumerable.Range(0, 5).Min(_ =>
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        action();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    });
}
