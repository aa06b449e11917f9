namespace Hemline;

public partial class UI_AppEvaluateTips
{
    const string LogoPath = "banners/logo-small";

    void GoToStore()
    {
        Global.OpenPage(UpdateManager.Instance.ServerMapping?.AndroidAppDownloadURL);
        Close();
    }
}
