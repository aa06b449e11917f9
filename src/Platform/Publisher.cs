/*
 * Plays the publisher's services for the game: sign-in, people, inspection of texts and payments,
 * with answers made up here. Map ties the addresses to one Publisher, and Open, run once the
 * server listens, writes the settings with which the game finds it and signs its requests. An
 * order goes from Order to Pay, which closes it and has TellGame call the game's server until that
 * answers with success. What must last stands in Books, an immutable record that Change replaces
 * under the lock and writes to disk.
 */
using System.Collections.Immutable;
using System.Net.Http.Headers;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Nuq;

namespace Hemline.Platform;

/// The publisher: knows its players, takes no money for what they buy, and tells the game's server until that has heard.
sealed class Publisher : IDisposable
{
    const string Api = "api/rest", Guest = "1", Member = "2";

    static readonly TimeSpan Pause = TimeSpan.FromSeconds(2), TimeToCheck = TimeSpan.FromSeconds(20);
    static readonly RecommendedGame[] english = [new("kites", "Kites over Quince Street"), new("tea", "The Last Teapot")];
    static readonly RecommendedGame[] japanese = [new("kites", "クインス通りの凧"), new("tea", "さいごのティーポット")];

    static readonly Person[] friends = [new("rose", "Rose") { hasApp = true }, new("odile", "Odile")];

    /// <summary>
    /// Held for each change of books. Readers need no lock, since they get one whole record, old or
    /// new.
    /// </summary>
    readonly Lock turning = new();
    readonly HttpClient post = new(SafeAddress.Way()) { Timeout = TimeSpan.FromSeconds(60) };
    readonly CancellationTokenSource end = new();
    readonly string file;
    Books books;
    /// <summary>
    /// Null until Open has run, because with port 0 the real port is known only when the server
    /// listens.
    /// </summary>
    Uri address = null!;

    Publisher(string data)
    {
        file = Path.Combine(data, "publisher-books.json");
        books = File.Exists(file) ? NuqJson.Read<Books>(File.ReadAllText(file)) : new();
    }

    /// The game finds its papers beside the books.
    public static void Map(WebApplication web, string data)
    {
        var publisher = new Publisher(data);
        web.MapPost("/v1/api/android", publisher.Command);
        web.Map($"/{Api}/{{resource}}/{{**path}}", publisher.Answer);
        web.MapGet("/games/{language}", (string language) => language == "ja" ? japanese : english);
        web.MapPost("/upgrade/{user}", publisher.Upgrade);
        web.MapGet("/pay/{id}", (string id) => publisher.books.Payments.GetValueOrDefault(id) is { } payment ? Say(payment) : Results.NotFound());
        web.MapPost("/pay/{id}/{how}", publisher.Pay);
        web.Lifetime.ApplicationStarted.Register(() => publisher.Open(new(web.Urls.First()), data));
        web.Lifetime.ApplicationStopping.Register(publisher.Dispose);
    }

    /// <summary>
    /// Returns when each untold payment has been tried once, heard or not, as TellGame leaves
    /// further tries to the background. The settings carry the same Secret that IsSigned checks
    /// with.
    /// </summary>
    void Open(Uri here, string data)
    {
        address = here;
        var settings = new SdkSettings("hemline", "Hemline", "sandbox", "hemline", books.Secret, "dev");
        new PlatformAccess(here, new(here.Scheme, here.Authority, Api), settings, new()).Write(data);
        // Whoever has started it finds everything told, if the game's server is there.
        Task.WhenAll(books.Untold.Select(TellGame)).Wait();
    }

    async Task<IResult> Command(HttpRequest request)
    {
        if (!IsSigned(request)) return Results.Unauthorized();
        var asked = (JsonObject)(await JsonNode.ParseAsync(request.Body))!;
        // The token secret is made from the profile, so IsSigned can work it out again from
        // oauth_token alone. A missing profile_id becomes an empty text.
        var profile = $"{asked["params"]?["profile_id"]}";
        return $"{asked["command"]}" switch
        {
            "User.Check" or "User.St" => Say(new UserCheckResult("ok", new(profile, profile, TokenSecret(profile), $"{Guid.NewGuid():N}"))),
            _ => Results.NotFound(),
        };
    }

