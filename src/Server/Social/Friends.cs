namespace Hemline.GameServer;

/// Whom a player knows.
public sealed class Friends
{
    public List<string> All { get; set; } = [];
}
