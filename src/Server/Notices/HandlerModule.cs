namespace Hemline.GameServer;

/// What a game may ask before anybody has signed in.
public sealed partial class HandlerModule(Account player, World world) : IHandler
{
    public LoginPopData notice() => new(world.Now, Calendar.Clocks);
}
