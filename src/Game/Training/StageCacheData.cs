namespace Hemline;

/// What has been found so far behind a dressing door. The server keeps the same, so that she can go on another time.
public sealed class StageCacheData(int stageID)
{
    readonly Dictionary<int, int> used = [];

    public StageCacheData(ServerStageCacheData saved) : this(saved.curstageid)
    {
        WoreIDs.AddRange(saved.woreids);
        FadeMaskIDs.AddRange(saved.fademaskIds);
        Friends = saved.friendsdata;
        foreach (var (item, times) in saved.itemused) used[int.Parse(item)] = times;
    }

    public int CurStageID => stageID;

    /// In the order in which they were put on.
    public List<int> WoreIDs { get; } = [];

    /// Pieces of which she sees the shape.
    public List<int> FadeMaskIDs { get; } = [];

    /// Who has offered to lend something.
    public TrainingHouseFriendItemList[] Friends { get; set; } = [];

    public void AddWore(int templateID)
    {
        FadeMaskIDs.Remove(templateID);
        if (!WoreIDs.Contains(templateID)) WoreIDs.Add(templateID);
    }

    /// What a help has brought.
    public void Take(int help, TrainingHouseUseItemResponseData done)
    {
        used[help] = ItemUsedCount(help) + 1;
        if (done.woreid != 0) AddWore(done.woreid);
        if (done.fademaskid != 0) FadeMaskIDs.Add(done.fademaskid);
        if (help == TrainingHouseItem.Help) Friends = done.friendsdata;
    }

    public int ItemUsedCount(int templateID) => used.GetValueOrDefault(templateID);
}
