/*
 * Holds the friend list, the open applications and the ids to which pep has been sent. Login and a
 * full fetch go through Init, which sets the sent ids and passes the rest to UpdateFriendData;
 * accepting, refusing and deleting go straight to the latter, since their answers carry only
 * lists. UpdateFriendData ranks everybody anew and fires FriendDataChangedEvent, by which windows
 * learn of it. A daily reset fetches everything again.
 */
namespace Hemline;

/// Knows the player's friends, who would like to be one, and to whom she has sent pep today.
public sealed class FriendManager : Manager<FriendManager>, ILogin
{
    public static readonly Event FriendDataChangedEvent = new("FriendManager.FriendDataChangedEvent");

    /// She among them: friends are a ranking, too.
    FriendItemInfo[] friends = [], applications = [];
    HashSet<string> sent = [];

    public FriendManager()
    {
        Listen(SyncManager.On(SyncFlag.Friend), Refresh);
        Listen(SyncManager.On(SyncFlag.DailyReset), Refresh);
    }

    /// <summary>
    /// Counts the player as well: with three friends it is 4, which fits the ranks.
    /// </summary>
    public int TotalFriendCount => friends.Length;
    public int Most { get; private set; }

    [News("UI_Friend"), News(nameof(UI_Menu))]
    public int Waiting => SystemUnlockManager.Instance.IsSystemUnlock(SystemID.Friends) ? applications.Length : 0;

    public FriendItemInfo[] GetFriendDatas() => [.. friends.Where(friend => friend.OpenID != Player.Me.OpenId)];
    /// <summary>
    /// Needs the list that login builds; before that it is empty, and First throws.
    /// </summary>
    public FriendItemInfo GetSelfData() => friends.First(friend => friend.OpenID == Player.Me.OpenId);
    public FriendItemInfo[] GetApplyDatas() => applications;
    public bool CanSendPower2Friend(string openid) => !sent.Contains(openid);

    public void LogIn(LoginResponseData_Player login)
    {
        Most = login.friendmaxnum;
        Init(login.friend_data);
    }

    void Init(FriendAll_Data? all)
    {
        // Without an answer nobody counts as having been sent anything. This stands before the
        // update, because the event at its end lets listeners ask CanSendPower2Friend.
        sent = [.. all?.sendpower ?? []];
        UpdateFriendData(all?.data);
    }

    void UpdateFriendData(Friend_Data? data)
    {
        var me = Player.Me;
        // Her own row is made from what the game knows about her, with the present as her last
        // visit.
        FriendList_Data own = new(me.OpenId, me.Nickname, me.Collect, me.HeadServer.hashkey, me.Exp, (ulong)Clock.Now, me.CurHeadframe);
        friends = [.. Order([own, .. data?.friendlist ?? []]).Select((friend, place) => new FriendItemInfo(place + 1, friend))];
        // A missing list of applications leaves the old one standing, whereas a missing friend
        // list leaves only herself.
        if (data?.applylist is { } waiting) applications = [.. waiting.Select((friend, place) => new FriendItemInfo(place + 1, friend))];
        FriendDataChangedEvent.Fire();
    }

    /// Whoever has the most clothes comes first.
    public static IEnumerable<FriendList_Data> Order(IEnumerable<FriendList_Data> all) =>
        all.OrderByDescending(friend => friend.collect).ThenByDescending(friend => friend.exp).ThenBy(friend => friend.openid, StringComparer.Ordinal);

    async void Refresh() => await GetFriendInfo(showLoading: false);

    public async Task GetFriendInfo(bool showLoading = true) => Init(await Server.Friend.get(showLoading));

    public async Task AcceptApply(params string[] openIDs) => UpdateFriendData(await Server.Friend.@operator(openIDs, approve: 1));
    public async Task RefuseApply(params string[] openIDs) => UpdateFriendData(await Server.Friend.@operator(openIDs, approve: 0));
    public async Task DeleteFriend(string openID) => UpdateFriendData(await Server.Friend.delete(openID));

    public async void SendPower(params string[] openIDs)
    {
        // The answer replaces the whole set, so it must name all who were sent pep, not just those
        // asked for here.
        sent = [.. await Server.Friend.sendpower(openIDs)];
        MessageBox.ShowRoll(Texts.FriendManager.SendPowerResponseHandler);
    }
}
