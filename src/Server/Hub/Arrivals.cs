namespace Hemline.GameServer;

/// How many new players have come from one address within the hour.
[Stored("Hour")]
public sealed record Arrivals([Key] string Address, long Hour, int Num)
{
    const int Seconds = 3_600;

    /// Nobody fills the disk with players who never play.
    public static void Count(World world)
    {
        var most = world.Server.Options.NewcomersAnHour;
        if (most == 0) return;
        var (rows, address, hour) = (world.Rows<Arrivals>(), Digest.Of(world.Letter.Sender), (long)world.Now / Seconds);
        foreach (var old in rows.Where($"Hour < {hour}")) rows.Delete(old);
        var here = rows.Find(address) ?? new(address, hour, Num: 0);
        if (here.Num >= most) throw new Refused(ErrorCode.TooManyNewcomers);
        rows.Save(here with { Num = here.Num + 1 });
    }
}
