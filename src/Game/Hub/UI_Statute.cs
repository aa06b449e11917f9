namespace Hemline;

public partial class UI_Statute
{
    /// As it came with the game, until the server's has arrived.
    string text = UpdateManager.Instance.Content.ShippedPage("terms.txt");

    protected override async void OnOpening()
    {
        if (UpdateManager.Instance.ServerMapping?.UserContractAndroidAndIOSURL is { } page) text = await Call(UpdateManager.DownloadTextFile(page)) ?? text;
    }
}
