namespace Hemline;

public partial class UI_PrivacyOrdinance
{
    string text = "";

    protected override async void OnOpening()
    {
        if (UpdateManager.Instance.ServerMapping?.UserPrivacyAndroidAndIOSURL is { } page) text = await Call(UpdateManager.DownloadTextFile(page)) ?? "";
    }
}
