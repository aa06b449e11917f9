namespace Hemline;

/// Knows who is away, sends heroines out, and meets them at the door.
public sealed class ExploreManager : Manager<ExploreManager>, ILogin
{
    readonly Dictionary<int, GetExploreData> away = [];

    public ExploreManager() => Listen(SyncManager.On(SyncFlag.Explore), GetExplore);

    public void LogIn(LoginResponseData_Player login) => Take(login.explore);

    /// Null while she is in town.
    public GetExploreData? OutingOf(int heroine) => away.GetValueOrDefault(heroine);

    /// Whoever has just come home needn't wait until the server says so.
    public static bool IsBack(GetExploreData outing) => outing.status == GetExploreData.IsBack || outing.endtime <= (ulong)Clock.Now;

    /// Whole days are hours, too.
    public static string LeftTime(GetExploreData outing)
    {
        var left = TimeSpan.FromSeconds(Math.Max(0, (long)outing.endtime - Clock.Now));
        return $"{(int)left.TotalHours:d2}:{left.Minutes:d2}:{left.Seconds:d2}";
    }

    [News(nameof(UI_Doll))]
    public int HeroinesAtTheDoor
    {
        get
        {
            // Asked after all that happens, so it must allocate nothing.
            var count = 0;
            foreach (var (_, outing) in away)
                if (IsBack(outing)) count++;
            return count;
        }
    }

    void Take(GetExploreData[] all)
    {
        away.Clear();
        foreach (var outing in all) away[outing.id] = outing;
    }

    /// If that fails, everything stays as it was.
    public async void GetExplore()
    {
        if (SystemUnlockManager.Instance.IsSystemUnlock(SystemID.Outings)) Take(await Server.Explore.getexplore(showLoading: false));
    }

    /// Whoever is called home too early has eaten for nothing, so here the game's own clock isn't enough.
    public async Task<bool> HasComeHome(Character heroine)
    {
        if (OutingOf(heroine.Id) is not { status: GetExploreData.IsBack }) Take(await Server.Explore.getexplore());
        return OutingOf(heroine.Id) is { status: GetExploreData.IsBack };
    }

    public async Task StartExplore(ExploreCharacter heroine, ExploreTopicData topic, int[] food, EquipItem[] equips)
    {
        long[] worn = [.. equips.Select(equip => equip.Guid)];
        var basket = food.CountBy(item => item).Select(item => $"{new GuidCount(ItemManager.Instance.GetItem(item.Key)?.Guid ?? 0, item.Value)}");
        var start = await Server.Explore.startexplore(topic.ID, [.. basket], worn, heroine.Id);
        away[heroine.Id] = new(heroine.Id, start.endtime, status: 0, topic.ID, worn);
    }

    /// What she has brought is the player's before anybody has unpacked it. She may have learnt enough on the way for another level.
    public async Task FinishExplore(Character heroine)
    {
        var outing = away[heroine.Id];
        var found = await Server.Explore.completeexplore(heroine.Id);
        away.Remove(heroine.Id);

        UI_ExploreResult.Open(found, heroine, outing);
        await UIManager.Closed(nameof(UI_ExploreResult));
        if (found.postcard > 0)
        {
            UI_ExploreGetPostcard.Open(found.postcard);
            await UIManager.Closed(nameof(UI_ExploreGetPostcard));
        }
        foreach (var (id, exp) in found.role_data) CharacterManager.Instance.UpdateRollExp(int.Parse(id), exp);
    }
}
