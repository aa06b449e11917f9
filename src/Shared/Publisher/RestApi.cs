/*
 * Asks the platform's REST API about people, texts, payments and stored data, with what
 * PlatformAccess has read from its file. A call checks its ids and gives its path in steps; Ask
 * makes an address of them, hands it with the keys to CoreApi, and Read turns the answer into a
 * RestApiResult. Patiently surrounds this with a time limit and repeats, ruled by two static
 * settings that RequestApi and BatchApi share. RequestApi signs three-legged, BatchApi two-legged.
 * PostMakeRequest goes past Ask and Read: it first gets a token from FreshToken, then posts a form
 * and unwraps the answer itself.
 */
using System.Net;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Hemline;

namespace Nuq;

/// Where the platform lies, by what papers it knows the game, and who is signed in.
public sealed record PlatformAccess(Uri Platform, SocialApiInfo Api, SdkSettings Settings, LoginInfo Login)
{
    /// <summary>
    /// Within this record the name hides the framework's File class, which is why Read has to write
    /// System.IO.File in full.
    /// </summary>
    const string File = "publisher.json";

    public OAuthParams Keys => new(Settings.consumerKey, Settings.consumerSecret, Login.accessToken);

    /// Where the REST API has something, step by step.
    public string AddressOf(params string?[] steps) => $"{Api.scheme}://{Api.host}/{NetUtility.ToPath([.. Api.endpoint.Split('/'), .. steps])}";

    /// Null where the game has nothing to do with a publisher.
    public static PlatformAccess? Read(string folder) =>
        System.IO.File.Exists(Path.Combine(folder, File)) ? NuqJson.Read<PlatformAccess>(System.IO.File.ReadAllText(Path.Combine(folder, File))) : null;

    /// Only for whoever plays here.
    public void Write(string folder) => Files.Write(Path.Combine(folder, File), Encoding.UTF8.GetBytes(NuqJson.Write(this)), isSecret: true);
}

/// <summary>
/// The three numbers stay null if the answer doesn't name them. An entry that comes from
/// RestApi.Read is an array even if the platform sent a single object or nothing.
/// </summary>
public sealed record RestApiResult<T>(T[] entry, int? totalResults = null, int? itemsPerPage = null, int? startIndex = null)
{
    /// <summary>
    /// Comes from the HTTP reply and not from the body: Read sets it last, over whatever was
    /// deserialized.
    /// </summary>
    public int statusCode { get; init; }

    /// <summary>
    /// With no entries this is the default of T, so null for the records asked for here.
    /// </summary>
    public T? GetFirstEntry() => entry.FirstOrDefault();
}

/// What the platform tells about people, their texts and pictures.
public abstract partial class RestApi(PlatformAccess access, OAuthKind kind)
{
    /// The platform's own signs in an address.
    public const string Me = "@me", Self = "@self", Friends = "@friends", All = "@all", App = "@app", Outbox = "@outbox";

    /// <summary>
    /// Counts tries, not repeats: 3 means a first try and two more, and 1 or less means that the
    /// first failure is final. It is read anew at each failure.
    /// </summary>
    public static int retryCount { get; set; } = 3;
    /// <summary>
    /// Holds for a single try. A call that is repeated may take several times as long.
    /// </summary>
    public static double timeoutSeconds { get; set; } = 15;

    protected PlatformAccess Access => access;

    /// <summary>
    /// Known throws before there is a task, so a missing id reaches the caller at the call itself
    /// and not at the await. The same goes for the other methods here that aren't async.
    /// </summary>
    public Task<RestApiResult<Person>> GetProfile(string userId, QueryParameters? query = null) => Get<Person>(["people", Known(userId), Self], query);
    public Task<RestApiResult<Person>> GetFriends(string userId, QueryParameters? query = null) => Get<Person>(["people", Known(userId), Friends], query);
    public Task<RestApiResult<Person>> GetFriend(string userId, string friendUserId, QueryParameters? query = null) => Get<Person>(["people", Known(userId), Friends, friendUserId], query);
    /// <summary>
    /// All ids travel as one step of the path, parted by commas: "a" and "b" become "a,b".
    /// </summary>
    public Task<RestApiResult<UserText>> GetInspection(string[] textIds, QueryParameters? query = null) => Get<UserText>(["inspection", App, Joined(textIds)], query);
    public Task<RestApiResult<Thumbnail>> GetThumbnail(string[] userIds, QueryParameters? query = null) => Get<Thumbnail>(["thumbnail", App, string.Join(',', userIds)], query);
    public Task<RestApiResult<Ignorelist>> GetIgnorelist(string userId, QueryParameters? query = null) => Get<Ignorelist>(["ignorelist", Known(userId), All], query);

