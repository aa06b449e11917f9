namespace Hemline;

/// What the player may still do in the gallery, what she has praised there, and whom she avoids.
public sealed class VisitGalleryViewManager : Manager<VisitGalleryViewManager>, ILogin, IChanges
{
    const int MostShown = 99_999;

    HashSet<string> praised = [], avoided = [];

    public VisitGalleryGetServerBaseData BaseData { get; private set; } = new(0, 0, 0, 0, 0, 0, 0, [], 0);

    /// How many works she may still hang up today.
    public int SurplusPublish => BaseData.surpluspublish;

    /// The records of those whom she avoids. Null until somebody has asked for them.
    public Blacklist_Data[]? Blacklist { get; private set; }

    public static bool KVDNSwitch => UpdateManager.Instance.ServerMapping?.KVDNSwitch == 1;

    /// Null while she has all of it, or nothing is known.
    public TimeSpan? NextPraise => BaseData.interval > 0 && BaseData.surplus < BaseData.limit
        ? TimeSpan.FromSeconds(BaseData.interval - Math.Max(0, Clock.Now - (long)BaseData.lastrecover) % BaseData.interval) : null;

    public void LogIn(LoginResponseData_Player login)
    {
        if (login.gallery is not { } numbers) return;
        (BaseData, praised) = (numbers, [.. numbers.praiseworkid]);
    }

    public void Take(UpdatePlayer_Data changes)
    {
        if (changes.gallery is not { } numbers) return;
        BaseData = BaseData with { lastrecover = numbers.lastrecover, surplus = numbers.surplus, surpluspublish = numbers.surpluspublish, guests = numbers.guests, lastguest = numbers.lastguest };
        praised = [.. numbers.praiseworkid];
    }

    const string GuestsSeen = "GalleryGuestsSeen";

    [News(nameof(UI_VisitGallery_AllWorkDisplay)), News(nameof(UI_VisitGallery_TopicInfo)), News("UI_PVP_Main")]
    public bool HasGuests => LastLook.HasNew(GuestsSeen, BaseData.guests);

    /// Townspeople who have looked into her rooms since she last saw her wall.
    public int CountNewGuests() => LastLook.CountNew(GuestsSeen, BaseData.guests, first: 0);

    public static string ShowKVDNNumRule(int num) => num > MostShown ? $"{MostShown}+" : $"{num}";

    /// Where the picture of a work lies.
    public static string PictureOf(string keyname) => $"{UpdateManager.Instance.ServerMapping?.KVDNSaveTexturePath}/{Uri.EscapeDataString(keyname)}.jpg";

    public bool PraiseWorkListContainsID(string keyname) => praised.Contains(keyname);
    public bool IsInBlacklist(string openid) => avoided.Contains(openid);

    /// From a wall, which is as it was when she comes back.
    public async void Show(string keyname, WorkList? list = null)
    {
        var work = await Server.Gallery.getgalleryview(keyname, recommend: 0);
        if (list != null) list.Opened = Array.FindIndex(list.Works, other => other.keyname == keyname);
        UI_VisitGallery_OneWorkShow.Open(work, list);
    }

    public async Task<VisitGalleryPraiseData> Praise(string keyname)
    {
        var answer = await Server.Gallery.praise(keyname);
        praised.Add(keyname);
        // Nothing has come back while she had all of it, so the next one counts from now.
        var lastrecover = BaseData.surplus < BaseData.limit ? BaseData.lastrecover : (ulong)Clock.Now;
        BaseData = BaseData with { count = answer.count, target = answer.target, surplus = answer.surplus, limit = answer.limit, lastrecover = lastrecover };
        return answer;
    }

    public async Task GetBlacklist()
    {
        Blacklist = await Server.Gallery.getblacklist();
        avoided = [.. Blacklist.Select(entry => entry.openid)];
    }

    public async Task<VisitGalleryPlayerViewData> Follow(string openid)
    {
        var seen = await Server.Gallery.follow(openid);
        Forget(openid);
        return seen;
    }

    public async Task<VisitGalleryPlayerViewData> Avoid(string openid)
    {
        var seen = await Server.Gallery.blacklist(openid);
        avoided.Add(openid);
        return seen;
    }

    public async Task<VisitGalleryPlayerViewData> Forgive(string openid)
    {
        var seen = await Server.Gallery.unblacklist(openid);
        Forget(openid);
        return seen;
    }

    void Forget(string openid)
    {
        avoided.Remove(openid);
        Blacklist = Blacklist?.Where(entry => entry.openid != openid).ToArray();
    }
}
