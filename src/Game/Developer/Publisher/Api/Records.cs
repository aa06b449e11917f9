/*
 * Turns wire objects such as Person and Payment into records for callers, and back. An implicit
 * operator reads the wire object, filling some gaps with defaults and throwing where a status is
 * missing; Compat builds a new wire object from the record. The list responses run the operators
 * on their entries, while the activity, message and payment requests call Compat for their body.
 * The two directions aren't exact mirrors: a gap that was filled goes back as the default put in
 * its place.
 */
using System.ComponentModel;
using System.Globalization;

namespace Nuq.Api;

// What travels, as whoever asks reads and writes it. Compat gives what travels again.

public sealed record NuqActivity(string Title, string? Url = null, string? MobileUrl = null, string? TouchUrl = null)
{
    public static implicit operator NuqActivity(Activity wire) => new(wire.title, wire.url, wire.mobileUrl, wire.touchUrl);
    public Activity Compat() => new(Title, Url, MobileUrl, TouchUrl);
}

public sealed record NuqAddress(string? Formatted)
{
    public static implicit operator NuqAddress(Address wire) => new(wire.formatted);
    public Address Compat() => new(Formatted);
}

public sealed record NuqIgnorelistItem(string OwnerId, string TargetId)
{
    /// <summary>
    /// OwnerId takes the wire's id and TargetId its ignorelistId. Both are texts, so mixing them up
    /// would still compile.
    /// </summary>
    public static implicit operator NuqIgnorelistItem(Ignorelist wire) => new(wire.id, wire.ignorelistId);
    public Ignorelist Compat() => new(OwnerId, TargetId);
}

/// <summary>
/// Compat sends these names in lower case, so renaming one changes what the platform is told, and
/// the operator's switch must change with it.
/// </summary>
public enum UrlType { Mobile, Touch, Canvas }

public sealed record NuqUrl(string Value, UrlType Type = UrlType.Mobile)
{
    /// <summary>
    /// The match is exact: "touch" gives Touch, but "Touch", an unknown word or null gives Mobile,
    /// which Compat then writes as "mobile".
    /// </summary>
    public static implicit operator NuqUrl(Url wire) => new(wire.value, wire.type switch { "touch" => UrlType.Touch, "canvas" => UrlType.Canvas, _ => UrlType.Mobile });
    public Url Compat() => new(Value, Type.ToString().ToLowerInvariant());
}

/// <summary>
/// Records compare arrays by reference, so two messages with the same texts but separately built
/// Recipients or Urls aren't equal.
/// </summary>
public sealed record NuqMessage(string Title, string Body, string[] Recipients, NuqUrl[] Urls)
{
    public static implicit operator NuqMessage(Message wire) => new(wire.title, wire.body, wire.recipients, [.. wire.urls.Select(url => (NuqUrl)url)]);
    public Message Compat() => new(Title, Body, Recipients, [.. Urls.Select(url => url.Compat())]);
}

public sealed record NuqThumbnail(string Id, string Url)
{
    public static implicit operator NuqThumbnail(Thumbnail wire) => new(wire.id, wire.url);
    public Thumbnail Compat() => new(Id, Url);
}

public sealed record NuqPaymentItem(string ItemId, string ItemName, int UnitPrice, int Quantity, string? ImageUrl = null, string? Description = null)
{
    /// <summary>
    /// A missing price or quantity becomes 0 and Compat sends it as 0, so afterwards it can't be
    /// told from a real zero.
    /// </summary>
    public static implicit operator NuqPaymentItem(PaymentItem wire) => new(wire.itemId, wire.itemName, wire.unitPrice ?? 0, wire.quantity ?? 0, wire.imageUrl, wire.description);
    public PaymentItem Compat() => new(ItemId, ItemName, UnitPrice, Quantity, ImageUrl, Description);
}

public sealed record NuqPayment
{
    public string? PaymentId { get; init; }
    public string? AppId { get; init; }
    public string? UserId { get; init; }
    /// <summary>
    /// A payment built by hand starts at the enumeration's zero value; the check for a missing
    /// status is made only when reading from the wire.
    /// </summary>
    public PaymentStatus Status { get; init; }
    public string? CallbackUrl { get; init; }
    public string? FinishPageUrl { get; init; }
    /// <summary>
    /// OpenTransactionDialog needs it: null or empty makes that method throw at the call itself,
    /// before there is a task to await.
    /// </summary>
    public string? TransactionUrl { get; init; }
    public string? Message { get; init; }
    /// <summary>
    /// Starts empty rather than null because Compat runs through it without a check.
    /// </summary>
    public NuqPaymentItem[] PaymentItems { get; init; } = [];
    public DateTime? OrderedTime { get; init; }
    public DateTime? ExecutedTime { get; init; }