    /// Whether she doesn't want to hear from that person.
    public async Task<bool> ExistsInIgnorelist(string userId, string targetUserId) =>
        (await Get<Ignorelist>(["ignorelist", Known(userId), All, targetUserId]).ConfigureAwait(false)).GetFirstEntry()?.ignorelistId == targetUserId;

    /// In her own name, whoever signs it.
    public Task PostMessage(Message message) => Ask<JsonObject>(HttpMethod.Post, ["messages", Me, Outbox], body: message);

    protected static string Known(string id) => Given(id, "guid");

    /// <summary>
    /// An empty list is refused, and so is a list with a single empty id in it, before anything is
    /// sent.
    /// </summary>
    protected static string Joined(string[] textIds) =>
        textIds is [] ? throw new ArgumentException("textIds.Count must be > 0") : string.Join(',', textIds.Select(id => Given(id, "textId")));

    /// <summary>
    /// Hands the value back, so that a check can stand in the middle of a path. Blanks alone would
    /// pass.
    /// </summary>
    protected static string Given(string value, string name) => value is not (null or "") ? value : throw new ArgumentException($"{name} must not be Null or Empty");

    protected Task<RestApiResult<T>> Get<T>(string?[] path, QueryParameters? query = null) => Ask<T>(HttpMethod.Get, path, query);

    /// Sent with this call, and again with the next one.
    protected Task<RestApiResult<T>> Ask<T>(HttpMethod method, string?[] path, QueryParameters? query = null, object? body = null)
    {
        // Made once, outside the loop, since all tries go to the same address.
        var url = access.AddressOf(path);
        // Who that is, her own signature says, or nobody would know whom "me" means.
        var requestor = kind == OAuthKind.ThreeLegged || path.Contains(Me) ? access.Login.userId : null;
        // Only GET counts as reading. PUT and DELETE are treated as carefully as POST, and aren't
        // sent again after a timeout.
        return Patiently(isReading: method == HttpMethod.Get, async patience =>
        {
            try
            {
                // The body is built inside the lambda, so each try gets its own: HttpContent that
                // has been sent can't be relied on for a second request.
                return Read<T>(await CoreApi.RawRequest(method, url, query?.Build(), body == null ? null : CoreApi.JsonBody(body), kind, access.Keys,
                    requestor == null ? null : [("xoauth_requestor_id", requestor)], patience).ConfigureAwait(false));
            }
            catch (HttpException error) when (error.result.statusCode == (int)HttpStatusCode.MethodNotAllowed)
            {
                // A 405 would be the same next time. Under this type Patiently lets it through at
                // once, even for a GET.
                throw new MethodNotAllowedException(error.result);
            }
        });
    }

    /// One entry, several or none.
    public static RestApiResult<T> Read<T>(RawResult raw)
    {
        // An empty body isn't JSON and would fail in the parser, so it becomes a result without
        // entries that still carries its status.
        if (raw.body is []) return new([]) { statusCode = raw.statusCode };
        var answer = NuqJson.Read<JsonObject>(raw.Text);
        // {"entry":{"a":1}} becomes {"entry":[{"a":1}]}. The clone is needed because a JsonNode
        // can have only one parent, and this one still hangs in the answer.
        if (answer["entry"] is JsonObject only) answer["entry"] = new JsonArray(only.DeepClone());
        else if (answer["entry"] is not JsonArray) answer["entry"] = new JsonArray();
        return answer.Deserialize<RestApiResult<T>>(NuqJson.Format)! with { statusCode = raw.statusCode };
    }

