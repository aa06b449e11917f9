namespace Hemline;

/// With both a player goes on playing on another device.
public sealed record YinjiCodeData(string code, string password);

public partial interface ICommon
{
    [BeforeLogin] YinjiCodeData issue(int type);
}
