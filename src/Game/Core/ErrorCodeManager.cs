namespace Hemline;

/// Tells the player what the server has refused. The code says how.
public sealed class ErrorCodeManager : Manager<ErrorCodeManager>
{
    /// What the server said last about why it is closed.
    string stopTip = "";

    public void Handle(int code, string? stoptip = null)
    {
        stopTip = stoptip ?? stopTip;
        switch (ErrorCode.HowToTell(code))
        {
            case null:
                Log.Warn($"ErrorCoe={code}");
                break;
            case { Type: ErrorCodeHandleType.Unknown }:
                Log.Warn($"Unknown error handle type, code={code}");
                break;
            case { Type: ErrorCodeHandleType.MessageBox } told:
                HandleMessageBox(code, told.Goto);
                break;
            case { Type: ErrorCodeHandleType.RollMessage }:
                MessageBox.ShowRoll(TextOf(code));
                break;
            case { Type: ErrorCodeHandleType.Info }:
                // Whoever leads her back to where she was doesn't take it out of her hands.
                MessageBox.ShowGlobal(Texts.Common.Attention, TextOf(code), UI_MessageBox.Buttons.Close);
                break;
        }
    }

    /// Only a yes does what the code asks for. Either way the player gets to the window that the code names.
    public void HandleMessageBox(int code, string goTo = "")
    {
        var title = LanguageTemplate.GetData($"ErrorCode.Title.{code}")?.Value ?? Texts.Common.Error;
        var content = code == ErrorCode.SignInAgain && stopTip != "" ? stopTip : TextOf(code);
        MessageBox.ShowGlobal(title, content, okHandler: () =>
        {
            Obey(code);
            Go();
        }, cancelHandler: Go);

        void Go()
        {
            if (goTo != "") UIManager.Open(goTo);
        }
    }

    static void Obey(int code)
    {
        switch (code)
        {
            case ErrorCode.MustQuit:
                Global.ExitGameWithoutWarning();
                break;
            case ErrorCode.MustUpdate:
                _ = Global.OpenPage(UpdateManager.Instance.ServerMapping!.AndroidAppDownloadURL);
                break;
            case ErrorCode.SignInAgain or ErrorCode.Maintenance:
                GameManager.GotoLogin();
                break;
        }
    }

    static string TextOf(int code) => Localization.GetText($"ErrorCode.{code}");
}
