namespace Hemline;

public partial class UI_VisitGallery_OneWorkShow
{
    WorkVisit visit = null!;
    bool isView;

    protected override void OnOpening() => visit = Own(new WorkVisit(data));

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
