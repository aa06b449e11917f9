using System.Net;

namespace Hemline;

/// Whoever reads a device's name can play as its player, and content is checked only against lists from the same place.
/// So on the way through other people's networks everything is enciphered.
public static class SafeAddress
{
    public static Uri Of(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var address)
        && (address.Scheme == Uri.UriSchemeHttps || address.Scheme == Uri.UriSchemeHttp && IsNear(address))
            ? address
            : throw new HttpRequestException("this must be asked by https");

    /// For every HttpClient.
    public static SocketsHttpHandler Way() => new() { AutomaticDecompression = DecompressionMethods.All, Proxy = new ProxyForOthers() };

    /// This machine, or one at home.
    static bool IsNear(Uri address) =>
        address.IsLoopback || IPAddress.TryParse(address.Host, out var ip) && ip.GetAddressBytes() is [10, _, _, _] or [192, 168, _, _] or [172, >= 16 and < 32, _, _];

    /// A proxy knows neither this machine nor the others at home, and the system needn't have said so. All others are asked as it says.
    sealed class ProxyForOthers : IWebProxy
    {
        public ICredentials? Credentials { get => HttpClient.DefaultProxy.Credentials; set => HttpClient.DefaultProxy.Credentials = value; }
        public Uri? GetProxy(Uri address) => IsBypassed(address) ? null : HttpClient.DefaultProxy.GetProxy(address);
        public bool IsBypassed(Uri address) => IsNear(address) || HttpClient.DefaultProxy.IsBypassed(address);
    }
}
