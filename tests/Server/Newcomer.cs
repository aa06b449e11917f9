using Hemline.GameServer;

namespace Hemline.Tests;

/// Somebody who has nothing but what the town gives to everybody. Her first morning is over.
static class Newcomer
{
    const int Odette = 1;

    /// A town to which she has just come, on the device of the game that is tested.
    public static CallServer Town()
    {
        var town = TestServer.Start(isSettled: false);
        town.Clock.Skip(Clock.FirstSecond);
        var her = new TestPlayer("this-device");
        her.SignIn();
        her.User.init_role(Odette);
        her.Sns.newplayeritem();
        her.Do(player => player.Get<Profile>().GuideMasks = [.. Enumerable.Repeat(ulong.MaxValue, 4)]);
        return town;
    }
}
