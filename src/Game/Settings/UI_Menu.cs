namespace Hemline;

public partial class UI_Menu
{
    const string WardrobeSystem = "23";

    /// Greyed while it is locked, unless its row says that nobody should know of it yet.
    static bool HasWardrobe =>
        SystemTemplate.GetData(WardrobeSystem)?.DisableType != SystemDisableType.Hide || SystemUnlockManager.Instance.IsSystemUnlock(WardrobeSystem);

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
