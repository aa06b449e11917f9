/*
 * Wraps the raw answer to a request in a typed response. NuqRequest builds one for a refusal as
 * well, so callers must look at IsSuccess to tell a refusal from an empty list. List responses
 * convert their entries in the constructor; the others carry just the status and what was said.
 */
using System.Text;

namespace Nuq.Api;

/// What the platform has said. A refusal is an answer without entries.
public abstract class NuqResponse(INuqRequest request, RawResult raw)
{
    public NuqApi Api => SourceRequest.Api;
    public INuqRequest SourceRequest => request;
    public int ResponseCode => raw.statusCode;
    /// <summary>
    /// Ends at 204, so 206 counts as a refusal and its text becomes the ErrorMessage.
    /// </summary>
    public bool IsSuccess => ResponseCode is >= 200 and <= 204;
    public string? ErrorMessage => IsSuccess ? null : raw.Text;

    public virtual IReadOnlyList<object> Entries => [];
}

public abstract class NuqListResponse<E, R> : NuqResponse where R : class
{
    protected NuqListResponse(INuqRequest request, RawResult raw, Func<E, R> read) : base(request, raw)
    {
        // Only a success is parsed, since a refusal's text needn't be a list. Entries are
        // converted at once: a single payment without a status throws, and there is no response at
        // all.
        var said = IsSuccess ? RestApi.Read<E>(raw) : new([]);
        (TotalResults, ItemsPerPage, Entries) = (said.totalResults ?? 0, said.itemsPerPage ?? 0, [.. said.entry.Select(read)]);
    }

    /// <summary>
    /// Also 0 when the platform names no total, even if Entries holds some.
    /// </summary>
    public int TotalResults { get; }
    public int ItemsPerPage { get; }
    /// <summary>
    /// Narrows the type of the base property, which works only for reference types; hence the class
    /// constraint on R.
    /// </summary>
    public override IReadOnlyList<R> Entries { get; }
}

/// <summary>
/// The lambda looks idle, but its return type calls the implicit operator from Person to NuqPerson.
/// The other list responses do the same.
/// </summary>
public sealed class NuqPeopleResponse(INuqRequest request, RawResult raw) : NuqListResponse<Person, NuqPerson>(request, raw, person => person)
{
    public IReadOnlyList<NuqPerson> Persons => Entries;
}

public sealed class NuqIgnorelistResponse(INuqRequest request, RawResult raw) : NuqListResponse<Ignorelist, NuqIgnorelistItem>(request, raw, item => item)
{
    public IReadOnlyList<NuqIgnorelistItem> Ignorelist => Entries;
}

public sealed class NuqInspectionResponse(INuqRequest request, RawResult raw) : NuqListResponse<UserText, NuqUserText>(request, raw, text => text)
{
    public IReadOnlyList<NuqUserText> UserTexts => Entries;
}

public sealed class NuqPaymentResponse(INuqRequest request, RawResult raw) : NuqListResponse<Payment, NuqPayment>(request, raw, payment => payment)
{
    public IReadOnlyList<NuqPayment> Payments => Entries;
}

public sealed class NuqThumbnailResponse(INuqRequest request, RawResult raw) : NuqListResponse<Thumbnail, NuqThumbnail>(request, raw, thumbnail => thumbnail)
{
    public IReadOnlyList<NuqThumbnail> Thumbnails => Entries;
}

public sealed class NuqActivityResponse(INuqRequest request, RawResult raw) : NuqResponse(request, raw);

public sealed class NuqMessageResponse(INuqRequest request, RawResult raw) : NuqResponse(request, raw);

/// What a third server has said, or why it wasn't asked.
public sealed class NuqMakeResponse(INuqRequest request, MakeRequestResult result) : NuqResponse(request, new(result.statusCode, Encoding.UTF8.GetBytes(result.body)))
{
    const string InvalidToken = "INVALID_GADGET_TOKEN";

    /// <summary>
    /// A refusal gives 0 whatever rc holds, so read it together with IsSuccess.
    /// </summary>
    public int Code => IsSuccess ? result.rc : 0;

    /// The platform wraps this one refusal in words of its own.
    public string Data => !IsSuccess && result.body.IndexOf(InvalidToken, StringComparison.Ordinal) > 0 ? $"{InvalidToken} セキュリティトークンが不正です" : result.body;
}
