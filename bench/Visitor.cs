/*
 * Plays a client against the server in this process, to which a signed line hands its requests
 * directly. Arrive comes before Know, since it stores the account by which the server finds the
 * player.
 */
using Hemline.GameServer;

namespace Hemline.Bench;

/// Somebody without a window, at the server in this process.
class Visitor(string name) : Caller
{
    protected readonly CallServer server = TestServer.Current;
    readonly SignedLine line = new(TestServer.Current.Answer, LocalGame.PrivateKey, name);
    int calls;

    public string Name => name;
    public string Account => line.Account;
    protected ulong Now => server.Clock.At(Letter.Empty);

    public LoginResponseData_Player Arrive()
    {
        var login = User.get(firebaseid: "", restype: 1);
        (line.Account, line.Nonce) = (login.accountid, login.noncestr);
        return login;
    }

    public T Know<T>(Func<Account, T> question) => server.For(line.Account, (player, _) => question(player)).Result;

    protected override T Ask<T>(Request request)
    {
        // Counted up before each request, so the first call is 1. A status other than 0 becomes a
        // Refused.
        var answer = Answers.Read<T>(line.Send(request, line.NextSequence(++calls), (long)Now).Result);
        return answer.Status == 0 ? answer.Data : throw new Refused(answer.Status);
    }
}
