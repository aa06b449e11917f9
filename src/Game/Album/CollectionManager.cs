/*
 * Keeps the server's record of each suit in a dictionary keyed by suit id, from which the status,
 * tag and news checks are answered. Login fills it, and a Collection sync replaces it whole once
 * the system is unlocked. Fetching a reward changes a single entry.
 */
namespace Hemline;

/// Which suits are complete, and whose reward waits to be fetched.
public sealed class CollectionManager : Manager<CollectionManager>, ILogin
{
    const string OwnSystem = "22";

    readonly Dictionary<int, CollectionInfo> statuses = [];

    public CollectionManager() => Listen(SyncManager.On(SyncFlag.Collection), GetCollectionInfo);

    [News(nameof(UI_Collect))]
    public bool HaveCompletedCollection =>
        SystemUnlockManager.Instance.IsSystemUnlock(OwnSystem) && statuses.Values.Any(info => info.status == CollectionStatus.Complete);

    /// Pictures that she hasn't looked at in the album.
    [News("UI_Album")]
    public static bool HasNewPictures => ItemManager.Instance.GetItems(ItemType.AlbumCGShow).Any(picture => picture.IsNew) || Player.Me.Postcard.ContainsValue(1);

    /// <summary>
    /// Null if the server has sent no record of the suit; GetAwardNewTag then answers false.
    /// </summary>
    public CollectionInfo? GetSuitStatus(int suitID) => statuses.GetValueOrDefault(suitID);
    public bool GetAwardNewTag(SuitData suit) => GetSuitStatus(suit.ID)?.status == CollectionStatus.Complete;

    public void LogIn(LoginResponseData_Player login) => InitCollectionData(login.collection);

    public void InitCollectionData(CollectionInfo[] all)
    {
        // A suit that the new list doesn't name loses its status.
        statuses.Clear();
        foreach (var info in all) statuses[info.suitid] = info;
    }

    async void GetCollectionInfo()
    {
        if (SystemUnlockManager.Instance.IsSystemUnlock(OwnSystem)) InitCollectionData(await Server.Mission.get_collection(showLoading: false));
    }

    public async void GetCollectionAward(int suitID)
    {
        var award = await Server.Mission.get_collection_award(suitID);
        // Reached only once the server has answered, so a call that throws leaves the old status.
        statuses[suitID] = award.collection_info;
        UI_ItemGet.Open(award.items);
    }
}
