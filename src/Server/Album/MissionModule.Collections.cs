namespace Hemline.GameServer;

public sealed partial class MissionModule
{
    readonly Collections collections = player.Get<Collections>();

    public CollectionInfo[] get_collection()
    {
        var owned = OwnedClothes();
        return [.. SuitTemplate.All.Select(suit => new CollectionInfo(suit.ID, StatusOf(suit, owned)))];
    }

    public GetCollectionAwardResponseData get_collection_award(int suitid)
    {
        var suit = SuitTemplate.Row(suitid);
        if (StatusOf(suit, OwnedClothes()) != CollectionStatus.Complete) throw new Refused(ErrorCode.NothingToClaim);
        collections.Rewarded.Add(suitid);
        return new([.. suit.AwardItems.Select(player.Grant)], new(suitid, CollectionStatus.GotAward), flag: 0);
    }

    /// Tells the client when a suit has become complete, however that came about.
    public void Beat()
    {
        var owned = OwnedClothes();
        var complete = SuitTemplate.All.Count(suit => StatusOf(suit, owned) != CollectionStatus.InProgress);
        if (complete == collections.Complete) return;
        collections.Complete = complete;
        player.Notify(SyncFlag.Collection);
    }

    HashSet<int> OwnedClothes() => [.. player.Items.Select(item => item.TemplateID)];

    /// A reward once fetched stays fetched, whatever becomes of the pieces.
    CollectionStatus StatusOf(SuitData suit, HashSet<int> owned) =>
        collections.Rewarded.Contains(suit.ID) ? CollectionStatus.GotAward
        : suit.EquipTemplateIDs.Length > 0 && suit.EquipTemplateIDs.All(owned.Contains) ? CollectionStatus.Complete
        : CollectionStatus.InProgress;
}

public sealed class Collections
{
    public HashSet<int> Rewarded { get; set; } = [];

    /// How many suits were complete when the client last heard of it.
    public int Complete { get; set; }
}
