namespace Hemline;

/// The rooms that she passes one after the other, and where she is among them. It is kept while she looks into another window.
public sealed class GalleryWalk
{
    readonly List<string> keys = [];
    readonly List<VisitGalleryOneWorkInfo> works = [];
    int index = -1, furthest = -1;
    Task<bool>? coming;
    Task visiting = Task.CompletedTask;

    public VisitGalleryOneWorkInfo? Work => index < 0 ? null : works[index];
    public bool CanGoBack => index > 0;

    /// She may have said meanwhile that she never wants to meet its maker again.
    public bool IsWelcome => Work is { } work && !IsAvoided(work);

    static bool IsAvoided(VisitGalleryOneWorkInfo work) => VisitGalleryViewManager.Instance.IsInBlacklist(work.openid);

    /// False if there is nothing further to see now.
    public async Task<bool> GoOn()
    {
        do
        {
            // Somebody else may have gone on to the one that has just come.
            while (index + 1 >= works.Count)
                if (!await Fetch()) return false;
            index++;
        }
        while (IsAvoided(works[index]));
        if (index > furthest) (furthest, visiting) = (index, Visit(works[index]));
        return true;
    }

    /// Only now does it count. If the server doesn't hear of it, she sees the room all the same.
    static async Task Visit(VisitGalleryOneWorkInfo work)
    {
        try
        {
            await Server.Gallery.getgalleryview(work.keyname, recommend: 1, showLoading: false);
        }
        catch (Refused)
        {
        }
    }

    public void GoBack()
    {
        for (var before = index - 1; before >= 0; before--)
        {
            if (IsAvoided(works[before])) continue;
            index = before;
            return;
        }
    }

    /// So that the next one is there when she wants it.
    public async Task<VisitGalleryOneWorkInfo?> LookAhead() => index + 1 < works.Count || await Fetch() ? works[index + 1] : null;

    /// Whoever turns the page while the next one is on its way waits for the same one.
    async Task<bool> Fetch()
    {
        var fetching = coming ??= FetchNext();
        try
        {
            return await fetching;
        }
        finally
        {
            if (coming == fetching) coming = null;
        }
    }

    async Task<bool> FetchNext()
    {
        while (works.Count < keys.Count)
        {
            try
            {
                works.Add(await Server.Gallery.getahead(keys[works.Count], showLoading: false));
                return true;
            }
            catch (Refused refusal) when (refusal.Code == ErrorCode.NextWorkIsGone)
            {
                keys.RemoveAt(works.Count);
            }
        }
        // Or the room in which she stands would be named as one that she hasn't seen.
        await visiting;
        var more = await Server.Gallery.getrecomend(keys.Count == 0 ? 1 : 0, showLoading: false);
        if (more.firstworkinfo == null) return false;
        keys.AddRange(more.workids);
        works.Add(more.firstworkinfo);
        return true;
    }

    /// She has praised it, or taken it down.
    public void Replace(VisitGalleryOneWorkInfo work)
    {
        var place = works.FindIndex(one => one.keyname == work.keyname);
        if (place >= 0) works[place] = work;
    }
}
