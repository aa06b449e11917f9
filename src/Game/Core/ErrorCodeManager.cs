namespace Hemline;

/// Tells the player what the server has refused. The table says how.
public sealed class ErrorCodeManager : Manager<ErrorCodeManager>
{
    const int Quit = 996, Update = 998;

    /// What the server said last about why it is closed.
    string stopTip = "";

    public void Handle(int code, string? stoptip = null)
    {
        stopTip = stoptip ?? stopTip;
        switch (ErrorCodeTemplate.GetData(code))
        {
            case null:
                Log.Warn($"ErrorCoe={code}");
                break;
            case { Type: ErrorCodeHandleType.Unknown }:
                Log.Warn($"Unknown error handle type, code={code}");
                break;
            case { Type: ErrorCodeHandleType.MessageBox } row:
                HandleMessageBox(row);
                break;
            case { Type: ErrorCodeHandleType.RollMessage }:
                MessageBox.ShowRoll(TextOf(code));
                break;
            case { Type: ErrorCodeHandleType.Info }:
                MessageBox.Info(Texts.Common.Attention, TextOf(code));
                break;
        }
    }

    /// Only a yes does what the code asks for. Either way the player gets to the window that the table names.
    public void HandleMessageBox(ErrorCodeData row)
    {
        var title = LanguageTemplate.GetData($"ErrorCode.Title.{row.Code}")?.Value ?? Texts.Common.Error;
        var content = row.Code == ErrorCode.SignInAgain && stopTip != "" ? stopTip : TextOf(row.Code);
        MessageBox.ShowGlobal(title, content, okHandler: () =>
        {
            Obey(row.Code);
            Go();
        }, cancelHandler: Go);

        void Go()
        {
            if (row.Goto != "") UIManager.Open(row.Goto);
        }
    }

    static void Obey(int code)
    {
        switch (code)
        {
            case Quit:
                Global.ExitGameWithoutWarning();
                break;
            case Update:
                Global.OpenPage(UpdateManager.Instance.ServerMapping!.AndroidAppDownloadURL);
                break;
            case ErrorCode.SignInAgain or ErrorCode.Maintenance:
                GameManager.GotoLogin();
                break;
        }
    }

    static string TextOf(int code) => Localization.GetText($"ErrorCode.{code}");
}
