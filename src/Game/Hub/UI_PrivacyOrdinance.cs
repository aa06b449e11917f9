namespace Hemline;

public partial class UI_PrivacyOrdinance
{
    /// As it came with the game, until the server's has arrived.
    string text = UpdateManager.Instance.Content.ShippedPage("privacy.txt");

    protected override async void OnOpening()
    {
        if (UpdateManager.Instance.ServerMapping?.UserPrivacyAndroidAndIOSURL is { } page) text = await Call(UpdateManager.DownloadTextFile(page)) ?? text;
    }
}