    /// Without a status nobody knows whether it is paid.
    public static implicit operator NuqPayment(Payment wire) => new()
    {
        PaymentId = wire.paymentId,
        AppId = wire.appId,
        UserId = wire.userId,
        Status = wire.status ?? throw new InvalidOperationException("The payment has no status"),
        CallbackUrl = wire.callbackUrl,
        FinishPageUrl = wire.finishPageUrl,
        TransactionUrl = wire.transactionUrl,
        Message = wire.message,
        PaymentItems = [.. wire.paymentItems.Select(item => (NuqPaymentItem)item)],
        OrderedTime = wire.orderedTime,
        ExecutedTime = wire.executedTime,
    };

    public Payment Compat() => new()
    {
        paymentId = PaymentId,
        appId = AppId,
        userId = UserId,
        status = Status,
        callbackUrl = CallbackUrl,
        finishPageUrl = FinishPageUrl,
        transactionUrl = TransactionUrl,
        message = Message,
        paymentItems = [.. PaymentItems.Select(item => item.Compat())],
        orderedTime = OrderedTime,
        executedTime = ExecutedTime,
    };

    /// The page on which it is paid.
    public Task<WebViewEvent> OpenTransactionDialog() =>
        TransactionUrl is not (null or "") ? Nuq.OpenWebView(WebViewPageKind.Payment, TransactionUrl) : throw new InvalidOperationException("TransactionUrl property must be specified.");
}

public sealed record NuqPerson(string Id, string Nickname)
{
    public string? DisplayName { get; init; }
    public string? AboutMe { get; init; }
    /// <summary>
    /// Text made by NuqDateTimeConverter, such as 1990-04-01 00:00:00, or null when the wire has no
    /// birthday. Compat parses it with the invariant culture and throws a FormatException if it
    /// isn't a date.
    /// </summary>
    public string? Birthday { get; init; }
    /// <summary>
    /// Holds at most one address when read from the wire, where addresses is a single object in
    /// spite of its name. Compat sends only the first, so further ones are lost.
    /// </summary>
    public NuqAddress[] Addresses { get; init; } = [];
    public string? ProfileUrl { get; init; }
    public string? ThumbnailUrl { get; init; }
    public string? ThumbnailUrlSmall { get; init; }
    public string? ThumbnailUrlLarge { get; init; }
    public string? ThumbnailUrlHuge { get; init; }
    public string? Gender { get; init; }
    public string? Age { get; init; }
    public string? BloodType { get; init; }
    public bool HasApp { get; init; }
    public string? UserType { get; init; }

    public static implicit operator NuqPerson(Person wire) => new(wire.id, wire.nickname)
    {
        DisplayName = wire.displayName,
        AboutMe = wire.aboutMe,
        Birthday = new NuqDateTimeConverter().ConvertToInvariantString(wire.birthday),
        Addresses = wire.addresses is { } address ? [address] : [],
        ProfileUrl = wire.profileUrl,
        ThumbnailUrl = wire.thumbnailUrl,
        ThumbnailUrlSmall = wire.thumbnailUrlSmall,
        ThumbnailUrlLarge = wire.thumbnailUrlLarge,
        ThumbnailUrlHuge = wire.thumbnailUrlHuge,
        Gender = wire.gender,
        Age = wire.age,
        BloodType = wire.bloodType,
        HasApp = wire.hasApp ?? false,
        UserType = wire.userType,
    };

    public Person Compat() => new(Id, Nickname)
    {
        displayName = DisplayName,
        aboutMe = AboutMe,
        birthday = Birthday == null ? null : DateTime.Parse(Birthday, CultureInfo.InvariantCulture),
        addresses = Addresses.FirstOrDefault()?.Compat(),
        profileUrl = ProfileUrl,
        thumbnailUrl = ThumbnailUrl,
        thumbnailUrlSmall = ThumbnailUrlSmall,
        thumbnailUrlLarge = ThumbnailUrlLarge,
        thumbnailUrlHuge = ThumbnailUrlHuge,
        gender = Gender,
        age = Age,
        bloodType = BloodType,
        hasApp = HasApp,
        userType = UserType,
    };
}

public sealed record NuqUserText(string? TextId, string? AppId, string? AuthorId, string? OwnerId, string? Data, UserTextStatus Status)
{
    /// <summary>
    /// The converter serves code that looks it up through the attribute; the operator below copies
    /// the DateTime as it is.
    /// </summary>
    [TypeConverter(typeof(CustomDateTimeConverter))]
    public DateTime? CreatedTime { get; init; }

    [TypeConverter(typeof(CustomDateTimeConverter))]
    public DateTime? ModifiedTime { get; init; }

    /// Without a status nobody knows whether others may read it.
    public static implicit operator NuqUserText(UserText wire) =>
        new(wire.textId, wire.appId, wire.authorId, wire.ownerId, wire.data, wire.status ?? throw new InvalidOperationException("The text has no status"))
        {
            CreatedTime = wire.ctime,
            ModifiedTime = wire.mtime,
        };

    public sealed class CustomDateTimeConverter : NuqDateTimeConverter
    {
        /// <summary>
        /// The backslash keeps the T a plain letter, so five past eight on 31 January 2024 reads
        /// 2024-01-31T08:05:00, where the base class would put a space.
        /// </summary>
        public CustomDateTimeConverter() => FormatString = @"yyyy-MM-dd\THH:mm:ss";
    }
}
