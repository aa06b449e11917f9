/*
 * Lets the player leave the game, repair or clear downloaded content, or get a code for another
 * device. The field panel names what is open, empty for nothing. Repair and ClearCache both end by
 * restarting the game.
 */
namespace Hemline;

public partial class UI_LoadingOptions
{
    bool isMappingReady;
    string panel = "", code = "", password = "";

    /// Whoever copies a code or thinks about a repair isn't interrupted by the title.
    public bool IsInUse => panel != "" || UIManager.IsOpen(nameof(UI_MessageBox));

    protected override void RegisterEvents() => Listen(LevelLauncher.GetMappingInfoCompletedEvent, () => isMappingReady = true);

    void GoBack()
    {
        // An open panel is only closed; without one the game ends.
        if (panel == "") Global.ExitGame();
        panel = "";
    }

    static void Repair()
    {
        // Only leaves a mark; UpdateManager.CheckUpdate acts on it later, comparing the files with
        // their MD5.
        UpdateManager.Repair();
        GameManager.RestartGame();
    }

    async void ClearCache()
    {
        if (!await Call(MessageBox.Show2(Texts.Inner.ClearCacheTitle, Texts.Inner.ClearCacheContent, UI_MessageBox.Buttons.OKCancel))) return;
        UpdateManager.Instance.ClearCache();
        await Call(UpdateManager.Tell(Texts.Inner.ClearCacheTitle, Texts.Inner.ClearCacheSuccess));
        GameManager.RestartGame();
    }

    /// With it the player goes on playing on another device.
    async void IssueCode()
    {
        if (!isMappingReady)
        {
            MessageBox.Show(Texts.Inner.ErrorTitle, Texts.Inner.NetworkError2);
            return;
        }
        // Set together once the answer is there, so the panel opens with its code and password.
        var issued = await Call(Server.Common.issue(type: 2));
        (panel, code, password) = ("code", issued.code, issued.password);
    }

    void CopyCode()
    {
        Device.Clipboard.Text = $"Id:{code}   Pwd:{password}";
        MessageBox.Show(Texts.Inner.CopyYinjiCodeSucessTitle, Texts.Inner.CopyYinjiCodeSucessContent);
    }
}
