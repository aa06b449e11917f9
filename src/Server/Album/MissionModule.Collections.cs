namespace Hemline.GameServer;

public sealed partial class MissionModule
{
    public CollectionInfo[] get_collection() => new SuitCollection(player).All;

    public GetCollectionAwardResponseData get_collection_award(int suitid)
    {
        var suit = SuitTemplate.Row(suitid);
        new SuitCollection(player).Claim(suit);
        return new([.. suit.AwardItems.Select(player.Grant)], new(suitid, CollectionStatus.GotAward), flag: 0);
    }
}
