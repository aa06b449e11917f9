namespace Hemline;

public partial class UI_Special
{
    /// As it came with the game, until the server's has arrived.
    string text = UpdateManager.Instance.Content.ShippedPage("seller.txt");

    protected override async void OnOpening()
    {
        if (UpdateManager.Instance.ServerMapping?.DiamondStoreSpecialURL_Android is { } page) text = await Call(UpdateManager.DownloadTextFile(page)) ?? text;
    }
}
