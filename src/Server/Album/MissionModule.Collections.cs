/*
 * Lists the player's suits and pays out the reward for a complete one.
 */
namespace Hemline.GameServer;

public sealed partial class MissionModule
{
    public CollectionInfo[] get_collection() => new SuitCollection(player, world).All;

    public GetCollectionAwardResponseData get_collection_award(int suitid)
    {
        Systems.MustBeOpen(player, SystemID.Collection);
        var suit = SuitTemplate.Row(suitid);
        // Claim throws unless the suit is complete and unrewarded, so it must run before anything
        // is granted.
        new SuitCollection(player, world).Claim(suit);
        return new([.. suit.AwardItems.Select(player.Grant)], new(suitid, CollectionStatus.GotAward), flag: 0);
    }
}
