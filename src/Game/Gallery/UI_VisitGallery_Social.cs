/*
 * Lists the people whom the player follows, or her friends, by works or by praise. Each tab keeps
 * its own answer and is asked only while it has none. Order turns the answer of the current tab
 * into people, and must run after each change of tab, answer or order. The chosen order is kept in
 * the preferences.
 */
namespace Hemline;

public partial class UI_VisitGallery_Social
{
    const string SaveSocialSortPrefsKey = "SaveSocialSortPrefsKey";

    readonly Asked<VisitGallerySocialData[]> followed = new(() => Server.Gallery.getfollow()), friends = new(() => Server.Gallery.getfriend());
    VisitGallerySocialData[] people = [];

    Asked<VisitGallerySocialData[]> All => atFriends ? friends : followed;
    /// <summary>
    /// An answer still on its way is null and doesn't count as empty.
    /// </summary>
    bool IsEmpty => All.Answer is [];
    static bool IsByWorks => PlayerPrefsEX.GetInt(SaveSocialSortPrefsKey, isGlobal: false) == 1;

    string Count => All.Answer is not { } all ? ""
        : atFriends ? Texts.UI_KVDN_Social.FriendNum(all.Length, FriendManager.Instance.Most) : Texts.UI_KVDN_Social.FansNum(all.Length, VisitGalleryViewManager.Instance.BaseData.fansmaxnum);

    public override bool IsAllShown => All.Answer != null;

    protected override void OnOpen() => ShowTab(atFriends);

    async void ShowTab(bool toFriends)
    {
        atFriends = toFriends;
        // Clears away the other tab's people before the wait. The second call sorts what has come,
        // for whichever tab is current by then.
        Order();
        if (All.Answer != null) return;
        await Call(All.Again());
        Order();
    }

    void Sort(bool byWorks)
    {
        PlayerPrefsEX.SetInt(SaveSocialSortPrefsKey, byWorks ? 1 : 0, isGlobal: false);
        Order();
    }

    void Order()
    {
        controls.SocialList.Position = 0;
        var all = All.Answer ?? [];
        // Equal numbers of works are settled by openid, equal praise by the smaller
        // lastpraisetime.
        people = IsByWorks
            ? [.. all.OrderByDescending(person => person.worksnum).ThenBy(person => person.openid, StringComparer.Ordinal)]
            : [.. all.OrderByDescending(person => person.totalpraise).ThenBy(person => person.lastpraisetime)];
    }
}