    async Task<IResult> Answer(HttpRequest request, string resource, string? path)
    {
        if (!IsSigned(request)) return Results.Unauthorized();
        var asks = Parameters(request).FirstOrDefault(pair => pair.Name == "xoauth_requestor_id").Value ?? "";
        // The first fitting case wins: a payment is shown only to the user who ordered it, and
        // other GETs for payments end as not found. A missing path is null, which no list pattern
        // fits. What isn't known here gets an empty list.
        return (request.Method, resource, path?.Split('/')) switch
        {
            ("GET", "people", [var who, "@self"]) => Entry(new Person(who == "@me" ? asks : who, "Mabel") { grade = books.Members.Contains(asks) ? Member : Guest }),
            ("GET", "people", [_, "@friends"]) => Entry(friends),
            ("GET", "thumbnail", [_, var people]) => Entry(people.Split(',').Select(id => new Thumbnail(id, $"{address}faces/{id}"))),
            ("POST", "inspection", _) => Entry(Inspect((await Read<UserText>(request)).data, asks)),
            ("POST", "payment", _) => Entry(Order(await Read<Payment>(request), asks)),
            ("GET", "payment", [var user, _, _, var id]) when books.Payments.GetValueOrDefault(id) is { } payment && payment.userId == user => Entry(payment),
            ("GET", "payment", _) => Results.NotFound(),
            _ => Say(new { entry = Array.Empty<object>() }),
        };
    }

    /// Nobody here minds what players write.
    static UserText Inspect(string? text, string author) => new($"{Guid.NewGuid():N}", "hemline", author, author, text, UserTextStatus.Completed, DateTime.UtcNow, DateTime.UtcNow);

    /// <summary>
    /// The copy keeps what the game sent, such as callbackUrl, and overwrites what is for the
    /// publisher to say. Published marks the order as open, which Close asks for.
    /// </summary>
    Payment Order(Payment payment, string user)
    {
        var id = $"{Guid.NewGuid():N}";
        payment = payment with { paymentId = id, appId = "hemline", userId = user, status = PaymentStatus.Published, transactionUrl = $"{address}pay/{id}", orderedTime = DateTime.UtcNow };
        Change(books => books with { Payments = books.Payments.SetItem(id, payment) });
        return payment;
    }

    /// What the player does on the page: as its buttons are named.
    async Task<IResult> Pay(string id, string how)
    {
        // Any other word cancels the order.
        var isPaid = how is "Good" or "Slow" or "Twice";
        // Close comes first: it notes the payment in Untold on disk, so a telling cut off by the
        // end of the program is taken up at the next start.
        if (!Close(id, isPaid)) return Results.NotFound();
        // Slow answers the page at once and tells the game 20 seconds later; Twice tells it two
        // times side by side.
        if (how == "Slow") _ = TellGame(id, TimeToCheck);
        else if (isPaid) await Task.WhenAll(TellGame(id), how == "Twice" ? TellGame(id) : Task.CompletedTask);
        return Results.Ok();
    }

    /// False if there is no such order, or it was closed before.
    bool Close(string id, bool isPaid)
    {
        // Test and change need one lock, or two clicks at once could both close the order. Change
        // takes it again, which Lock allows on the same thread.
        lock (turning)
        {
            if (books.Payments.GetValueOrDefault(id) is not { status: PaymentStatus.Published } order) return false;
            var closed = order with { status = isPaid ? PaymentStatus.Completed : PaymentStatus.Canceled, executedTime = DateTime.UtcNow };
            Change(books => books with { Payments = books.Payments.SetItem(id, closed), Untold = isPaid ? books.Untold.Add(id) : books.Untold });
            return true;
        }
    }

