namespace Hemline;

/// Which suits are complete, and whose rewards wait to be fetched.
public sealed class CollectionManager : Manager<CollectionManager>, ILogin
{
    /// Suits whose reward she has fetched. What else there is to know follows from her clothes.
    readonly HashSet<int> rewarded = [];

    public CollectionManager() => Listen(SyncManager.On(SyncFlag.Collection), FetchIfOpen);

    [News(nameof(UI_Collect))]
    public bool HaveCompletedCollection => SystemUnlockManager.Instance.IsSystemUnlock(SystemID.Collection) && SuitTemplate.GetAllDatas().Any(GetAwardNewTag);

    public CollectionStatus GetSuitStatus(SuitData suit) =>
        rewarded.Contains(suit.ID) ? CollectionStatus.GotAward : suit.IsAllCollected ? CollectionStatus.Complete : CollectionStatus.InProgress;

    /// Something of it waits for her: the reward, or the pattern of a doll.
    public bool GetAwardNewTag(SuitData suit) => GetSuitStatus(suit) switch
    {
        CollectionStatus.Complete => true,
        CollectionStatus.GotAward => suit.WaWaPaper != 0 && !Player.Me.HaveBlueprint(suit.WaWaPaper),
        _ => false,
    };

    public static SuitData[] GetSuits(int group) => [.. SuitTemplate.GetAllDatas().Where(suit => suit.CollectionGroupID == group)];
    public static SuitData[] GetSuits(SearchParam search) => [.. EquipItemManager.Instance.SearchSuits(SuitTemplate.GetAllDatas(), search)];

    /// Those that bring the pattern of a doll.
    public static SuitData[] GetBluePrintSuits() => [.. SuitTemplate.GetAllDatas().Where(suit => suit.WaWaPaper != 0)];

    [Gives(FoundAt.Goal + 1)]
    public static IEnumerable<DropWay> WaysTo(int item) =>
        GetBluePrintSuits().Where(suit => LeadsTo(suit.WaWaPaper, item))
            .Select(suit => new DropWay(DropWayType.Collection, "album", Texts.UI_DropWay.Collection, _ => UI_Collection.Open(WawaBluePrint: true, suitID: suit.ID)) { Number = suit.ID, System = SystemID.Collection });

    /// The pattern itself, or what is made from it as long as she lacks the pattern.
    static bool LeadsTo(int pattern, int item) =>
        pattern == item || BlueprintTemplate.GetData(pattern)?.EquipTemplateID == item && !Player.Me.HaveBlueprint(pattern);

    public void LogIn(LoginResponseData_Player login) => InitCollectionData(login.collection);

    public void InitCollectionData(CollectionInfo[] all)
    {
        rewarded.Clear();
        rewarded.UnionWith(all.Where(info => info.status == CollectionStatus.GotAward).Select(info => info.suitid));
    }

    async void FetchIfOpen()
    {
        if (SystemUnlockManager.Instance.IsSystemUnlock(SystemID.Collection)) await GetCollectionInfo();
    }

    public async Task GetCollectionInfo() => InitCollectionData(await Server.Mission.get_collection(showLoading: false));

    public async Task GetCollectionAward(int suitID)
    {
        var award = await Server.Mission.get_collection_award(suitID);
        rewarded.Add(suitID);
        UI_ItemGet.Open(award.items);
    }

    public async Task GetWawaCollectionAward(int suitID) => UI_ItemGet.Open((await Server.Work.getwawapaper(suitID)).items);
}
