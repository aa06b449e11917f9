namespace Hemline;

public partial class UI_VisitGallery_ArtGallery
{
    VisitGalleryWorkItemData[] best = [];
    VisitGalleryWorkItemArtData[] past = [];
    VisitGalleryClassData[] themes = [];
    bool hasAnswer;

    public override bool IsAllShown => hasAnswer;

    protected override void OnOpening() => themes = [.. VisitGalleryClassTemplate.Open((ulong)Clock.Now)];

    protected override async void OnOpen()
    {
        var hall = await Call(Server.Gallery.getactivity_top());
        (best, past, hasAnswer) = (hall.curtop, hall.everytop, true);
    }

    public int RankOf(VisitGalleryWorkItemData work) => Array.IndexOf(best, work) + 1;
}
