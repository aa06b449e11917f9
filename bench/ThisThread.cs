using System.Runtime.InteropServices;

namespace Hemline.Bench;

static class ThisThread
{
    /// What it has worked, in milliseconds. Other programs don't count.
    public static double Worked
    {
        get
        {
            const int ThreadTime = 3;
            clock_gettime(ThreadTime, out var time);
            return time.Seconds * 1e3 + time.Nanoseconds / 1e6;
        }
    }

    /// How many pages of memory it got from the system. Each has to be cleared, and that takes longer than to use it again.
    public static long NewPages
    {
        get
        {
            const int ThisThreadAlone = 1, Faults = 8;
            var usage = new long[18];
            _ = getrusage(ThisThreadAlone, usage);
            return usage[Faults];
        }
    }

    [DllImport("libc")]
    private static extern int getrusage(int whose, long[] usage);

    [DllImport("libc")]
    private static extern int clock_gettime(int clock, out TimeSpec time);

    struct TimeSpec { public long Seconds, Nanoseconds; }
}
