namespace Hemline.GameServer;

/// Which suits a player has complete.
public sealed class SuitCollection(Account player) : ILogin, IHeartbeat
{
    readonly Collections collections = player.Get<Collections>();
    readonly HashSet<int> owned = [.. player.Items.Select(item => item.TemplateID)];

    public CollectionInfo[] All => [.. SuitTemplate.All.Select(suit => new CollectionInfo(suit.ID, StatusOf(suit)))];

    public void LogIn(LoginResponseData_Player login) => login.collection = All;

    /// Tells the client when a suit has become complete, however that came about.
    public void Beat()
    {
        var complete = SuitTemplate.All.Count(suit => StatusOf(suit) != CollectionStatus.InProgress);
        if (complete == collections.Complete) return;
        collections.Complete = complete;
        player.Notify(SyncFlag.Collection);
    }

    public void Claim(SuitData suit)
    {
        if (StatusOf(suit) != CollectionStatus.Complete) throw new Refused(ErrorCode.NothingToClaim);
        collections.Rewarded.Add(suit.ID);
    }

    /// A reward once fetched stays fetched, whatever becomes of the pieces.
    CollectionStatus StatusOf(SuitData suit) =>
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