    /// Reading is repeated. Anything else only if the platform can't have heard it: else she would say or order it twice.
    protected static async Task<T> Patiently<T>(bool isReading, Func<CancellationToken, Task<T>> ask)
    {
        // Ends only by return or throw. Errors and silences are counted apart, and the next try
        // follows without a pause.
        for (int errors = 0, silences = 0; ;)
        {
            // A new source for each try, since one that has run out stays cancelled and would end
            // the next try at once.
            using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(timeoutSeconds));
            try
            {
                // The await has to stand inside the try: if the task were returned as it is, its
                // failures would pass by the catches below, and patience would be disposed too
                // early.
                return await ask(patience.Token).ConfigureAwait(false);
            }
            catch (TimeoutException)
            {
                // After a timeout the platform may have done what was asked, so only reading goes
                // on.
                if (!isReading || ++silences >= retryCount) throw;
                // Errors count anew after each silence. With a retryCount of 3 a GET can thus go
                // out nine times at most: two errors and a timeout, the same again, two errors and
                // the last failure.
                errors = 0;
            }
            catch (HttpRequestException error) when (error is not MethodNotAllowedException && (isReading || error.HttpRequestError == HttpRequestError.ConnectionError))
            {
                // Gets here for any such error while reading, but otherwise only if no connection
                // came about.
                if (++errors >= retryCount) throw;
            }
        }
    }
}

/// The game asks for the player who is signed in.
public sealed class RequestApi(PlatformAccess access) : RestApi(access, OAuthKind.ThreeLegged)
{
    /// <summary>
    /// Me in the path stands for the player, and Ask sends her userId along as the requestor.
    /// </summary>
    public Task<RestApiResult<Person>> GetMyProfile(QueryParameters? query = null) => GetProfile(Me, query);
    public Task<RestApiResult<Person>> GetMyFriends(QueryParameters? query = null) => GetFriends(Me, query);
    public Task<RestApiResult<Person>> GetMyFriend(string friendUserId, QueryParameters? query = null) => GetFriend(Me, friendUserId, query);
    public Task<RestApiResult<Ignorelist>> GetMyIgnorelist(QueryParameters? query = null) => GetIgnorelist(Me, query);
    public Task<bool> ExistsInMyIgnorelist(string targetUserId) => ExistsInIgnorelist(Me, targetUserId);

    /// <summary>
    /// JsonObject because nothing of the answer is handed on: the caller learns only whether it
    /// went well.
    /// </summary>
    public Task PostActivity(Activity activity) => Ask<JsonObject>(HttpMethod.Post, ["activities", Me, Self, App], body: activity);

    /// The platform answers with the page on which she pays.
    public Task<RestApiResult<Payment>> PostPayment(Payment payment) => Ask<Payment>(HttpMethod.Post, ["payment", Me, Self, App], body: payment);

    public Task<RestApiResult<UserText>> PostInspection(string text) => Ask<UserText>(HttpMethod.Post, ["inspection", App], body: Words(text));
    /// <summary>
    /// The single id is put into a list so that Joined checks it like the others.
    /// </summary>
    public Task PutInspection(string textId, string text) => Ask<JsonObject>(HttpMethod.Put, ["inspection", App, Joined([textId])], body: Words(text));
    /// <summary>
    /// Called without any id it throws, and doesn't ask the platform.
    /// </summary>
    public Task DeleteInspection(params string[] textIds) => Ask<JsonObject>(HttpMethod.Delete, ["inspection", App, Joined(textIds)]);

    static UserText Words(string text) => new(data: Given(text, nameof(text)));

    public Task<RestApiResult<AppDataEntry>> GetAppData(QueryParameters? query = null) => Get<AppDataEntry>(["appdata", Me, Self, App], query);
    public Task<RestApiResult<AppDataEntry>> PostAppData(AppDataEntry entry) => Ask<AppDataEntry>(HttpMethod.Post, ["appdata", Me, Self, App], body: entry);
    public Task PutAppData(AppDataEntry entry) => Ask<JsonObject>(HttpMethod.Put, ["appdata", Me, Self, App], body: entry);
    public Task DeleteAppData(QueryParameters? query = null) => Ask<JsonObject>(HttpMethod.Delete, ["appdata", Me, Self, App], query);
}

