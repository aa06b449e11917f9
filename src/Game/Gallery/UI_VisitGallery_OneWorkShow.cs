/*
 * Shows a single work through the WorkVisit made at its opening, which does the praising and
 * deleting. What comes of either is passed on to list, if there is one, so that it agrees with
 * this page.
 */
namespace Hemline;

public partial class UI_VisitGallery_OneWorkShow
{
    WorkVisit visit = null!;
    bool isView;

    /// On her way back she doesn't meet whom she avoids since.
    protected override string? WhyOver => isWelcome && VisitGalleryViewManager.Instance.IsInBlacklist(data.openid) ? Texts.UI_VisitGallery_OneWorkShow.Covered : null;

    protected override void OnOpening()
    {
        // Kept from the opening, so that WhyOver tells an author avoided since then from one who
        // was avoided already.
        isWelcome = !VisitGalleryViewManager.Instance.IsInBlacklist(data.openid);
        visit = Own(new WorkVisit(data));
    }

    async void Praise()
    {
        if (await Call(visit.Praise()) is not { } praised) return;
        data = praised;
        list?.Praised(praised.keyname, praised.praisenum);
    }

    async void Delete()
    {
        if (!await Call(visit.Delete())) return;
        list?.TakenDown(data.keyname);
        UIManager.Return();
    }

    void ShowAuthor()
    {
        if (PlayerInfo) UI_VisitGallery_AllWorkDisplay.Open(data.openid);
    }

    void ShowClothes() => UI_VisitGallery_PlayerView.Open(data);
}
