namespace Hemline;

public partial class UI_VisitGallery_ArtGallery
{
    VisitGalleryWorkItemData[] best = [];
    VisitGalleryWorkItemArtData[] past = [];
    VisitGalleryClassData[] open = [], all = [];
    bool hasAnswer, areAllShown;

    VisitGalleryClassData[] Themes => areAllShown ? all : open;

    public override bool IsAllShown => hasAnswer;

    protected override void OnOpening()
    {
        open = [.. VisitGalleryClassTemplate.Open((ulong)Clock.Now)];
        all = [.. open, .. VisitGalleryClassTemplate.Over((ulong)Clock.Now)];
    }

    protected override async void OnOpen()
    {
        var hall = await Call(Server.Gallery.getactivity_top());
        (best, past, hasAnswer) = (hall.curtop, hall.everytop, true);
    }

    public int RankOf(VisitGalleryWorkItemData work) => Array.IndexOf(best, work) + 1;
}
