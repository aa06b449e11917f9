namespace Hemline;

public partial class UI_AppEvaluateTips
{
    const string LogoPath = "banners/logo-small";

    /// In the store, or to us where the game isn't sold in one.
    void Write()
    {
        Global.OpenPage(UpdateManager.Instance.ServerMapping?.AndroidAppDownloadURL ?? UpdateManager.Instance.InquiryPage);
        Close();
    }
}
