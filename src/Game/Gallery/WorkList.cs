namespace Hemline;

/// Works, a page after the other. It is kept while she looks at one of them, with the place where she was.
public sealed class WorkList(Func<int, Task<VisitGalleryWorkItemData[]>> fetch)
{
    readonly Asked<VisitGalleryWorkItemData[]> first = new(() => fetch(0));
    int page;

    public VisitGalleryWorkItemData[] Works { get; private set; } = [];
    public bool HasAnswer => first.Answer != null;
    public bool IsEmpty => HasAnswer && Works.Length == 0;
    public bool IsMissing => first.IsMissing;

    /// A page that isn't full is the last one.
    public bool HasMore { get; private set; }

    /// Which of them she opened last.
    public int Opened { get; set; }

    public async Task Begin()
    {
        await first.Again();
        (Works, page, HasMore, Opened) = (first.Answer!, 0, first.Answer!.Length >= VisitGallery.WorksOnPage, 0);
    }

    public async Task GoOn()
    {
        if (!HasMore) return;
        var next = await fetch(page + 1);
        // Somebody has hung up another one meanwhile, and all have moved on by a place.
        var known = Works.Select(work => work.keyname).ToHashSet();
        (Works, page, HasMore) = ([.. Works, .. next.Where(work => !known.Contains(work.keyname))], page + 1, next.Length >= VisitGallery.WorksOnPage);
    }

    public void TakenDown(string keyname) => Works = [.. Works.Where(work => work.keyname != keyname)];
    public void Praised(string keyname, int total) => Works = [.. Works.Select(work => work.keyname == keyname ? work with { praisenum = total } : work)];
}
