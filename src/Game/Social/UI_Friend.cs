/*
 * Shows her friends as a ranking, with the chosen one's view beside it, and lets her send pep or
 * end a friendship. The list comes from FriendManager: opening shows what is known and fetches it
 * anew, and each change arrives as FriendDataChangedEvent, which refreshes the ranking. Read turns
 * the manager's data into standings and keeps the friends for the buttons.
 */
namespace Hemline;

public partial class UI_Friend
{
    const string Garden = "scenes/teahouse-garden";

    Ranking ranking = null!;
    FriendItemInfo[] friends = [];

    static FriendManager Manager => FriendManager.Instance;
    /// <summary>
    /// Null when the ranking's choice isn't among the friends, as with her own row.
    /// </summary>
    FriendItemInfo? Chosen => Array.Find(friends, friend => friend.OpenID == ranking.Chosen?.OpenId);
    bool CanSendPower => friends.Any(friend => friend.CanSendPower);
    string Count => Texts.UI_Friend.Friend_Num($"{friends.Length}/{Manager.Most}");

    protected override void RegisterEvents() => Listen(FriendManager.FriendDataChangedEvent, () => ranking.Refresh());

    protected override void OnOpening()
    {
        ranking = Own(new Ranking(See, chosen));
        // The game knows them already, and hears of whatever changes.
        ranking.Ask(friends: true, _ => Task.FromResult(Manager), Read);
    }

    /// <summary>
    /// The answer isn't used here, since GetFriendInfo fires the event that refreshes the ranking.
    /// </summary>
    protected override async void OnOpen() => await Call(Manager.GetFriendInfo());

    (Standing[], Standing) Read(FriendManager manager)
    {
        friends = manager.GetFriendDatas();
        // Counted once here and handed to each row, instead of once per friend.
        var all = EquipItemTemplate.GetEquipsCount();
        return ([.. friends.Select(friend => Place(friend, all))], Place(manager.GetSelfData(), all));
    }

    /// <summary>
    /// The total includes herself, as the ranks do.
    /// </summary>
    static Standing Place(FriendItemInfo friend, int all) =>
        new(friend.Rank, Manager.TotalFriendCount, friend.OpenID, friend.Data.hashkey, friend.Name, $"{friend.Level} · {friend.LastSeen}", friend.PartOf(all), Texts.UI_Friend.PlayerCollect, friend.Data.headframe);

    /// Whoever is looked at brings her own surroundings.
    async Task<PlayerViewData> See(string openid)
    {
        chosen = openid;
        var seen = await Call(Server.User.getplayerview(openid));
        // Another friend may have been chosen during the wait, and then these surroundings would
        // be the wrong ones. Without a known background the garden is shown.
        if (ranking.Chosen?.OpenId == openid)
            UI_Scene.ShowView(ItemTemplate.GetData(seen.bgid)?.ExtParam1 ?? Garden);
        return seen;
    }

    public bool IsChosen(Standing friend) => ranking.IsChosen(friend);
    public void Choose(Standing friend) => ranking.Choose(friend);

    public static bool CanSend(Standing friend) => Manager.CanSendPower2Friend(friend.OpenId);
    public static void Send(Standing friend) => Manager.SendPower(friend.OpenId);

    /// <summary>
    /// Leaves out those who have had theirs, by the same test that CanSendPower makes.
    /// </summary>
    void SendToAll() => Manager.SendPower([.. friends.Where(friend => friend.CanSendPower).Select(friend => friend.OpenID)]);

    /// The list may change while she thinks about it.
    async void Delete(FriendItemInfo friend)
    {
        // The friend is held as an argument, so the one named in the question is the one deleted,
        // whoever is chosen by then.
        if (await Call(MessageBox.Ask(Texts.Common.Confirm, Texts.UI_Friend.AskDeletfriend(friend.Name)))) await Call(Manager.DeleteFriend(friend.OpenID));
    }
}
