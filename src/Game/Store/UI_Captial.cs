/*
 * Shows a long text page by page: the one it was given, else the one downloaded, and the shipped
 * one until that arrives or if it doesn't.
 */
namespace Hemline;

public partial class UI_Captial
{
    const int LettersAPage = 10_000;

    string[] pages = Cut(UpdateManager.Instance.Content.ShippedPage("funds.txt"));
    int page;

    bool IsFirst => page == 0;
    bool IsLast => page == pages.Length - 1;

    protected override async void OnOpening()
    {
        if (text != null) pages = Cut(text);
        else if (UpdateManager.Instance.ServerMapping?.DiamondStoreCaptialURL_Android is { } address)
            pages = await Call(UpdateManager.DownloadTextFile(address)) is { } arrived ? Cut(arrived) : pages;
    }

    /// <summary>
    /// An empty text still makes one page, since Clamp in Turn would throw for a maximum of -1.
    /// </summary>
    static string[] Cut(string text) => [.. text.Chunk(LettersAPage).Select(letters => new string(letters)).DefaultIfEmpty("")];

    void Turn(int by)
    {
        page = Math.Clamp(page + by, 0, pages.Length - 1);
        controls.Page.Position = 0;
    }
}
