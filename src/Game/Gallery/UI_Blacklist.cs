namespace Hemline;

public partial class UI_Blacklist
{
    protected override async void OnOpen() => await Call(VisitGalleryViewManager.Instance.GetBlacklist());

    public async void Forgive(string openid) => await Call(VisitGalleryViewManager.Instance.Forgive(openid));
}
