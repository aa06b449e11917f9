namespace Hemline.GameServer;

/// Which suits a player has complete.
public sealed class SuitCollection(Account player, World world) : ILogin, IHeartbeat
{
    readonly Collections collections = player.Get<Collections>();

    /// What is only lent completes nothing.
    readonly HashSet<int> owned = [.. player.Items.Where(item => item.EndTime == 0).Select(item => item.TemplateID)];

    /// What isn't out yet stands in no book.
    IEnumerable<SuitData> Suits => SuitTemplate.All.Where(suit => suit.IsReleasedAt(world.Now));

    public CollectionInfo[] All => [.. Suits.Select(suit => new CollectionInfo(suit.ID, StatusOf(suit)))];

    public void LogIn(LoginResponseData_Player login) => login.collection = All;

    /// Tells the client when a suit has become complete, however that came about.
    public void Beat()
    {
        SuitData[] whole = [.. Suits.Where(suit => StatusOf(suit) != CollectionStatus.InProgress)];
        if (whole.Length == collections.Whole.Count && whole.All(suit => collections.Whole.ContainsKey(suit.ID))) return;
        collections.Complete = whole.Length;
        collections.Whole = whole.ToDictionary(suit => suit.ID, suit => suit.EquipTemplateIDs);
        player.Notify(SyncFlag.Collection);
    }

    /// A suit that has got another piece since stays whole for whoever had it whole.
    public void CatchUp()
    {
        var unfinished = Suits.Where(suit => StatusOf(suit) == CollectionStatus.InProgress).Select(suit => suit.EquipTemplateIDs.Except(owned).ToArray()).ToArray();
        // Earlier versions only knew how many were whole.
        var added = collections.Whole.Count == 0
            ? unfinished.Where(missing => missing.Length == 1).Take(collections.Complete - (Suits.Count() - unfinished.Length)).SelectMany(missing => missing)
            : collections.Whole.SelectMany(suit => (SuitTemplate.GetData(suit.Key)?.EquipTemplateIDs ?? []).Except(suit.Value)).Except(owned);
        foreach (var piece in added.Distinct().ToArray()) player.Grant(piece);
    }

    public void Claim(SuitData suit)
    {
        if (!suit.IsReleasedAt(world.Now) || StatusOf(suit) != CollectionStatus.Complete) throw new Refused(ErrorCode.NothingToClaim);
        collections.Rewarded.Add(suit.ID);
    }

    /// The pattern of its doll, which waits however long she takes for the rest.
    public int ClaimDoll(SuitData suit)
    {
        if (suit.WaWaPaper == 0 || !suit.IsReleasedAt(world.Now) || StatusOf(suit) == CollectionStatus.InProgress || player.Count(suit.WaWaPaper) > 0)
            throw new Refused(ErrorCode.NothingToClaim);
        return suit.WaWaPaper;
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

    /// Their pieces at that time.
    public Dictionary<int, int[]> Whole { get; set; } = [];
}
