namespace Hemline;

/// What the game needs of a service that finds out which advertisement has brought somebody here. A build for a platform that has one brings its own.
public interface IAttribution
{
    /// With the key that the service has issued for this game.
    void Start(string key, bool isProduction);

    void Track(string what, Dictionary<string, string> values);
}

/// The stand-in: nobody but this machine hears of it.
public sealed class LocalAttribution(string service) : IAttribution
{
    public void Start(string key, bool isProduction) { }
    public void Track(string what, Dictionary<string, string> values) => EventLog.Write(service, what, values);
}
