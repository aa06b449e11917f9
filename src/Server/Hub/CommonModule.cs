using System.Security.Cryptography;

namespace Hemline.GameServer;

public sealed partial class CommonModule(Account player, World world) : ICommon
{
    const int KeepsDevice = 1, MovesAway = 2, MostCodes = 5;
    const string Letters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";

    public GuideMask getguidemask()
    {
        var profile = player.Get<Profile>();
        var masks = profile.Logins == 0 && world.Server.Options.IsSettled ? Settled.FinishedTutorials : profile.GuideMasks;
        return new(masks[0], masks[1], masks[2], masks[3]);
    }

    public void delete() => Session.Finish(world, player.Id);

    public void setpushmask(int mask) => player.Get<Profile>().PushMask = mask & 3;

    public DataInheritReciveData issue(int type)
    {
        if (type is not (KeepsDevice or MovesAway) || player.Get<Profile>().Logins == 0) throw new Refused(ErrorCode.NothingToMove);
        var (code, password) = (RandomNumberGenerator.GetString(Letters, 10), RandomNumberGenerator.GetString(Letters, 8));
        var leaving = type == MovesAway ? Digest.Of(world.Letter.Device) : "";
        var codes = world.Rows<TransferCode>();
        // Whoever asks again and again fills no disk.
        foreach (var old in codes.Where($"Player = {player.Id} ORDER BY Time DESC LIMIT 100 OFFSET {MostCodes - 1}")) codes.Delete(old);
        codes.Save(new(code, Digest.OfShort(password, code), player.Id, leaving, world.Now));
        return new(code, password);
    }

    /// From the next login on, this device is hers.
    public void usecode(string code, string password, int? type)
    {
        var (codes, devices, here) = (world.Rows<TransferCode>(), world.Rows<DeviceOwner>(), Digest.Of(world.Letter.Device));
        var transfer = codes.Find(Typed(code));
        if (transfer?.IsGood(here, world.Letter.Name, world.Now) != true) throw new Refused(ErrorCode.WrongCode);
        if (!transfer.IsOpenedBy(Typed(password)))
        {
            CountMiss(transfer);
            throw new Refused(ErrorCode.WrongCode);
        }
        // The answer was lost on its way, and the same letter has come again.
        if (transfer.Used != "") return;

        codes.Save(transfer with { Used = world.Letter.Name });
        devices.Save(new(here, transfer.Player));
        // Whoever goes on playing on the old device begins anew. It may belong to somebody else by now.
        var owner = devices.Find(transfer.Leaving)?.Player ?? transfer.Player;
        if (transfer.Leaving != "" && owner == transfer.Player) devices.Save(new(transfer.Leaving, RandomNumberGenerator.GetHexString(16, lowercase: true)));
        Session.Finish(world, transfer.Player);
    }

    /// By itself, since nothing is saved of a call that is refused.
    void CountMiss(TransferCode transfer) => _ = world.Server.For(transfer.Player, (_, later) =>
    {
        var codes = later.Rows<TransferCode>();
        if (codes.Find(transfer.Code) is { } current) codes.Save(current with { Misses = current.Misses + 1 });
        return true;
    });

    static string Typed(string? text) => text?.Trim().ToUpperInvariant() ?? "";
}

/// Brings an account to another device, once. Leaving is the device that gives it up, Used the letter that has done so.
[Stored("Player, Time")]
public sealed record TransferCode([Key] string Code, string Password, string Player, string Leaving, ulong Time, string Used = "", int Misses = 0)
{
    const ulong Week = 7 * 86_400;
    const int MostMisses = 5;

    /// The version before kept a quick digest of them. Its codes last for a week, too.
    public bool IsOpenedBy(string password) => Password == Digest.OfShort(password, Code) || Password == Digest.Of(password);

    public bool IsGood(string device, string letter, ulong now) =>
        now < Time + Week && Misses < MostMisses && device != Leaving && (Used == "" || Used == letter);
}
