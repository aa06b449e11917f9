/*
 * Plays the account transfer on the login screen, from taking a code to entering it on another
 * device. One game plays both devices: MoveTo reads the code, changes DeviceId.uniqueIdentifier
 * and types the code in as the new device, while OpenTransfer goes back to the login screen and
 * brings up the panel.
 */
namespace Hemline.Tests;

public class TransferTests : PlayedGame
{
    [Fact]
    public void An_account_moves_to_a_cleared_device_and_back()
    {
        var (player, old) = (Player.Me.OpenId, DeviceId.uniqueIdentifier);
        MoveTo("another-device");
        Assert.Equal(player, Player.Me.OpenId);
        MoveTo(old);
        Assert.Equal(player, Player.Me.OpenId);
    }

    [Fact]
    public void Before_another_wardrobe_comes_she_can_take_a_code_for_hers()
    {
        OpenTransfer();
        Tap("UI_Login2/Change_Input");
        Type("UI_Login2/InputIDText", "some");
        Type("UI_Login2/InputPwdText", "code");
        Tap("UI_Login2/BtnInputOK");
        // Entering a code would replace the wardrobe she has here, so she is asked first, and OK
        // leads to a code for her own account.
        Assert.Equal(Texts.UI_Login2.StaysBehind, Text("UI_MessageBox/Content"));
        Tap("UI_MessageBox/BtnOK");
        Assert.DoesNotContain(Text("UI_Login2/ReciveIDTMP"), (string[])["", "some"]);
    }

    void MoveTo(string device)
    {
        OpenTransfer();
        Tap("UI_Login2/Change_Recive");
        var (code, password) = (Text("UI_Login2/ReciveIDTMP"), Text("UI_Login2/RecivePwdTMP"));
        Tap("UI_Login2/BtnCopy");
        Assert.Equal($"Id:{code}   Pwd:{password}", Device.Clipboard.Text);
        Tap("UI_MessageBox/BtnOK");

        DeviceId.uniqueIdentifier = device;
        OpenTransfer();
        Tap("UI_Login2/Change_Input");
        Type("UI_Login2/InputIDText", code);
        Key("Next");
        Assert.Same(Find("UI_Login2/InputPwdText"), Pointer.Focus);
        Type("UI_Login2/InputPwdText", password);
        Tap("UI_Login2/BtnInputOK");
        // The first box offers a code for the wardrobe on this device, as the test above shows,
        // and Cancel goes on without it.
        Tap("UI_MessageBox/BtnCancel");
        Tap("UI_MessageBox/BtnOK");
        Tap("UI_MessageBox/BtnOK");
        Tap("UI_Login2/StartButton");
        WaitFor("UI_MainCity");
    }

    void OpenTransfer()
    {
        UIManager.Close("UI_Login2");
        GameManager.GotoLogin();
        WaitFor("UI_Login2");
        Tap("UI_Login2/BtnInherit");
        // Closed and opened once more, so each transfer also checks that the panel can come back.
        Tap("UI_Login2/InheritPanelGo/BtnClose");
        Tap("UI_Login2/BtnInherit");
        Tap("UI_Login2/InheritOKBtn");
        Tap("UI_Login2/BtnChangeMachine");
    }
}
