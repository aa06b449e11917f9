/*
 * Sends commands to the publisher's platform and turns the answers into records. A command method
 * builds a JSON or form body and passes it to Post, which picks the endpoint, signs for the game
 * alone through RawRequest, and reads the text with NuqJson. RawRequest is static and keeps no
 * settings, so it can also carry other requests, with whatever kind of OAuth the caller names.
 * Trouble comes out as exceptions: a bad status as HttpException, a wait that ended as
 * TimeoutException, unreadable text as JsonException. IsFailure recognises all three.
 */
using System.Net.Http.Headers;
using System.Text;
using System.Text.Json;
using Hemline;

namespace Nuq;

public sealed record RawResult(int statusCode, byte[] body)
{
    /// <summary>
    /// Decoded anew at each call. Bytes that are no UTF-8 become replacement characters instead of
    /// an exception.
    /// </summary>
    public string Text => Encoding.UTF8.GetString(body);
}

/// The platform has answered, but not with what was asked for.
public class HttpException(RawResult result) : HttpRequestException($"The platform has answered with status {result.statusCode}")
{
    public RawResult result { get; } = result;
}

/// Guests may not do that.
public sealed class MethodNotAllowedException(RawResult result) : HttpException(result);

/// Carries signed requests to the publisher's platform, and gives it the few commands that it knows.
public sealed class CoreApi(Uri platform, SdkSettings settings)
{
    /// <summary>
    /// Both start with a slash, so in Post they replace whatever path the platform's address has: a
    /// base path of /abc is dropped.
    /// </summary>
    const string Endpoint = "/service/commands/v1/app/env/develop/", EndpointSandbox = "/v1/api/android";

    /// Nobody waits longer than that, whatever his own patience.
    static readonly HttpClient http = new(SafeAddress.Way()) { Timeout = TimeSpan.FromSeconds(30) };

    /// The platform doesn't answer, or says nothing that could be read.
    public static bool IsFailure(Exception error) => error is HttpRequestException or TimeoutException or JsonException;

    /// The address has no query yet.
    public static async Task<RawResult> RawRequest(HttpMethod method, string url, IReadOnlyCollection<(string Name, string? Value)>? queryParams, HttpContent? body,
        OAuthKind oauthKind, OAuthParams oauthParams, IEnumerable<(string Name, string? Value)>? additionalOAuthHeaderParams = null, CancellationToken patience = default)
    {
        var place = SafeAddress.Of(url);
        // The query is made from the pairs alone and replaces one that the address already has.
        // The signature below gets the same pairs, and they have to stay the same, or the platform
        // calculates another signature. Disposing the request disposes the body too, so a caller
        // can't send one body twice.
        using var request = new HttpRequestMessage(method, new UriBuilder(place) { Query = NetUtility.ToQueryString(queryParams ?? []) }.Uri) { Content = body };
        // What is signed is the address up to its path, with the pairs handed over separately.
        // With None there is no header, and oauthParams isn't looked at.
        if (oauthKind != OAuthKind.None)
            request.Headers.Authorization = AuthenticationHeaderValue.Parse(OAuthUtils.CreateAuthorizationHeader(
                oauthKind, oauthParams, $"{method}", place.GetLeftPart(UriPartial.Path), queryParams, additionalOAuthHeaderParams));

        // The caller's patience and the client's own 30 seconds both end in
        // OperationCanceledException, and so both leave here as TimeoutException. HttpException
        // isn't one of those and passes the catch untouched.
        try
        {
            using var answer = await http.SendAsync(request, patience).ConfigureAwait(false);
            // The body is read before the status is judged, so that an HttpException also carries
            // what the platform said about the refusal.
            var result = new RawResult((int)answer.StatusCode, await answer.Content.ReadAsByteArrayAsync(patience).ConfigureAwait(false));
            return answer.IsSuccessStatusCode ? result : throw new HttpException(result);
        }
        catch (OperationCanceledException)
        {
            // In the game, a cancelled wait means that nobody wants to know any more.
            throw new TimeoutException("The platform hasn't answered in time");
        }
    }

