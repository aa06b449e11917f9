namespace Hemline;

/// Why a code brings an account to another device: to play on both, or to move there.
public enum DataInheritStatus { NoStatus, LianDong, YinJi_JZBG }

// An account goes to another device: here a code is written down, there it is typed in.
public partial class UI_Login2
{
    enum Page { None, Confirm, Main, Explanation, Kind, Received, Input }

    Page page;
    string code = "", password = "";

    DataInheritStatus CurrentStatus { get; set; }

    string KindText => CurrentStatus == DataInheritStatus.LianDong ? Texts.UI_Login2.LinkTips : Texts.UI_Login2.MoveTips;

    void OpenTransfer() => (page, CurrentStatus) = (Page.Main, DataInheritStatus.NoStatus);

    void Choose(DataInheritStatus kind) => (page, CurrentStatus) = (Page.Kind, kind);

    async void ReceiveCode()
    {
        var issued = await Call(Server.Common.issue((int)CurrentStatus));
        (page, code, password) = (Page.Received, issued.code, issued.password);
    }

    void CopyCode()
    {
        Device.Clipboard.Text = $"Id:{code}   Pwd:{password}";
        MessageBox.Show(Texts.UI_Login_DataInherit_CopyOK, Texts.UI_Login_DataInherit_HintText);
    }

    void EnterCode() => (page, code, password) = (Page.Input, "", "");

    /// Only a code of its own leads back to the wardrobe that is here now.
    async void UseCode()
    {
        if (Player.LastLoginOpenID != "" && await Call(MessageBox.Ask(Texts.UI_Login2.InheritTitle, Texts.UI_Login2.StaysBehind, Texts.UI_Login2.GetCode, Texts.UI_Login2.GoWithout)))
        {
            ReceiveCode();
            return;
        }
        if (!await Call(MessageBox.Ask(Texts.UI_Login2.InheritTitle, Texts.UI_Login2.InheritContentText2))) return;
        await Call(Server.Common.usecode(code, password, (int)CurrentStatus));
        page = Page.None;
        MessageBox.Show(Texts.UI_Login2.InheritDone, CurrentStatus == DataInheritStatus.LianDong ? Texts.UI_Login_DataInherit_LinkOK : Texts.UI_Login_DataInherit_ChangeOK);
    }

    /// Each page leads to the one before. What was typed or shown is forgotten.
    void LeavePage()
    {
        (page, code, password) = (page switch
        {
            Page.Received or Page.Input => Page.Kind,
            Page.Explanation or Page.Kind => Page.Main,
            _ => Page.None,
        }, "", "");
    }
}