    /// Ends when it has been told once. If it doesn't say that it has heard, it is told again and again.
    async Task TellGame(string id)
    {
        var payment = books.Payments[id];
        try
        {
            using var form = new FormUrlEncodedContent([new("paymentId", id), new("userId", payment.userId)]);
            // A timeout and the end of this program both arrive as OperationCanceledException, so
            // both count as not heard.
            using var answer = await post.PostAsync(payment.callbackUrl, form, end.Token);
            if (answer.IsSuccessStatusCode)
            {
                Change(books => books with { Untold = books.Untold.Remove(id) });
                return;
            }
        }
        catch (Exception error) when (error is HttpRequestException or OperationCanceledException)
        {
            // The game's server doesn't run, or this one ends.
        }
        // Not awaited, so the caller isn't held up by later tries; each waits two seconds after
        // the failure before it.
        _ = TellGame(id, Pause);
    }

    async Task TellGame(string id, TimeSpan wait)
    {
        // Once end is cancelled this throws, which stops the chain of tries; the id stays in
        // Untold.
        await Task.Delay(wait, end.Token);
        await TellGame(id);
    }

    void Upgrade(string user) => Change(books => books with { Members = books.Members.Add(user) });

    void Change(Func<Books, Books> change)
    {
        lock (turning)
        {
            books = change(books);
            Files.Write(file, Encoding.UTF8.GetBytes(NuqJson.Write(books)), isSecret: true);
        }
    }

    /// Follows from the player, so nobody has to remember it.
    string TokenSecret(string token) => Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(books.Secret), Encoding.UTF8.GetBytes(token)));

    bool IsSigned(HttpRequest request)
    {
        var (said, sent) = (Parameters(request), request.HttpContext.Features.Get<IHttpRequestFeature>()!.RawTarget.Split('?')[0]);
        var token = said.FirstOrDefault(pair => pair.Name == "oauth_token").Value;
        var query = request.Query.Select(pair => (pair.Key, (string?)pair.Value));
        var signature = OAuthUtils.Sign(request.Method, $"{request.Scheme}://{request.Host}{sent}", [.. said.Where(pair => pair.Name != "oauth_signature"), .. query],
            books.Secret, token == null ? null : TokenSecret(token));
        return said.Contains(("oauth_signature", signature));
    }

    /// <summary>
    /// A pair oauth_token="a%2Bb" becomes (oauth_token, a+b). Without a readable header the array
    /// is empty, and IsSigned refuses.
    /// </summary>
    static (string Name, string? Value)[] Parameters(HttpRequest request) =>
    [
        .. from pair in (AuthenticationHeaderValue.TryParse(request.Headers.Authorization, out var header) ? header.Parameter ?? "" : "").Split(',')
           let parts = pair.Split('=', 2)
           where parts.Length == 2
           select (parts[0], Uri.UnescapeDataString(parts[1].Trim('"'))),
    ];

    static async Task<T> Read<T>(HttpRequest request)
    {
        using var reader = new StreamReader(request.Body);
        return NuqJson.Read<T>(await reader.ReadToEndAsync());
    }

    static IResult Entry(object entry) => Say(new { entry });

    static IResult Say(object what) => Results.Text(NuqJson.Write(what), "application/json");

    /// <summary>
    /// Cancels before it disposes, so that running calls end. The source itself stays undisposed,
    /// since TellGame still asks for its Token.
    /// </summary>
    public void Dispose()
    {
        end.Cancel();
        post.Dispose();
    }

    /// Untold: paid, and the game's server hasn't heard of it.
    sealed record Books
    {
        public string Secret { get; init; } = $"{Guid.NewGuid():N}";
        public ImmutableDictionary<string, Payment> Payments { get; init; } = [];
        public ImmutableHashSet<string> Members { get; init; } = [];
        public ImmutableHashSet<string> Untold { get; init; } = [];
    }
}
