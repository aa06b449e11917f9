using System.Diagnostics;
using System.Reflection;
using Xunit.v3;

[assembly: Hemline.Tests.Watchdog]

namespace Hemline.Tests;

/// A test that never ends would hold up everybody, and nobody would know which it was. On a busy machine a long one only takes its time:
/// so what counts is the processor's, unless nothing moves any more.
public sealed class WatchdogAttribute : BeforeAfterTestAttribute
{
    static readonly TimeSpan most = TimeSpan.FromMinutes(6), standstill = TimeSpan.FromMinutes(15), look = TimeSpan.FromSeconds(5);
    static Timer? timer;

    public override void Before(MethodInfo methodUnderTest, IXunitTest test)
    {
        var (before, watch) = (Worked, Stopwatch.StartNew());
        timer = new(_ =>
        {
            if (Worked - before < most && watch.Elapsed < standstill) return;
            Console.WriteLine($"{test.TestDisplayName} has not ended after {(Worked - before).TotalMinutes:0.#} minutes of work and {watch.Elapsed.TotalMinutes:0.#} in all, so no other test could run");
            Environment.Exit(1);
        }, null, look, look);
    }

    public override void After(MethodInfo methodUnderTest, IXunitTest test) => timer?.Dispose();

    static TimeSpan Worked
    {
        get
        {
            using var self = Process.GetCurrentProcess();
            return self.TotalProcessorTime;
        }
    }
}
