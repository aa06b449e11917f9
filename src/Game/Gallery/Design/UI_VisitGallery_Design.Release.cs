/*
 * Takes a furnished room through its last stage, where it gets a frame, a title and a class and is
 * published. EnterRelease hangs the room and shows the Release pane, from which the panes for
 * frames and classes open. Opening one notes the choice held in release, and closing it puts that
 * choice back; KeepFrame instead lets the new frame stand and stores the title. Contribute checks
 * what could hinder, then Publish takes the picture, sends it and leaves the design.
 */
using System.Globalization;

namespace Hemline;

/// On the wall: the room has a frame around it, and everything that belongs to a work lies below.
public partial class UI_VisitGallery_Design
{
    enum Pane { Release, Frame, Class }

    public readonly RoomRelease release = new();

    Pane pane;
    bool isChoosingFrame, isShared;
    int frameBefore, classBefore;
    string title = "";
    VisitGalleryClassData[] themes = [];
    VisitGalleryFrameTemplateData[] frames = [];

    async void EnterRelease()
    {
        Current = null;
        (stage, pane) = (Stage.Release, Pane.Release);
        await Resize(Hung);
    }

    async void LeaveRelease()
    {
        stage = Stage.Light;
        await Resize(Near);
    }

    void OpenClasses()
    {
        (pane, classBefore) = (Pane.Class, release.ClassID);
        // Read anew at each opening, because classes open and end with the clock.
        themes = [.. VisitGalleryClassTemplate.Open((ulong)Clock.Now)];
    }

    void CloseClasses() => (pane, release.ClassID) = (Pane.Release, classBefore);

    void OpenFrames()
    {
        (pane, isChoosingFrame, frameBefore) = (Pane.Frame, false, release.FrameID);
        frames = [.. VisitGalleryFrameTemplate.All];
    }

    /// <summary>
    /// The default title becomes an empty text here, the reverse of what KeepFrame does with a
    /// blank one.
    /// </summary>
    void CloseFrames() => (pane, release.FrameID, title) = (Pane.Release, frameBefore, release.Title == Texts.UI_VisitGallery_Design.DefaultFramePanelTitleStr ? "" : release.Title);

    void KeepFrame()
    {
        if (NgTemplate.IsRefused(title))
        {
            MessageBox.Show(Texts.UI_Doll.NameTooLongWarnTitle, Texts.UI_ChangePlayerName.IsNoAllowThesaurus);
            return;
        }
        release.Title = title.Trim() == "" ? Texts.UI_VisitGallery_Design.DefaultFramePanelTitleStr : title.Trim();
        pane = Pane.Release;
    }

    /// Between letters, not in the midst of one.
    static string CutTitle(string typed)
    {
        if (typed.Length <= VisitGallery.LongestTitle) return typed;
        if (!UIManager.IsOpen(nameof(UI_MessageBox))) MessageBox.Show(Texts.UI_Doll.NameTooLongWarnTitle, Texts.UI_Doll.NameTooLongWarnContent);
        // The indices are those at which letters start. Were the limit 10 and a letter lay on 9
        // and 10, the starts would run 9, 11, so the cut falls at 9 and that letter goes whole.
        return typed[..StringInfo.ParseCombiningCharacters(typed).Last(start => start <= VisitGallery.LongestTitle)];
    }

    // What a frame is made of can be bought

    VisitGalleryFrameTemplateData? Frame => VisitGalleryFrameTemplate.GetData(release.FrameID);
    bool IsSold => Frame is { CostNum: > 0 };

    /// <summary>
    /// At a cost of 3, whoever holds 2 must buy and whoever holds 3 needn't.
    /// </summary>
    public static bool MustBuy(VisitGalleryFrameTemplateData frame) => frame.CostNum > ItemManager.Instance.GetItemNum(frame.CostTemplateID);

    public static string HoldingOf(VisitGalleryFrameTemplateData frame) =>
        frame.CostNum < 1 ? Texts.UI_VisitGallery_Design.FreeFrame : $"{ItemManager.Instance.GetItemNum(frame.CostTemplateID)}/{frame.CostNum}";

    public void Buy(VisitGalleryFrameTemplateData frame)
    {
        if (ExChangeItemsTemplate.GetAllDatasInTime(ExChangeShopInfo.Gallery, (ulong)Clock.Now).FirstOrDefault(ware => ware.TemplateID == frame.CostTemplateID) is { } ware)
            UI_ExChangeBuy.Open(new(ware, ExChangeBaseTemplate.Row(ExChangeShopInfo.Gallery)), frame.CostNum);
        else MessageBox.ShowRoll(Texts.UI_VisitGallery_Design.NoMoulding);
    }

    /// Nothing but the room is on the picture.
    async void Share()
    {
        // Sharing can start at another width than Near, so the closing callback goes back to this
        // one.
        var before = width;
        Current = null;
        (isShared, isFar) = (true, true);
        await Resize(Far);
        UI_Share.Open(closingCallback: async () =>
        {
            (isShared, isFar) = (false, false);
            await Resize(before);
        });
    }

    void Contribute()
    {
        // Only the first hindrance is dealt with, and nothing goes on by itself afterwards: once
        // the frame is paid for or another class chosen, she has to contribute again.
        if (VisitGalleryViewManager.Instance.SurplusPublish < 1) MessageBox.ShowRoll(Texts.UI_KVDN_SurpluspublishNoenough);
        else if (Frame is { } frame && MustBuy(frame)) Buy(frame);
        else if (release.IsThemeOver)
        {
            MessageBox.ShowRoll(Texts.ActivityFinish, "clock");
            OpenClasses();
        }
        else if (MagazineManager.CanContribute) UI_MagazineConfirm.Open(Publish);
        else Publish(isForMagazine: false);
    }

    async void Publish(bool isForMagazine)
    {
        release.IsForMagazine = isForMagazine;
        byte[] picture;
        using (Block()) picture = await Call(controls.Room.TakePicture(VisitGallery.PictureWidth, PictureQuality));
        // The progress bar shows the same work that is awaited below. If it fails, the method ends
        // before Design.Leave, so the window stays open with its room.
        var work = Design.Publish(picture, release);
        UI_KVDN_ProgressBar.Open(work);
        if (!await Call(work)) return;
        // The bar has to be gone before the design is left and the tab changes.
        await Call(UIManager.Closed(nameof(UI_KVDN_ProgressBar)));
        Design.Leave();
        UIManager.OpenTab(nameof(UI_VisitGallery_TopicInfo), new() { ["isNewest"] = true });
    }
}
