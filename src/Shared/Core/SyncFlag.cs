namespace Hemline;

/// Bits that tell the client to fetch something anew. Each feature adds its own in its own folder.
public static partial class SyncFlag
{
    public const ulong DailyReset = 8192;
}
