using System.Reflection;
using Xunit.v3;

[assembly: Hemline.Tests.Watchdog]

namespace Hemline.Tests;

/// A test that never ends would hold up everybody, and nobody would know which it was.
public sealed class WatchdogAttribute : BeforeAfterTestAttribute
{
    static readonly TimeSpan patience = TimeSpan.FromMinutes(3);
    static Timer? timer;

    public override void Before(MethodInfo methodUnderTest, IXunitTest test) => timer = new(_ =>
    {
        Console.WriteLine($"{test.TestDisplayName} has not ended in {patience.TotalMinutes} minutes, so no other test could run");
        Environment.Exit(1);
    }, null, patience, Timeout.InfiniteTimeSpan);

    public override void After(MethodInfo methodUnderTest, IXunitTest test) => timer?.Dispose();
}
