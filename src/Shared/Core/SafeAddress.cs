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

    /// This machine, or one at home.
    static bool IsNear(Uri address) =>
        address.IsLoopback || IPAddress.TryParse(address.Host, out var ip) && ip.GetAddressBytes() is [10, _, _, _] or [192, 168, _, _] or [172, >= 16 and < 32, _, _];
}
