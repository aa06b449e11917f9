/*
 * Shows the works of one theme in the order that type names. OnOpening makes the list, OnOpen
 * fills it or scrolls back to the work last opened, and Show puts a new list in its place when the
 * order changes. The best work is kept apart, since it is wanted in any order.
 */
namespace Hemline;

public partial class UI_VisitGallery_ClassView
{
    VisitGalleryClassData Theme => VisitGalleryClassTemplate.Row(classid);
    VisitGalleryWorkItemData? best;

    bool IsOpen => Theme.IsOpenAt((ulong)Clock.Now);

    public override bool IsAllShown => works!.HasAnswer;

    /// A theme that never ends needs no date.
    public static string TimeOf(VisitGalleryClassData theme) =>
        theme.ShowTimeFlag ? $"{Day(theme.StartTime)} – {Day(theme.EndTime)}" : Texts.UI_VisitGallery_ClassView.Always;

    static string Day(ulong time) => Utility.SecondsToDay(time, Texts.UI_KVDN_ArtGallery.HistoryTitle);

    /// Of a theme that is over, what was praised most comes first.
    protected override void OnOpening()
    {
        if (!IsOpen) type = 0;
        works ??= List(type);
    }

    protected override async void OnOpen()
    {
        if (!works!.HasAnswer) await Call(works.Begin());
        else if (works.Opened > 0) controls.WorkList.ScrollTo(works.Opened, Sight.Middle);
        // In order 0 the list already begins with the best work. In another order, the first works
        // of order 0 are asked for separately; an empty theme gives null.
        best = (type == 0 ? works.Works : await Call(Server.Gallery.getactivity_class(classid, type: 0, index: 0, showLoading: false))).FirstOrDefault();
    }

    WorkList List(int order)
    {
        // Copied, so that the list keeps to its theme whenever it asks for more.
        var theme = classid;
        return new(index => Server.Gallery.getactivity_class(theme, order, index));
    }

    async void Show(int order)
    {
        (type, works) = (order, List(order));
        controls.WorkList.Position = 0;
        await Call(works.Begin());
    }

    /// <summary>
    /// A place in the list is a rank only in order 0; otherwise, and for a work not in the list, it
    /// is 0.
    /// </summary>
    public int RankOf(VisitGalleryWorkItemData work) => type == 0 ? Array.IndexOf(works!.Works, work) + 1 : 0;

    async void Begin() => await Call(works!.Begin());
    async void More() => await Call(works!.GoOn());
    public void Open(VisitGalleryWorkItemData work) => VisitGalleryViewManager.Instance.Show(work.keyname, works);
}
