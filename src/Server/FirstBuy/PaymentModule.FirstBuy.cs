/*
 * Gives the suit for a first payment only once: FirstPay asks for the present before it looks for
 * payments, so it turns from Charged to Getted when firstreward sets HasPresent.
 */
namespace Hemline.GameServer;

public sealed partial class PaymentModule
{
    FirstPayStatus FirstPay =>
        player.Get<Purchases>().HasPresent ? FirstPayStatus.Getted
        : world.Rows<Payment>().Where($"Player = {player.Id} LIMIT 1") is [] ? FirstPayStatus.NotCharge
        : FirstPayStatus.Charged;

    public FirstBuyAward firstreward()
    {
        if (FirstPay != FirstPayStatus.Charged) throw new Refused(ErrorCode.NothingToClaim);
        var pieces = FirstBuy.Suit.EquipTemplateIDs;
        player.Get<Purchases>().HasPresent = true;
        return new([.. pieces.SelectMany(piece => player.Give(new(piece, 1)))]);
    }
}
