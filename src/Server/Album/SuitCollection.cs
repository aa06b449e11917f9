namespace Hemline.GameServer;

/// Which suits a player has complete.
public sealed class SuitCollection(Account player, World world) : ILogin, IHeartbeat
{
    /// They got another piece when towns only knew how many suits were whole.
    static readonly int[] grownEarly = [1102, 1113];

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
        CatchUp();
        SuitData[] whole = [.. Suits.Where(suit => StatusOf(suit) != CollectionStatus.InProgress)];
        if (whole.Length == collections.Complete && whole.Length == collections.Whole.Count && whole.All(IsKnown)) return;
        collections.Complete = whole.Length;
        collections.Whole = whole.ToDictionary(suit => suit.ID, suit => suit.EquipTemplateIDs);
        player.Notify(SyncFlag.Collection);
    }

    bool IsKnown(SuitData suit) => collections.Whole.TryGetValue(suit.ID, out var pieces) && pieces.SequenceEqual(suit.EquipTemplateIDs);

    /// A suit that has got another piece since stays whole for whoever had it whole.
    void CatchUp()
    {
        if (collections is { Whole.Count: 0, Complete: > 0 })
        {
            var lost = collections.Complete - Suits.Count(suit => StatusOf(suit) != CollectionStatus.InProgress);
            foreach (var suit in Suits.Where(suit => grownEarly.Contains(suit.ID) && suit.EquipTemplateIDs.Except(owned).Count() == 1).Take(lost)) Give(suit.EquipTemplateIDs);
        }
        foreach (var suit in Suits.Where(suit => collections.Whole.ContainsKey(suit.ID) && !IsKnown(suit))) Give(suit.EquipTemplateIDs.Except(collections.Whole[suit.ID]));
    }

    void Give(IEnumerable<int> pieces)
    {
        foreach (var piece in pieces.Where(owned.Add)) player.Grant(piece);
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
