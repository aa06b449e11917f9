namespace Hemline;

public partial class UI_VisitGallery_ArtGallery
{
    VisitGalleryWorkItemData[] best = [];
    VisitGalleryWorkItemArtData[] past = [];
    VisitGalleryClassData[] open = [], all = [];
    bool hasAnswer, isLost, areAllShown;

    bool IsMissing => isLost || !hasAnswer && KelbraService.Instance.IsDown;
    VisitGalleryClassData[] Themes => areAllShown ? all : open;

    public override bool IsAllShown => hasAnswer;

    protected override void OnOpening()
    {
        open = [.. VisitGalleryClassTemplate.Open((ulong)Clock.Now)];
        all = [.. open, .. VisitGalleryClassTemplate.Over((ulong)Clock.Now)];
    }

    protected override void OnOpen() => Ask();

    async void Ask()
    {
        isLost = false;
        try
        {
            var hall = await Call(Server.Gallery.getactivity_top());
            (best, past, hasAnswer) = (hall.curtop, hall.everytop, true);
        }
        finally
        {
            isLost = !hasAnswer;
        }
    }

    public int RankOf(VisitGalleryWorkItemData work) => Array.IndexOf(best, work) + 1;
}

public partial class UI_VisitGallery_ArtGallery_HistoryList_Item
{
    VisitGalleryClassData Theme => VisitGalleryClassTemplate.Row(int.Parse(first.activityid));
}
