/*
 * Finds people to befriend and answers those who have asked her. LookRound fetches recommendations
 * and Search a single person by id, who then stands in their place. Invitations go directly to the
 * server, while Accept and Refuse go through FriendManager, which updates its lists before they
 * report the outcome.
 */
namespace Hemline;

public partial class UI_FriendAdd
{
    FriendItemInfo[] recommended = [];
    /// <summary>
    /// Stays when others are recommended, so somebody who turns up again is still marked as asked.
    /// </summary>
    readonly HashSet<string> asked = [];
    FriendItemInfo? found;
    string wanted = "";
    bool isAnswering, hasAnswer;

    static FriendManager Manager => FriendManager.Instance;
    /// <summary>
    /// A search result hides the recommendations until LookRound clears it.
    /// </summary>
    FriendItemInfo[] People => found != null ? [found] : recommended;

    protected override void OnOpening() => LookRound();

    public bool IsAsked(FriendItemInfo person) => asked.Contains(person.OpenID);

    /// Somebody else each time.
    async void LookRound()
    {
        (wanted, found) = ("", null);
        var answer = await Call(Server.Friend.recommend());
        (recommended, hasAnswer) = ([.. answer.datas.Select((person, place) => new FriendItemInfo(place + 1, person))], true);
    }

    async void Search()
    {
        // Blanks around the id are cut off, and if nothing remains no search is sent.
        if (wanted.Trim() is { Length: > 0 } openid) found = new(1, await Call(Server.Friend.search(openid)));
    }

    /// Whoever is shown, whatever has been written since. Who has asked herself, or lives next door, is a friend at once and makes room for others.
    public async void Invite(FriendItemInfo person)
    {
        // Settled before the invitation goes out, because her application may be gone from the
        // list by the time the answer comes.
        var isFriend = person.IsNeighbour || Array.Exists(Manager.GetApplyDatas(), other => other.OpenID == person.OpenID);
        await Call(Server.Friend.invite(person.OpenID));
        MessageBox.ShowRoll(isFriend ? Texts.UI_FriendAdd.AcceptFriendSuccessTips : Texts.UI_FriendAdd.Asked);
        if (isFriend) LookRound();
        else asked.Add(person.OpenID);
    }

    public async void Accept(params FriendItemInfo[] people)
    {
        await Call(Manager.AcceptApply([.. people.Select(person => person.OpenID)]));
        // The manager has taken in the answer by now, so whoever is missing here wasn't accepted.
        // If two were accepted and one is missing, the error text is shown for both.
        var friends = Manager.GetFriendDatas().Select(friend => friend.OpenID);
        MessageBox.ShowRoll(people.Any(person => !friends.Contains(person.OpenID)) ? Texts.ErrorCode._447703
            : people.Length > 1 ? Texts.UI_FriendAdd.AcceptFriendAllSuccessTips : Texts.UI_FriendAdd.AcceptFriendSuccessTips);
    }

    public async void Refuse(params FriendItemInfo[] people)
    {
        await Call(Manager.RefuseApply([.. people.Select(person => person.OpenID)]));
        MessageBox.ShowRoll(people.Length > 1 ? Texts.UI_FriendAdd.RefuseFriendAllSuccessTips : Texts.UI_FriendAdd.RefuseFriendSuccessTips);
    }

    static void CopyId()
    {
        Device.Clipboard.Text = Player.Me.OpenId;
        MessageBox.ShowRoll(Texts.Common.CopyHintFinish);
    }
}
