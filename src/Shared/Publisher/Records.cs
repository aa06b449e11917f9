namespace Nuq;

// What travels between the publisher's platform and whoever talks to it. Members have the names that travel.

/// Somebody who is signed in. Without userId nobody is.
public sealed record LoginInfo(string userId = "", string profileId = "", AccessToken? accessToken = null, SecurityToken? securityToken = null);

public sealed record SecurityToken(string token, DateTime dateTime)
{
    public const double ValidDurationMinutes = 30;
}

/// Where the REST API lies.
public sealed record SocialApiInfo(string scheme = "", string host = "", string endpoint = "", bool rated = false);

/// The platform's page about this game, if there is one.
public sealed record CommunityInfo(bool available = false, string title = "");

/// The papers of this game. They come from the platform at run time, and are neither shipped nor logged.
public sealed record SdkSettings(
    string appId, string gameName, string developmentMode, string consumerKey, string consumerSecret, string environment, string? oauthSignaturePublicKey = null)
{
    public bool IsSandbox() => developmentMode.Contains("sandbox", StringComparison.OrdinalIgnoreCase);
    public bool IsProduct() => environment.Equals("prod", StringComparison.OrdinalIgnoreCase);
    public bool IsStaging() => environment.Equals("stg", StringComparison.OrdinalIgnoreCase);
    public bool IsDevelop() => environment.Equals("dev", StringComparison.OrdinalIgnoreCase);

    /// Nobody reads them by accident.
    public override string ToString() => $"{gameName} ({developmentMode}, {environment})";
}

public sealed record RecommendedGame(string appId, string title, string imageUrl = "", bool isNew = false, bool isAndroidApp = false, bool isBrowserGame = false);

public enum PaymentStatus { Published = 1, Completed, Canceled, Expired }

public sealed record Payment
{
    public string? paymentId { get; init; }
    public string? appId { get; init; }
    public string? userId { get; init; }
    public PaymentStatus? status { get; init; }

    /// Where the platform says that it is paid.
    public string? callbackUrl { get; init; }

    /// What the player sees afterwards.
    public string? finishPageUrl { get; init; }

    /// Where she pays. The platform fills it in.
    public string? transactionUrl { get; init; }
    public string? message { get; init; }
    public PaymentItem[] paymentItems { get; init; } = [];
    public DateTime? orderedTime { get; init; }
    public DateTime? executedTime { get; init; }
}

/// In yen.
public sealed record PaymentItem(string itemId, string itemName, int? unitPrice, int? quantity, string? imageUrl = null, string? description = null);

public sealed record Activity(string title, string? url = null, string? mobileUrl = null, string? touchUrl = null);

public sealed record Address(string? formatted);

public sealed record AppDataEntry(string key, string value);

public sealed record Ignorelist(string id, string ignorelistId);

public sealed record Message(string title, string body, string[] recipients, Url[] urls);

/// For phones, for fingers or for a large screen: mobile, touch or canvas.
public sealed record Url(string value, string type = "mobile");

public sealed record Person(string id, string nickname)
{
    /// Somebody who has no full account yet.
    const string Guest = "1";

    public string? displayName { get; init; }
    public string? aboutMe { get; init; }
    public DateTime? birthday { get; init; }
    public Address? addresses { get; init; }
    public string? profileUrl { get; init; }
    public string? thumbnailUrl { get; init; }
    public string? thumbnailUrlSmall { get; init; }
    public string? thumbnailUrlLarge { get; init; }
    public string? thumbnailUrlHuge { get; init; }
    public string? gender { get; init; }
    public string? age { get; init; }
    public string? bloodType { get; init; }
    public bool? hasApp { get; init; }
    public string? userType { get; init; }
    public string? grade { get; init; }

    public bool IsGuest => grade == Guest;
}

public sealed record Thumbnail(string id, string url);

public enum UserTextStatus { Pending, Completed, Deleted, Denied }

public sealed record UserText(
    string? textId = null, string? appId = null, string? authorId = null, string? ownerId = null, string? data = null, UserTextStatus? status = null,
    DateTime? ctime = null, DateTime? mtime = null);

/// What a third server has said, asked by way of the platform.
public sealed record MakeRequestResult(int rc, string body, Dictionary<string, string>? headers = null)
{
    public int statusCode { get; init; }
}
