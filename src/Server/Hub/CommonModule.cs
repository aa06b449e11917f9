using System.Security.Cryptography;

namespace Hemline.GameServer;

public sealed partial class CommonModule(Account player, World world) : ICommon
{
    const int KeepsDevice = 1, MovesAway = 2;
    const string Letters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";

    public GuideMask getguidemask()
    {
        var profile = player.Get<Profile>();
        var masks = profile.Logins == 0 ? Newcomer.FinishedTutorials : profile.GuideMasks;
        return new(masks[0], masks[1], masks[2], masks[3]);
    }

    public void delete() => Session.Finish(world, player.Id);

    public void setpushmask(int mask) => player.Get<Profile>().PushMask = mask & 3;

    public DataInheritReciveData issue(int type)
    {
        if (type is not (KeepsDevice or MovesAway) || player.Get<Profile>().Logins == 0) throw new Refused(ErrorCode.NobodyThere);
        var (code, password) = (RandomNumberGenerator.GetString(Letters, 10), RandomNumberGenerator.GetString(Letters, 8));
        var leaving = type == MovesAway ? Digest.Of(world.Letter.Device) : "";
        world.Rows<TransferCode>().Save(new(code, Digest.Of(password), player.Id, leaving, world.Now));
        return new(code, password);
    }

    /// From the next login on, this device is hers.
    public void usecode(string code, string password, int? type)
    {
        var (codes, devices, here) = (world.Rows<TransferCode>(), world.Rows<DeviceOwner>(), Digest.Of(world.Letter.Device));
        var transfer = codes.Find(Typed(code));
        if (transfer == null || transfer.Password != Digest.Of(Typed(password)) || !transfer.IsGoodAt(world.Now) || transfer.Leaving == here)
            throw new Refused(ErrorCode.WrongCode);

        codes.Delete(transfer);
        devices.Save(new(here, transfer.Player));
        // Whoever goes on playing on the old device begins anew.
        if (transfer.Leaving != "") devices.Save(new(transfer.Leaving, RandomNumberGenerator.GetHexString(16, lowercase: true)));
        Session.Finish(world, transfer.Player);
    }

    static string Typed(string? text) => text?.Trim().ToUpperInvariant() ?? "";
}

/// Brings an account to another device, once. Leaving is the device that gives it up.
[Stored]
public sealed record TransferCode([Key] string Code, string Password, string Player, string Leaving, ulong Time)
{
    const ulong Week = 7 * 86_400;

    public bool IsGoodAt(ulong now) => now < Time + Week;
}
