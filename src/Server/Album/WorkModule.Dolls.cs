/*
 * Grants a suit's doll pattern once SuitCollection.ClaimDoll has confirmed that she may have it.
 */
namespace Hemline.GameServer;

public sealed partial class WorkModule
{
    public GetWawaCollectionAwardResponseData getwawapaper(int suitid)
    {
        Systems.MustBeOpen(player, SystemID.Collection);
        return new([player.Grant(new SuitCollection(player, world).ClaimDoll(SuitTemplate.Row(suitid)))]);
    }
}
