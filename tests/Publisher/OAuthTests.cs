/*
 * Checks OAuthUtils in two ways: Sign must reproduce known HMAC-SHA1 signatures, and
 * CreateAuthorizationHeader must refuse to work with a credential missing. Nothing goes over the
 * network, since both are called directly.
 */
using Nuq;

namespace Hemline.Tests;

public class OAuthTests
{
    /// <summary>
    /// These are the secrets that sign, not the names sent along. The rows share the consumer's,
    /// and those with another token secret, or none, give it themselves.
    /// </summary>
    const string Consumer = "kd94hf93k423kf44", Token = "pfkkdhi9sl3r4s00";

    /// The last three are the examples of RFC 5849 (1.2) and OAuth Core 1.0 (appendix A); without a token, openssl has calculated it.
    [Theory]
    [InlineData("POST", "https://photos.example.net/initiate", "oauth_timestamp=137131200 oauth_nonce=chapoH oauth_callback=http://printer.example.com/ready", null, "p4dvTZxkGX3/IkRCJ8GupiFygMA=")]
    [InlineData("POST", "https://photos.example.net/token", "oauth_timestamp=137131201 oauth_nonce=walatlh oauth_token=hh8y41x9cueuliin oauth_verifier=hfdp7dh39dks9884", "hdro6908p8h5va26", "gKaiNXhta6bQ8VMKdewa/RNV0BG=")]
    [InlineData("GET", "http://photos.example.net/photos", "oauth_timestamp=137131202 oauth_nonce=chapoH oauth_token=nnpp935s01sl7vtp file=vacation.jpg size=original", Token, "MdnDzJ1jTUFmFwW/IAHpM5tji7G=")]
    [InlineData("GET", "http://photos.example.net/photos", "oauth_timestamp=1191242096 oauth_nonce=kllo9940pd9333jh oauth_token=nnpp935s01sl7vtp oauth_version=1.0 file=vacation.jpg size=original", Token, "tR6+Na56gBbPLb/Fzz0kKFVu/NP=")]
    public void Signatures_are_those_that_everybody_else_calculates(string method, string url, string said, string? tokenSecret, string signature)
    {
        (string, string?)[] pairs =
        [
            ("oauth_consumer_key", "dpf43f3p2l4k3l03"), ("oauth_signature_method", "HMAC-SHA1"),
            .. said.Split(' ').Select(pair => pair.Split('=', 2)).Select(pair => (pair[0], (string?)pair[1])),
        ];
        // The pairs go in unsorted and unescaped, so Sign itself must sort and percent-encode
        // them, or the signature differs. Only the first equals sign splits a pair, so a value may
        // contain more of them. Without a token secret the signing key still ends in the ampersand
        // that joins both secrets.
        Assert.Equal(signature, OAuthUtils.Sign(method, url, pairs, Consumer, tokenSecret));
    }

    /// <summary>
    /// Each row has one thing wrong and expects the complaint about just that. Messages are
    /// compared whole: an ArgumentException that is given a parameter name appends it to its
    /// Message, which would fail here.
    /// </summary>
    [Theory]
    [InlineData(OAuthKind.None, "key", "secret", "token", "secret", "oauthKind must not be None")]
    [InlineData(OAuthKind.TwoLegged, "", "secret", "token", "secret", "oauthParams.consumerKey must not be Null or Empty.")]
    [InlineData(OAuthKind.TwoLegged, "key", "", "token", "secret", "oauthParams.consumerSecret must not be Null or Empty.")]
    [InlineData(OAuthKind.ThreeLegged, "key", "secret", "", "secret", "When using 3-legged OAuth, AccessToken must not be Null or Empty.")]
    [InlineData(OAuthKind.ThreeLegged, "key", "secret", "token", "", "When using 3-legged OAuth, AccessTokenSecret must not be Null or Empty.")]
    public void Without_its_papers_nothing_is_signed(OAuthKind kind, string key, string secret, string token, string tokenSecret, string complaint) =>
        Assert.Equal(complaint, Assert.Throws<ArgumentException>(() => OAuthUtils.CreateAuthorizationHeader(kind, new(key, secret, new(token, tokenSecret)), "GET", "https://a.example/")).Message);
}
