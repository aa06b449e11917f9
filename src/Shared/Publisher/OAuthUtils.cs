/*
 * Builds the OAuth header for a request. CreateAuthorizationHeader checks the keys, gathers the
 * oauth_ values, has Sign calculate a signature over them together with the query, and lists all
 * but the query in the header. Nonce and timestamp are new at each call, so a header belongs to
 * one request. Pairs without a value are dropped both from the signature and from the header, and
 * the two must keep agreeing on that.
 */
using System.Globalization;
using System.Security.Cryptography;

namespace Nuq;

/// Who speaks: the game alone, or the game for the player who is signed in.
public enum OAuthKind { None, TwoLegged, ThreeLegged }

public sealed record AccessToken(string token, string tokenSecret);

public sealed record OAuthParams(string consumerKey, string consumerSecret, AccessToken? accessToken = null);

/// Signs requests with OAuth 1.0 (RFC 5849). A body is never signed, so they travel inside TLS.
public static class OAuthUtils
{
    /// For the header "Authorization". What the address asks for is signed, but not listed.
    public static string CreateAuthorizationHeader(OAuthKind oauthKind, OAuthParams oauthParams, string method, string url,
        IEnumerable<(string Name, string? Value)>? queryParams = null, IEnumerable<(string Name, string? Value)>? additionalOAuthHeaderParams = null)
    {
        Check(oauthKind, oauthParams);
        // A token that is given with TwoLegged is ignored, and its null pair below drops out
        // later.
        var token = oauthKind == OAuthKind.ThreeLegged ? oauthParams.accessToken : null;
        List<(string Name, string? Value)> said =
        [
            ("oauth_consumer_key", oauthParams.consumerKey),
            ("oauth_nonce", $"{Guid.NewGuid()}"),
            ("oauth_signature_method", "HMAC-SHA1"),
            ("oauth_timestamp", Math.Round((DateTime.UtcNow - DateTime.UnixEpoch).TotalSeconds).ToString(CultureInfo.InvariantCulture)),
            ("oauth_version", "1.0"),
            ("oauth_token", token?.token),
            .. additionalOAuthHeaderParams ?? [],
        ];
        // Only header names are compared, not those of the query. An additional oauth_nonce would
        // count 2 and throw; without a double, the default entry has a null key and nothing
        // happens.
        if (said.CountBy(pair => pair.Name).FirstOrDefault(name => name.Value > 1).Key is { } twice) throw new ArgumentException($"{twice} is said twice");
        // Calculated before it joins the list, since a signature can't cover itself.
        said.Add(("oauth_signature", Sign(method, url, [.. said, .. queryParams ?? []], oauthParams.consumerSecret, token?.tokenSecret)));
        return "OAuth " + string.Join(',', Sorted(said).Select(pair => $"{pair.Name}=\"{Uri.EscapeDataString(pair.Value!)}\""));
    }

    static void Check(OAuthKind kind, OAuthParams said)
    {
        if (kind == OAuthKind.None) throw new ArgumentException($"oauthKind must not be {kind}");
        if (said.consumerKey is null or "") throw new ArgumentException("oauthParams.consumerKey must not be Null or Empty.");
        if (said.consumerSecret is null or "") throw new ArgumentException("oauthParams.consumerSecret must not be Null or Empty.");
        if (kind != OAuthKind.ThreeLegged) return;
        // This also proves that accessToken isn't null, which the next check needs.
        if (said.accessToken?.token is null or "") throw new ArgumentException("When using 3-legged OAuth, AccessToken must not be Null or Empty.");
        if (said.accessToken.tokenSecret is null or "") throw new ArgumentException("When using 3-legged OAuth, AccessTokenSecret must not be Null or Empty.");
    }

    /// Whoever is asked calculates it, too, and compares.
    public static string Sign(string method, string url, IEnumerable<(string Name, string? Value)> all, string consumerSecret, string? tokenSecret)
    {
        // Escaped and sorted by name: b=2 and a="x y" become a=x%20y&b=2.
        var said = NetUtility.EncodeQuery(all.Where(pair => pair.Value != null), normarize: true);
        // Here the pairs are escaped a second time, to a%3Dx%2520y%26b%3D2, so that the only bare
        // ampersands are the two between method, address and pairs.
        var text = string.Join('&', new[] { method, url, said }.Select(Uri.EscapeDataString));
        // The ampersand stays even without a token secret: "abc" alone gives the key "abc&".
        var key = $"{Uri.EscapeDataString(consumerSecret)}&{Uri.EscapeDataString(tokenSecret ?? "")}";
        // After the escaping there is nothing but ASCII left, so no letter turns into a question
        // mark.
        return Convert.ToBase64String(HMACSHA1.HashData(NetUtility.StringToAscii(key), NetUtility.StringToAscii(text)));
    }

    static IEnumerable<(string Name, string? Value)> Sorted(IEnumerable<(string Name, string? Value)> pairs) =>
        pairs.Where(pair => pair.Value != null).OrderBy(pair => pair.Name, StringComparer.Ordinal);
}
