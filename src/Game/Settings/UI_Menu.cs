namespace Hemline;

public partial class UI_Menu
{
    /// An account of somebody else's making is asked for again at the next start, so she may want to think twice.
    async void LogOut()
    {
        if (DeviceId.IsFacebook)
        {
            if (!await Call(MessageBox.Ask(Texts.Common.SystemPrompt, Texts.UI_Menu.FacebookLogoutHintText))) return;
            DeviceId.LeaveFacebook();
        }
        GameManager.GotoLogin();
    }
}
