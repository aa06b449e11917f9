using System.Text.Encodings.Web;
using System.Text.Json;

namespace Hemline;

/// What signing in with the platform's game service brought.
public sealed record GoogleLoginNeedData(string uid, string token);

/// Why signing in or paying has failed.
public sealed record ErrorData(int m_ErrorCode, string m_ErrorMsg)
{
    /// Whoever reads the reason in the log should be able to.
    static readonly JsonSerializerOptions format = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public string ToJson() => JsonSerializer.Serialize(this, format);
}

/// Signs the player in with the platform's game service. Whoever has asked hears of it by an event.
public sealed class SDKManager(IGameServices service)
{
    const int Tries = 4, AuthFail = 10, LoginFail = 11;
    const double Pause = 2;

    public static readonly Event<string> LoginSuccessEvent = new("SDKManager.LoginSuccessEvent");
    public static readonly Event<string> LoginFailedEvent = new("SDKManager.LoginFailedEvent");

    public async void Login()
    {
        if (!await IsKnown())
        {
            Fail(AuthFail, "auth 失败");
            return;
        }
        // The service hands out its token a little later.
        for (var attempt = 1; attempt <= Tries; attempt++)
        {
            await Loop.Seconds(Pause);
            if (service.IdToken == "") continue;
            LoginSuccessEvent.Fire(JsonSerializer.Serialize(new GoogleLoginNeedData(service.UserId, service.IdToken)));
            return;
        }
        Fail(LoginFail, "登录失败");
    }

    /// The title waits for an outcome, so a service that breaks down has refused.
    async Task<bool> IsKnown()
    {
        try
        {
            return service.IsAuthenticated || await service.Authenticate();
        }
        catch (Exception error)
        {
            Log.Error($"The game service: {error.Message}");
            return false;
        }
    }

    static void Fail(int code, string message) => LoginFailedEvent.Fire(new ErrorData(code, message).ToJson());
}

/// What the game needs of a platform's game service. A build for a platform that has one brings its own.
public interface IGameServices
{
    bool IsAuthenticated { get; }
    string UserId { get; }

    /// Empty until the service has it.
    string IdToken { get; }

    Task<bool> Authenticate();
}

/// The stand-in: whoever sits at this machine is the player.
public sealed class LocalGameServices : IGameServices
{
    static LocalAccount Account => LocalAccount.Of(SignInToken.Games);

    public bool IsAuthenticated { get; private set; }
    public string UserId => Account.DeviceId;
    public string IdToken => IsAuthenticated ? Account.Token : "";
    public Task<bool> Authenticate() => Task.FromResult(IsAuthenticated = true);
}