/// The game asks for itself, or its server does.
public sealed partial class BatchApi(PlatformAccess access) : RestApi(access, OAuthKind.TwoLegged)
{
    /// <summary>
    /// Begins with the token from the login, which may be missing or old. FreshToken replaces it
    /// here only; Access.Login keeps the old one.
    /// </summary>
    SecurityToken? token = access.Login.securityToken;

    public Task<RestApiResult<Payment>> GetPayment(string userId, string paymentId)
    {
        // Unlike the inherited methods, this one wants a real id. Null or empty gets past this
        // line and is refused by Known.
        if (userId == Me) throw new ArgumentException($"guid must not be {Me}");
        return Get<Payment>(["payment", Known(userId), Self, App, Given(paymentId, nameof(paymentId))]);
    }

    /// Has the platform ask a third server, which then knows who is asking.
    public async Task<MakeRequestResult> PostMakeRequest(string callbackUrl, Dictionary<string, string> postData, string name = "")
    {
        // Only the check matters here. It comes before the token, so that a bad call costs no
        // request; as the method is async, the exception shows at the await.
        Given(callbackUrl, nameof(callbackUrl));
        // Fetched once for all tries. If this fails, the loop below doesn't repeat it.
        var st = await FreshToken().ConfigureAwait(false);
        (string Name, string? Value)[] form =
        [
            ("name", name), ("url", callbackUrl), ("httpMethod", "POST"), ("headers", "application/x-www-form-urlencoded"),
            ("postData", NetUtility.ToQueryString(postData.Where(pair => pair.Key != "").Select(pair => (pair.Key, (string?)pair.Value)))),
            ("authz", "signed"), ("contentType", "JSON"), ("numEntries", "3"), ("getSummaries", "false"), ("signOwner", "true"), ("signViewer", "true"),
            ("container", "nuq"), ("bypassSpecCache", ""), ("getFullHeaders", "false"), ("oauthState", ""), ("OAUTH_REQUEST_TOKEN", ""), ("OAUTH_REQUEST_TOKEN_SECRET", ""),
            ("OAUTH_SIGNATURE_PUBLICKEY", Access.Settings.oauthSignaturePublicKey),
        ];
        // Not reading, as the platform passes a POST on: it is repeated only if no connection came
        // about.
        return await Patiently(isReading: false, async patience =>
        {
            // The platform reads this token as it is.
            var body = new StringContent($"{NetUtility.ToQueryString(form)}&st={st}", null, "application/x-www-form-urlencoded");
            // The leading slash replaces whatever path Platform has.
            var url = new Uri(Access.Platform, "/gadgets/makeRequest");
            var raw = await CoreApi.RawRequest(HttpMethod.Post, $"{url}", null, body, OAuthKind.TwoLegged, Access.Keys, patience: patience).ConfigureAwait(false);
            // From throw 1; < don't be evil' >{"x":{"rc":200}} the group json takes {"rc":200}. If
            // nothing matches, the exception carries no ConnectionError, so Patiently doesn't send
            // the form again.
            return Wrapped().Match(raw.Text) is { Success: true } answer
                ? NuqJson.Read<MakeRequestResult>(answer.Groups["json"].Value) with { statusCode = raw.statusCode }
                : throw new HttpRequestException("The platform's answer can't be read");
        }).ConfigureAwait(false);
    }

    async Task<string> FreshToken()
    {
        // A token exactly as old as ValidDurationMinutes no longer counts. Its age is reckoned in
        // UTC from the moment when the answer arrived.
        if (token == null || DateTime.UtcNow - token.dateTime >= TimeSpan.FromMinutes(SecurityToken.ValidDurationMinutes))
            token = new((await new CoreApi(Access.Platform, Access.Settings).UserSt(Access.Login.profileId).ConfigureAwait(false)).result.st, DateTime.UtcNow);
        return token.token;
    }

    /// So that no other page can run the answer as a script.
    [GeneratedRegex("""^throw 1; < don't be evil' >\{".*?":(?<json>\{.*\})\}""", RegexOptions.IgnoreCase | RegexOptions.Singleline)]
    private static partial Regex Wrapped();
}
