using Hemline.GameServer;

namespace Hemline.Tests;

/// The server, played by players without windows. Its clock takes no time.
public abstract class PlayedServer
{
    const uint Start = 1_800_000_000;

    protected PlayedServer() => TestServer.Start().Clock.Skip(Start);

    /// In seconds since 1970.
    protected static ulong Now => TestServer.Current.Clock.At(Letter.Empty);

    protected static void Wait(uint seconds) => TestServer.Current.Clock.Skip(seconds);
    protected static void WaitUntil(ulong time) => Wait((uint)(time - Now));

    /// The player on the device of that name. The first time, she is new.
    protected static TestPlayer SignIn(string device)
    {
        var player = new TestPlayer(device);
        player.SignIn();
        return player;
    }

    /// With what the server refuses that.
    protected static int Refusal(Action call) => Assert.Throws<Refused>(call).Code;
}
