/*
 * Describes what can be asked of the platform, one class for each kind of question. A caller fills
 * in the properties and Method, then calls Execute or ExecuteAsync of NuqRequest, which has Ask
 * send the request and GetNuqResponse wrap the answer. A property ends up in Endpoint as part of
 * the path, in Parameters, or in Content as the body of POST and PUT. NuqMakeRequest goes its own
 * way by replacing Ask.
 */
using static Nuq.RestApi;

namespace Nuq.Api;

/// What is told page by page.
public abstract class NuqPageRequest<T>(NuqApi api) : NuqRequest<T>(api) where T : NuqResponse
{
    public string? Guid { get; set; }
    public string? Selector { get; set; }
    public string? Pid { get; set; }

    /// <summary>
    /// Lies in Parameters, so a GET sends it as one text: ["id", "nickname"] becomes "id,nickname".
    /// </summary>
    public string[]? Fields { get => GetParameter<string[]>("fields"); set => Parameters["fields"] = value; }
    /// <summary>
    /// Reads 0 while unset, though nothing is sent then; setting 0 does send 0. Whoever writes to
    /// Parameters directly must put an int there, or the cast in GetParameter throws.
    /// </summary>
    public int Count { get => GetParameter<int>("count"); set => Parameters["count"] = value; }
    public int StartIndex { get => GetParameter<int>("startIndex"); set => Parameters["startIndex"] = value; }
}

public sealed class NuqPeopleRequest : NuqPageRequest<NuqPeopleResponse>
{
    /// <summary>
    /// An empty list isn't null, so fields is among the Parameters from the start.
    /// </summary>
    public NuqPeopleRequest(NuqApi api) : base(api) => Fields = [];

    /// Only people who play this game.
    public bool HasApp
    {
        get => GetParameter<string>("filterBy") == "hasApp";
        // The three make one filter, so they are set and cleared together. Clearing leaves the
        // keys with null values, and Parameters.Count still counts them.
        set => (Parameters["filterBy"], Parameters["filterOp"], Parameters["filterValue"]) = value ? ("hasApp", "equals", "true") : (null, null, null);
    }

    protected override string?[] Endpoint => ["people", Guid, Selector, Pid];
    public override NuqPeopleResponse GetNuqResponse(RawResult raw) => new(this, raw);
}

public sealed class NuqIgnorelistRequest : NuqPageRequest<NuqIgnorelistResponse>
{
    public NuqIgnorelistRequest(NuqApi api) : base(api) => Selector = All;

    protected override string?[] Endpoint => ["ignorelist", Guid, Selector, Pid];
    public override NuqIgnorelistResponse GetNuqResponse(RawResult raw) => new(this, raw);
}

public sealed class NuqActivityRequest(NuqApi api) : NuqRequest<NuqActivityResponse>(api)
{
    public string Guid { get; set; } = Me;
    public string Selector { get; set; } = Self;
    public string? AppId { get; set; }
    public NuqActivity? Activity { get; set; }

    protected override string?[] Endpoint => ["activities", Guid, Selector, AppId];
    /// <summary>
    /// Takes the place of the Parameters as the body. Under the default GET the Activity isn't sent
    /// at all, and a POST or PUT without one makes Ask throw an ArgumentException.
    /// </summary>
    protected override object? Content => Activity?.Compat();
    public override NuqActivityResponse GetNuqResponse(RawResult raw) => new(this, raw);
}

public sealed class NuqMessageRequest(NuqApi api) : NuqRequest<NuqMessageResponse>(api)
{
    public string Guid { get; set; } = Me;
    public string MessageCollectionId { get; set; } = Outbox;
    public NuqMessage? Message { get; set; }

    protected override string?[] Endpoint => ["messages", Guid, MessageCollectionId];
    protected override object? Content => Message?.Compat();
    public override NuqMessageResponse GetNuqResponse(RawResult raw) => new(this, raw);
}

public sealed class NuqPaymentRequest(NuqApi api) : NuqRequest<NuqPaymentResponse>(api)
{
    public string? Guid { get; set; }
    public string Selector { get; set; } = Self;
    public string AppId { get; set; } = App;
    public string? PaymentId { get; set; }
    public NuqPayment? Payment { get; set; }

    protected override string?[] Endpoint => ["payment", Guid, Selector, AppId, PaymentId];
    /// <summary>
    /// A Payment wins over the Parameters, which a POST or PUT then leaves out. Without either, Ask
    /// throws.
    /// </summary>
    protected override object? Content => Payment?.Compat() ?? base.Content;
    public override NuqPaymentResponse GetNuqResponse(RawResult raw) => new(this, raw);
}

/// Whether others may read what a player has written.
public sealed class NuqInspectionRequest(NuqApi api) : NuqRequest<NuqInspectionResponse>(api)
{
    public string AppId { get; set; } = App;
    public string? TextId { get; set; }
    public string? Text { get => GetParameter<string>("data"); set => Parameters["data"] = value; }

    protected override string?[] Endpoint => ["inspection", AppId, TextId];
    public override NuqInspectionResponse GetNuqResponse(RawResult raw) => new(this, raw);
}

public sealed class NuqThumbnailRequest(NuqApi api) : NuqRequest<NuqThumbnailResponse>(api)
{
    public string AppId { get; set; } = App;
    public string[] Pid { get; set; } = [];
    public ThumbnailSize Size { get => GetParameter<ThumbnailSize>("size"); set => Parameters["size"] = value; }

    public bool IsAdjustVga
    {
        get => GetParameter<string>("adjustVga") == "on";
        // False writes null, which isn't sent, rather than an "off".
        set => Parameters["adjustVga"] = value ? "on" : null;
    }

    /// <summary>
    /// The ids share one part of the path: ["7", "9"] becomes "7,9".
    /// </summary>
    protected override string?[] Endpoint => ["thumbnail", AppId, string.Join(',', Pid)];
    public override NuqThumbnailResponse GetNuqResponse(RawResult raw) => new(this, raw);
}

/// Has the platform ask a third server.
public sealed class NuqMakeRequest(NuqApi api) : NuqRequest<NuqMakeResponse>(api)
{
    public string CallbackUrl { get; set; } = "";
    public Dictionary<string, string> PostData { get; set; } = [];

    protected override string?[] Endpoint => [];
    /// <summary>
    /// Method and Parameters have no effect on what is sent here, but Timeout still holds, because
    /// Exchange puts it around Ask.
    /// </summary>
    protected override async Task<NuqMakeResponse> Ask(PlatformAccess access) =>
        new(this, await new BatchApi(access).PostMakeRequest(CallbackUrl, PostData).ConfigureAwait(false));
    /// <summary>
    /// Exchange comes here when an HttpException ends Ask; the refusal's status and text are
    /// carried over, so IsSuccess and Data can judge them.
    /// </summary>
    public override NuqMakeResponse GetNuqResponse(RawResult raw) => new(this, new(0, raw.Text) { statusCode = raw.statusCode });
}
