using Hemline.GameServer;

namespace Hemline.Tests;

/// The server, played by players without windows. Its clock takes no time.
public abstract class PlayedServer
{
    protected PlayedServer() => TestServer.Start().Clock.Skip(Clock.FirstSecond);

    /// As all towns did once: days begin at midnight here, and what tables date does when it is midnight in Greenwich.
    protected static void DateByGreenwich(double hours) => Calendar.Clocks = [new(0, 0), ClockOf(hours, since: ulong.MaxValue)];

    protected static TownClock ClockOf(double hours, ulong since = 0) => new(since, (int)(hours * 3_600));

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
