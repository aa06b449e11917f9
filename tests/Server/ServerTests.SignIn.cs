using System.Security.Cryptography;

namespace Hemline.Tests;

public partial class ServerTests
{
    [Fact]
    public void An_account_from_elsewhere_opens_only_to_its_own_key()
    {
        using ECDsa mine = ECDsa.Create(ECCurve.NamedCurves.nistP256), other = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var device = SignInToken.Social + SignInToken.IdOf(mine);
        string[] forged = ["", "x.y", SignInToken.Sign(other, device), SignInToken.Sign(mine, device + "0")];

        Assert.All(forged, token => Assert.Equal(ErrorCode.SignInNotProven, LogInWith(token)));
        Assert.Equal(0, LogInWith(SignInToken.Sign(mine, device)));

        int LogInWith(string token)
        {
            var line = new SignedLine(server.Answer, LocalGame.PrivateKey, device) { SignIn = token };
            return Status(Send(line.Sign(new Request("user", "get") { IsBeforeLogin = true }.With("firebaseid", "").With("restype", 1), $"{sequence++}", now)));
        }
    }
}
