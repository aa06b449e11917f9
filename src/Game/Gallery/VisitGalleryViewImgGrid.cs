namespace Hemline;

public partial class VisitGalleryViewImgGrid
{
    bool IsCovered => VisitGalleryViewManager.Instance.IsInBlacklist(work.openid);

    /// Null if it is newer than this game.
    VisitGalleryFrameTemplateData? Frame => VisitGalleryFrameTemplate.GetData(work.frameid);

    /// Players' own words are no markup.
    string Coloured(string text) => Frame == null ? Localization.Plain(text) : $"<color={Frame.FrameTextColor}>{Localization.Plain(text)}</color>";
}
