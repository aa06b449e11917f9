namespace Hemline.GameServer;

/// Whom a player knows.
public sealed class Friends
{
    public const int MostNeighbours = 6;
    const int MostAtOnce = 50;

    /// Players, each of whom has her in her own list.
    public List<string> All { get; set; } = [];

    /// Who would like to be one of them.
    public List<string> Applied { get; set; } = [];

    /// Townspeople with whom she is friends.
    public List<string> Neighbours { get; set; } = [];
    public bool HasNeighbours { get; set; }

    /// They make room as players come.
    public IEnumerable<PVPStrangerData> Company() => Neighbours.Select(PVPStrangerTemplate.Find).OfType<PVPStrangerData>().Take(MostNeighbours - All.Count);

    public IEnumerable<string> Everybody() => [.. All, .. Company().Select(neighbour => neighbour.OpenID)];

    /// Whoever has a thousand admirers answers some, and sees the next. Neighbours ask only while there is room for them.
    public IEnumerable<string> Waiting() => Applied.Where(openid => PVPStrangerTemplate.Find(openid) is not { } neighbour || HaveRoomFor(neighbour)).Take(MostAtOnce);

    public bool Know(string openid) => All.Contains(openid) || Neighbours.Contains(openid);
    public bool HaveRoomFor(PVPStrangerData? neighbour) => neighbour == null ? All.Count < Friend_Data.Most : All.Count + Neighbours.Count < MostNeighbours;
}

/// Who has had her pep today.
public sealed class PepSent
{
    public List<string> To { get; set; } = [];
}
