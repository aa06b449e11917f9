namespace Hemline.GameServer;

/// What a player does in the gallery.
public sealed class GalleryVisits
{
    public List<string> Follows { get; set; } = [];
    public List<string> Blacklist { get; set; } = [];

    /// What she has been shown lately. The oldest comes first.
    public List<string> Seen { get; set; } = [];

    /// How often she has praised since her last reward.
    public int Count { get; set; }

    /// As it stood at that second.
    public int Praise { get; set; } = MostPraise;
    public ulong Time { get; set; }

    /// Townspeople who have looked into her rooms, the last one who liked what she saw, and who follows her since.
    public int Guests { get; set; }
    public string LastGuest { get; set; } = "";
    public HashSet<int> Fans { get; set; } = [];

    /// Whoever came before that has been let in, and then comes the next one.
    public ulong GuestsUntil { get; set; }
    public ulong NextGuest { get; set; }

    /// How much praise her game thinks that she has.
    public int Told { get; set; } = MostPraise;

    public const int MostPraise = 10, SecondsAPraise = 1800;

    public int PraiseAt(ulong now) => (int)Math.Min(MostPraise, Praise + (long)Points(now));

    /// When the last one came back. A clock that was ahead mustn't keep the next one away.
    public ulong LastPraise(ulong now) => Math.Min(now, Time) + Points(now) * SecondsAPraise;

    ulong Points(ulong now) => now > Time ? (now - Time) / SecondsAPraise : 0;

    public void TakePraise(ulong now)
    {
        var left = PraiseAt(now);
        // What has passed of the next one isn't lost.
        Time = left >= MostPraise ? now : LastPraise(now);
        Praise = left - 1;
    }
}
