/*
 * Returns the server's time and town clocks in a call marked BeforeLogin.
 */
namespace Hemline;

public sealed record LoginPopData(ulong server_time, TownClock[] clocks);

[Module("handler")]
public partial interface IHandler
{
    [BeforeLogin] LoginPopData notice();
}
