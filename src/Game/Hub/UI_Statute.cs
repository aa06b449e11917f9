namespace Hemline;

public partial class UI_Statute
{
    string text = "";

    protected override async void OnOpening()
    {
        if (UpdateManager.Instance.ServerMapping?.UserContractAndroidAndIOSURL is { } page) text = await Call(UpdateManager.DownloadTextFile(page)) ?? "";
    }
}
