namespace Hemline;

/// What the game needs of a service that finds out which advertisement has brought somebody here. A build for a platform that has one brings its own.
public interface IAttribution
{
    /// With the key that the service has issued for this game. Not every service says what has become of a report.
    void Start(string key, bool isProduction, IAttributionListener? listener = null);

    void Track(string what, Dictionary<string, string> values);
}

/// What a service answers to a report. It leaves out whatever it has nothing to say about.
public sealed record AttributionAnswer(
    string? Message = null, string? Timestamp = null, string? Adid = null, string? EventToken = null, string? CallbackId = null, string? JsonResponse = null,
    bool WillRetry = false);

/// Hears from a service what has become of each report, and what it has found out.
public interface IAttributionListener
{
    void EventSuccessCallback(AttributionAnswer data);
    void EventFailureCallback(AttributionAnswer data);
    void SessionSuccessCallback(AttributionAnswer data);
    void SessionFailureCallback(AttributionAnswer data);

    /// Somebody followed a link into the game before she had it.
    void DeferredDeeplinkCallback(string? deeplinkURL);

    void AttributionChangedCallback();
}

/// The stand-in: nobody but this machine hears of it.
public sealed class LocalAttribution(string service) : IAttribution
{
    IAttributionListener? listener;

    public void Start(string key, bool isProduction, IAttributionListener? listener) => this.listener = listener;

    public void Track(string what, Dictionary<string, string> values)
    {
        EventLog.Write(service, what, values);
        listener?.EventSuccessCallback(new(EventToken: what));
    }
}
