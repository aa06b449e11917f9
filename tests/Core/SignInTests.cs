/*
 * Follows the sign-in from the platform's service to the main city, or to the message for those
 * who don't get there. Outcomes arrive through two events of SDKManager, so a test can listen to
 * both with Ears, or fire one itself in place of a service. SlowService plays a service whose
 * token comes late, or which knows nobody or throws. To spoil single answers, a test can also put
 * a function of its own between game and server.
 */
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Hemline.Tests;

public class SignInTests : PlayedGame
{
    /// The service gives its token at so many seconds, or never; or it knows nobody, or breaks down.
    [Theory]
    [InlineData(1, true, "uid", 2)]
    [InlineData(5, true, "uid", 6)]
    [InlineData(99, true, "\"m_ErrorCode\":11", 8)]
    [InlineData(0, false, "\"m_ErrorCode\":10", 0)]
    [InlineData(0, null, "\"m_ErrorCode\":10", 0)]
    public void The_outcome_comes_once_and_in_time(double tokenAfter, bool? isKnown, string outcome, double seconds)
    {
        var start = Clock.Time;
        var heard = new List<(string Payload, double Seconds)>();
        using var ears = new Ears(payload => heard.Add((payload, Clock.Time - start)));
        new SDKManager(new SlowService(start + tokenAfter, isKnown)).Login();
        // Longer than the 8 seconds after which the login gives up, so that a second outcome would
        // still be heard and fail Single.
        Wait(20);

        var (payload, after) = Assert.Single(heard);
        Assert.Contains(outcome, payload);
        // A token that is there after 5 seconds is reported at 6; one due after 99 isn't waited
        // for.
        Assert.Equal(seconds, after, 0.2);
    }

    [Fact]
    public void Where_the_platform_signs_in_nobody_plays_without_it()
    {
        UpdateManager.Instance.ServerMapping = UpdateManager.Instance.ServerMapping! with { LoginType = 1 };
        var guest = DeviceId.uniqueIdentifier;
        GameManager.GotoLogin();
        WaitFor("UI_Login2");
        // The first tap only signs in; the second, once that is done, lets her play.
        Tap("UI_Login2/StartButton");
        Assert.False(UIManager.IsOpen("UI_MainCity"));
        Wait(3);
        Tap("UI_Login2/StartButton");
        WaitFor("UI_MainCity");

        Assert.StartsWith(SignInToken.Games, DeviceId.uniqueIdentifier);
        DeviceId.BeGuest();
        Assert.Equal(guest, DeviceId.uniqueIdentifier);
    }

    /// Somebody else's service makes its own tokens; the game only carries them to the server, and only with the login.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_a_service_has_signed_opens_the_door(bool isHers)
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        // The id is derived from the key. In the other case the key signs for an id that isn't its
        // own, and the refusal shows without a tap on the button.
        var id = SignInToken.Games + SignInToken.IdOf(key);
        GameManager.GotoLogin();
        WaitFor("UI_Login2");
        SDKManager.LoginSuccessEvent.Fire(JsonSerializer.Serialize(new GoogleLoginNeedData(id, SignInToken.Sign(key, isHers ? id : "gs_somebody"))));
        if (isHers) Tap("UI_Login2/StartButton");
        WaitFor(isHers ? "UI_MainCity" : "UI_MessageBox");
        if (!isHers) Assert.Equal(Localization.GetText($"ErrorCode.{ErrorCode.SignInNotProven}"), Text("UI_MessageBox/Content"));
    }

    /// The game does without it, or says that something is wrong and lets her try again.
    [Fact]
    public void Whatever_the_login_leaves_out_she_gets_home()
    {
        var missing = "";
        var server = TestServer.Start();
        var game = new PlayedGame(Answer, "en");
        foreach (var field in typeof(LoginResponseData_Player).GetProperties().Where(property => property.CanWrite))
        {
            GameManager.GotoLogin();
            game.WaitFor("UI_Login2");
            // The field is missing only around this one tap, so that a second try gets a whole
            // answer. An empty name removes nothing.
            missing = field.Name;
            game.Tap("UI_Login2/StartButton");
            missing = "";
            game.Wait(1);
            if (!UIManager.IsOpen("UI_MainCity"))
            {
                game.Tap("UI_MessageBox/BtnCloseWindow");
                game.Tap("UI_Login2/StartButton");
            }
            game.WaitFor("UI_MainCity");
            Assert.Empty(Loop.Errors);
        }

        async Task<string> Answer(Letter letter)
        {
            var answer = JsonNode.Parse(await server.Answer(letter))!;
            if (letter.Call == "user/get") answer["data"]!.AsObject().Remove(missing);
            return answer.ToJsonString();
        }
    }

    sealed class Ears : Scope, IDisposable
    {
        public Ears(Action<string> hear)
        {
            Listen(SDKManager.LoginSuccessEvent, hear);
            Listen(SDKManager.LoginFailedEvent, hear);
        }

        public void Dispose() => End();
    }

    sealed class SlowService(double tokenAt, bool? isKnown) : IGameServices
    {
        public bool IsAuthenticated => false;
        public string UserId => "gs_somebody";
        public string IdToken => Clock.Time >= tokenAt ? "token" : "";
        /// <summary>
        /// With null this throws at the call itself, not in a task that fails later.
        /// </summary>
        public Task<bool> Authenticate() => Task.FromResult(isKnown ?? throw new InvalidOperationException("nobody is there"));
    }
}
