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

    [DllImport("libc")]
    private static extern int clock_gettime(int clock, out TimeSpec time);

    struct TimeSpec { public long Seconds, Nanoseconds; }
}
