namespace Hemline;

/// The way from the publisher's platform to the game server.
public static class PublisherCallback
{
    public const string Path = "/publisher/paid";

    /// The folder beside the accounts in which the platform has laid this game's papers.
    public const string Papers = "platform";

    const string Player = "?player=";

    /// Who it is for. What it costs the server knows itself.
    public static string For(string address, string player) => $"{address}{Player}{Uri.EscapeDataString(player)}";

    public static string PlayerOf(string? callback) => callback?.Split(Player) is [_, var player] ? Uri.UnescapeDataString(player) : "";
}
