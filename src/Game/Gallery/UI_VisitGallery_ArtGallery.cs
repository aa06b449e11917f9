/*
 * Shows the gallery's best works and its themes, those still open and those that are over. The
 * works come from one answer, hall, which is asked for at each opening and after the daily reset.
 * The themes come from the templates and the clock, so Sort needs no answer and fills both lists
 * at once.
 */
namespace Hemline;

public partial class UI_VisitGallery_ArtGallery
{
    readonly Asked<VisitGalleryArtGalleryData> hall = new(() => Server.Gallery.getactivity_top());
    VisitGalleryClassData[] open = [], all = [];
    bool areAllShown;

    VisitGalleryWorkItemData[] Best => hall.Answer?.curtop ?? [];
    VisitGalleryWorkItemArtData[] Past => hall.Answer?.everytop ?? [];
    VisitGalleryClassData[] Themes => areAllShown ? all : open;

    public override bool IsAllShown => hall.Answer != null;

    protected override void OnOpening() => Sort();

    /// Themes end at midnight.
    protected override void RegisterEvents() => Listen(SyncManager.On(SyncFlag.DailyReset), () =>
    {
        Sort();
        Ask();
    });

    void Sort()
    {
        open = [.. VisitGalleryClassTemplate.Open((ulong)Clock.Now)];
        all = [.. open, .. VisitGalleryClassTemplate.Over((ulong)Clock.Now)];
    }

    protected override void OnOpen() => Ask();

    async void Ask() => await Call(hall.Again());

    /// <summary>
    /// The number of the theme becomes text to match activityid. Open themes are searched before
    /// past ones; null means that nothing matches or no answer has come.
    /// </summary>
    public VisitGalleryWorkItemData? BestOf(VisitGalleryClassData theme) => Array.Find([.. hall.Answer?.opentop ?? [], .. Past], first => first.activityid == $"{theme.ClassID}");

    /// <summary>
    /// From 1 for the first; a work that isn't among the best has index -1 and so gets 0.
    /// </summary>
    public int RankOf(VisitGalleryWorkItemData work) => Array.IndexOf(Best, work) + 1;
}

public partial class UI_VisitGallery_ArtGallery_HistoryList_Item
{
    VisitGalleryClassData Theme => VisitGalleryClassTemplate.Row(int.Parse(first.activityid));
}
