namespace Hemline.GameServer;

public sealed partial class MissionModule
{
    const string Collection = "22";

    public CollectionInfo[] get_collection() => new SuitCollection(player).All;

    public GetCollectionAwardResponseData get_collection_award(int suitid)
    {
        Systems.MustBeOpen(player, Collection);
        var suit = SuitTemplate.Row(suitid);
        new SuitCollection(player).Claim(suit);
        return new([.. suit.AwardItems.Select(player.Grant)], new(suitid, CollectionStatus.GotAward), flag: 0);
    }
}
