namespace Hemline;

/// What a room gets before it is hung up: a theme, a frame and a title.
public sealed class RoomRelease
{
    /// The first theme that is open, and of the frames that cost nothing the newest.
    public int ClassID { get; set; } = VisitGalleryClassTemplate.Open((ulong)Clock.Now).FirstOrDefault()?.ClassID ?? 0;
    public int FrameID { get; set; } = VisitGalleryFrameTemplate.All.LastOrDefault(frame => frame.CostNum == 0)?.ID ?? 0;
    public string Title { get; set; } = Texts.UI_VisitGallery_Design.DefaultFramePanelTitleStr;

    /// The town's paper may print it.
    public bool IsForMagazine { get; set; }

    /// Midnight has come while she furnished, and the town furnishes for something else.
    public bool IsThemeOver => VisitGalleryClassTemplate.GetData(ClassID)?.IsOpenAt((ulong)Clock.Now) == false;

    public string ClassName => VisitGalleryClassTemplate.GetData(ClassID) is { } theme ? Localization.GetText(theme.NameIndex) : "";
    public string? Frame => VisitGalleryFrameTemplate.GetData(FrameID)?.InfoFramePath;
}
