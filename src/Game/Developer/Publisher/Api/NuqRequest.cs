using System.Net;
using Hemline;

namespace Nuq.Api;

public interface INuqRequest
{
    NuqApi Api { get; }
}

/// One question to the platform. Each time it is asked, it is signed anew, for whoever is signed in then.
public abstract class NuqRequest<T>(NuqApi api) : INuqRequest where T : NuqResponse
{
    public NuqApi Api => api;

    /// In milliseconds, for all of it.
    public int Timeout { get; set; } = NuqApi.DefaultTimeout;

    public string Method
    {
        get;
        set => field = value is not (null or "") ? value.ToUpperInvariant() : throw new ArgumentException("Method must not be Null or Empty");
    } = "GET";

    /// Texts, numbers, names of an enumeration, or lists of texts. What is null isn't sent.
    public Dictionary<string, object?> Parameters { get; } = [];

    public string? Format { get => GetParameter<string>("format"); set => Parameters["format"] = value; }

    /// Which way to go from where the REST API lies.
    protected abstract string?[] Endpoint { get; }

    /// What POST and PUT bring along.
    protected virtual object? Content => Parameters.Count > 0 ? Parameters : null;

    public string? GetJson() => Content is { } content ? NuqJson.Write(content) : null;

    public abstract T GetNuqResponse(RawResult raw);

    public TV? GetParameter<TV>(string name, TV? otherwise = default) => Parameters.GetValueOrDefault(name) is { } value ? (TV)value : otherwise;

    /// The game stands still until the answer is there.
    public T Execute() => Heard(Task.Run(Exchange).GetAwaiter().GetResult());

    public async Task<T> ExecuteAsync() => Heard(await Loop.Outside(Task.Run(Exchange)));

    /// What goes wrong, in success too, only error hears.
    public void ExecuteAsync(Action<T> success, Action<Exception>? error = null, Action? complete = null)
    {
        ArgumentNullException.ThrowIfNull(success);
        Tell();

        async void Tell()
        {
            try
            {
                success(await ExecuteAsync());
            }
            catch (Exception wrong)
            {
                error?.Invoke(wrong);
            }
            complete?.Invoke();
        }
    }

    /// A platform that refuses has answered, too.
    async Task<T> Exchange()
    {
        try
        {
            return await Ask(SdkPlugin.nativeBridge.Access).WaitAsync(TimeSpan.FromMilliseconds(Timeout)).ConfigureAwait(false);
        }
        catch (HttpException refusal)
        {
            return GetNuqResponse(refusal.result);
        }
    }

    protected virtual async Task<T> Ask(PlatformAccess access)
    {
        var brings = Method is "POST" or "PUT";
        var body = !brings ? null : CoreApi.JsonBody(Content ?? throw new ArgumentException($"{GetType().Name} has nothing to send"));
        var query = brings ? [] : Parameters.Select(pair => (pair.Key, ToString(pair.Value))).ToArray();
        return GetNuqResponse(await CoreApi.RawRequest(new(Method), access.AddressOf(Endpoint), query, body, api.AuthLegged, access.Keys, api.AdditionalParameters).ConfigureAwait(false));
    }

    /// Guests read how to become members.
    static T Heard(T response)
    {
        if (response.ResponseCode == (int)HttpStatusCode.MethodNotAllowed) Nuq.OpenUpgradeDialogForGuest();
        return response;
    }

    public override string ToString() => $"{Method} {NetUtility.ToPath(Endpoint)}";

    static string? ToString(object? value) => value is IEnumerable<string> several ? string.Join(',', several) : value?.ToString();
}
