/*
 * Prepares what the panel beside a work says: its title, the colour of its frame and how far the
 * player's count has come.
 */
namespace Hemline;

public partial class VisitGalleryPlayerInfo
{
    static VisitGalleryGetServerBaseData Numbers => VisitGalleryViewManager.Instance.BaseData;

    VisitGalleryOneWorkInfo Work => visit.Work;
    VisitGalleryFrameTemplateData? Frame => VisitGalleryFrameTemplate.GetData(Work.frameid);

    /// <summary>
    /// A remark from the table goes before the title kept with the work.
    /// </summary>
    string Title => VisitGalleryRemarkTemplate.GetData(Work.attachid) is { } remark ? Localization.GetText(remark.ContentIndex) : HungRooms.TitleOf(Work);
    /// <summary>
    /// Without a target there is nothing to divide by. The cast keeps the fraction: 3 of 4 gives
    /// 0.75, not 0.
    /// </summary>
    static float Share => Numbers.target > 0 ? (float)Numbers.count / Numbers.target : 0;
    static string Next => VisitGalleryViewManager.Instance.NextPraise is { } wait ? Texts.UI_KVDN_PlayerInfo_PraiseRecoverText(wait.Minutes, $"{wait.Seconds:D2}") : "";

    /// Players' own words are no markup.
    string Coloured(string text) => Frame == null ? Localization.Plain(text) : $"<color={Frame.InfoFrameTextColor}>{Localization.Plain(text)}</color>";
}
