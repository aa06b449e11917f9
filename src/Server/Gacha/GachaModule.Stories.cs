namespace Hemline.GameServer;

// The side stories: each opening tells its own, page by page, to whoever draws there.
public sealed partial class GachaModule
{
    public GachaStoryData getstory() => new([.. GachaStoryTemplate.All.Select(Tell)]);

    public GachaStoryDataInfo clearstory(int storyid, int index)
    {
        book.PagesRead.Add(OpenPage(storyid, index).ID);
        return Tell(GachaStoryTemplate.Row(storyid));
    }

    public GachaStoryRewardData storyreward(int storyid, int subid)
    {
        var page = OpenPage(storyid, subid);
        if (!book.PagesPaid.Add(page.ID)) throw new Refused(ErrorCode.PageHasPaid);
        var item = player.Grant(page.Reward!);
        return new(Tell(GachaStoryTemplate.Row(storyid)), [item]);
    }

    GachaSubStoryTemplateData OpenPage(int story, int page)
    {
        var open = OpenPages(GachaStoryTemplate.Row(story));
        return page > 0 && page <= open.Length ? open[page - 1] : throw new Refused(ErrorCode.PageShut);
    }

    GachaSubStoryTemplateData[] OpenPages(GachaStoryTemplateData story)
    {
        var (draws, stages) = (Math.Max(book.DrawsIn.GetValueOrDefault(story.GachaID), Brought(GachaActivityTemplate.Row(story.GachaID))), player.Get<Stages>());
        return [.. story.Pages.TakeWhile(page => page.UnLockTimes <= draws && stages.IsCleared(page.After))];
    }

    /// What she has from elsewhere can't be drawn from a box any more, so it counts there as if it had been.
    int Brought(GachaActivityTemplateData opening) =>
        GachaBaseTemplate.Row(opening.GachaID).IsBox ? GachaPoolTemplate.Row(opening.GachaConfig).AwardInfo.Count(item => player.Count(item.TemplateID) > 0) : 0;

    GachaStoryDataInfo Tell(GachaStoryTemplateData story)
    {
        var open = OpenPages(story);
        return new(story.ID, Mask(open, page => !book.PagesRead.Contains(page.ID)), open.Length, Mask(open, page => book.PagesPaid.Contains(page.ID)));
    }

    static ulong Mask(GachaSubStoryTemplateData[] pages, Func<GachaSubStoryTemplateData, bool> isMeant) =>
        pages.Index().Where(page => isMeant(page.Item)).Aggregate(0UL, (mask, page) => mask | GachaStoryDataInfo.Bit(page.Index + 1));

    /// Draws open pages, contests do, and so does what she has from elsewhere.
    public void Beat()
    {
        var open = GachaStoryTemplate.All.Sum(story => OpenPages(story).Length);
        if (open > book.PagesOpen) player.Notify(SyncFlag.GachaStory);
        book.PagesOpen = open;
    }
}
