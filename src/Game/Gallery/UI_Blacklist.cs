/*
 * Fetches the people whom the player avoids when it opens, and lets her forgive them.
 */
namespace Hemline;

public partial class UI_Blacklist
{
    static Blacklist_Data[]? Avoided => VisitGalleryViewManager.Instance.Blacklist;

    protected override async void OnOpen() => await Call(VisitGalleryViewManager.Instance.GetBlacklist());

    /// <summary>
    /// Only Rank is named; the rest go by position, so their order counts.
    /// </summary>
    public static FriendItemInfo Describe(Blacklist_Data person) =>
        new(Rank: 0, new(person.openid, person.nickname, person.collect, person.hashkey, person.exp, person.lastlogintime, person.headframe));

    public async void Forgive(string openid) => await Call(VisitGalleryViewManager.Instance.Forgive(openid));
}
