using System.Security.Cryptography;

namespace Hemline.GameServer;

/// Whose wardrobe a code opens. The password itself is kept nowhere.
[Stored]
public sealed record TransferCode([Key] string Code, string Player, string Password);

public sealed partial class CommonModule
{
    /// Easy to read and to type: no 0, O, 1 or l.
    const string Letters = "abcdefghjkmnpqrstuvwxyz23456789";
    const int Length = 10;

    /// A new code; the player's earlier ones are worth nothing from now on.
    public YinjiCodeData issue(int type)
    {
        var codes = world.Rows<TransferCode>();
        foreach (var old in codes.Where($"Player = {player.Id}")) codes.Delete(old);
        var issued = new YinjiCodeData(RandomNumberGenerator.GetString(Letters, Length), RandomNumberGenerator.GetString(Letters, Length));
        codes.Save(new(issued.code, player.Id, Letter.Md5(issued.code + issued.password)));
        return issued;
    }
}