    public static HttpContent JsonBody(object what) => new StringContent(NuqJson.Write(what), Encoding.UTF8, new MediaTypeHeaderValue("application/json"));

    /// <summary>
    /// The answer is handed on without the look at result that AskForUser takes; result is null
    /// where the answer has none.
    /// </summary>
    public Task<ConfigGetResult> GetConfig() => PostCommand<ConfigGetResult>("Config.Get", new { });

    public Task<UserCheckResult> CheckUser(string profileId) => AskForUser("User.Check", new { profile_id = profileId });

    /// A fresh security token.
    public Task<UserCheckResult> UserSt(string profileId) => AskForUser("User.St", new { profile_id = profileId, app_id = settings.appId });

    /// A refusal has a code and nothing else.
    async Task<UserCheckResult> AskForUser(string command, object commandParams) =>
        await PostCommand<UserCheckResult>(command, commandParams).ConfigureAwait(false) is { result: not null } answer ? answer : throw new JsonException($"{command} was refused");

    /// <summary>
    /// The sign before params only lets C# accept the keyword; it doesn't travel. CheckUser("7")
    /// sends {"command":"User.Check","params":{"profile_id":"7"}}.
    /// </summary>
    Task<T> PostCommand<T>(string command, object commandParams) => Post<T>(JsonBody(new { command, @params = commandParams }));

    /// For test accounts. Nobody keeps that password.
    public Task<AuthLoginTestClientResult> Login(string userId, string password, bool isRated)
    {
        // Thrown at the call itself, not through the task, and before the password has gone
        // anywhere.
        if (!settings.IsSandbox()) throw new InvalidOperationException("this method can be called in only sandbox mode");
        var login = NuqJson.Write(new
        {
            loginId = userId,
            password,
            jpStatus = "1",
            isRated = isRated ? "1" : "0",
            remoteAddress = "",
            loginKind = "nuqportal",
            httpAcceptLanguage = "ja",
        });
        // The login is JSON text inside a single form field, so it is written as JSON first and
        // then escaped as a form value.
        return Post<AuthLoginTestClientResult>(new FormUrlEncodedContent([new("message", "Auth.LoginTestClient"), new("appid", ""), new("params", login)]));
    }

    async Task<T> Post<T>(HttpContent body)
    {
        var url = new Uri(platform, settings.IsSandbox() ? EndpointSandbox : Endpoint);
        // No patience is passed on, so only the client's time limit ends the wait.
        return NuqJson.Read<T>((await RawRequest(HttpMethod.Post, $"{url}", null, body, OAuthKind.TwoLegged, new(settings.consumerKey, settings.consumerSecret)).ConfigureAwait(false)).Text);
    }
}

/// <summary>
/// The JSON reader matches these names exactly, upper and lower case included. A renamed member
/// raises no error; it just stays null or 0.
/// </summary>
public sealed record ConfigGetResult(string code, ConfigGetResult.Result result)
{
    public sealed record Result(string site, Title title, WebView webview, SocialApiInfo social_api, StoreApp storeapp, Maint maint);
    public sealed record Title(string profile, string setting, string invite, string inquiry, string support, string point, string rule);
    public sealed record WebView(string profile, string setting, string invite, string inquiry, string support, string point);
    public sealed record StoreApp(string rule);
    public sealed record Maint(int flag, string message);
}

/// <summary>
/// A refusal leaves result null, and AskForUser relies on that to tell it from an answer.
/// </summary>
public sealed record UserCheckResult(string code, UserCheckResult.Result result)
{
    /// <summary>
    /// Ids may come as numbers: LooseText makes "12" of 12.
    /// </summary>
    public sealed record Result(string user_id, string oauth_token, string oauth_token_secret, string st);
}

public sealed record AuthLoginTestClientResult(int error, AuthLoginTestClientResult.Data data)
{
    public sealed record Data(string memberId, string uniqueId, string sessionId, string renewToken, string mailFlag, string loginDevice, string appToken, string url, string grade);
}
