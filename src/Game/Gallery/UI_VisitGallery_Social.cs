namespace Hemline;

public partial class UI_VisitGallery_Social
{
    const string SaveSocialSortPrefsKey = "SaveSocialSortPrefsKey";

    /// Those whom she follows, and her friends; null until the server has answered.
    readonly VisitGallerySocialData[]?[] answers = [null, null];
    VisitGallerySocialData[] people = [];
    bool isLost;

    int Tab => atFriends ? 1 : 0;
    bool IsEmpty => answers[Tab] is [];
    bool IsMissing => isLost || answers[Tab] == null && KelbraService.Instance.IsDown;
    static bool IsByWorks => PlayerPrefsEX.GetInt(SaveSocialSortPrefsKey, isGlobal: false) == 1;

    string Count => answers[Tab] is not { } all ? ""
        : atFriends ? Texts.UI_KVDN_Social.FriendNum(all.Length, FriendManager.Instance.Most) : Texts.UI_KVDN_Social.FansNum(all.Length, VisitGalleryViewManager.Instance.BaseData.fansmaxnum);

    public override bool IsAllShown => answers[Tab] != null;

    protected override void OnOpen() => ShowTab(atFriends);

    async void ShowTab(bool friends)
    {
        atFriends = friends;
        Order();
        isLost = false;
        if (answers[Tab] != null) return;
        var tab = Tab;
        try
        {
            answers[tab] = await Call(friends ? Server.Gallery.getfriend() : Server.Gallery.getfollow());
            if (tab == Tab) Order();
        }
        finally
        {
            if (tab == Tab) isLost = answers[tab] == null;
        }
    }

    void Sort(bool byWorks)
    {
        PlayerPrefsEX.SetInt(SaveSocialSortPrefsKey, byWorks ? 1 : 0, isGlobal: false);
        Order();
    }

    void Order()
    {
        var all = answers[Tab] ?? [];
        people = IsByWorks
            ? [.. all.OrderByDescending(person => person.worksnum).ThenBy(person => person.openid, StringComparer.Ordinal)]
            : [.. all.OrderByDescending(person => person.totalpraise).ThenBy(person => person.lastpraisetime)];
    }
}
