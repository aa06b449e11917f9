using System.Text.Json;

namespace Hemline;

// Who plays? The guest of this device, or somebody with an account elsewhere.
public partial class UI_Login2
{
    const int WithPlatform = 1;

    readonly SDKManager platform = new(new LocalGameServices());

    /// Without a platform's service the button opens the game at once.
    static bool NeedsPlatform => UpdateManager.Instance.ServerMapping?.LoginType == WithPlatform;

    bool IsLoginSuccess { get; set; }

    protected override void RegisterEvents()
    {
        Listen(SDKManager.LoginSuccessEvent, payload =>
        {
            IsLoginSuccess = true;
            var (id, token) = JsonSerializer.Deserialize<GoogleLoginNeedData>(payload)!;
            DeviceId.ReplaceBy(id, token);
            ShowNotices();
        });
        Listen(SDKManager.LoginFailedEvent, payload =>
        {
            IsLoginSuccess = false;
            Log.Error($"Landing failed：{payload}");
        });
    }

    void OnStartButton_Clicked()
    {
        if (NeedsPlatform && !IsLoginSuccess) platform.Login();
        else LoginGame();
    }

    /// A refusal has been shown by then, and the title stands as before.
    async void LoginGame()
    {
        try
        {
            await Call(GuideManager.Instance.CheckAndSetPlayerInit());
        }
        catch (Refused refused) when (refused.Code == ErrorCode.Maintenance)
        {
            // It has begun since the title opened, and its notice says more.
            ShowNotices();
            return;
        }
        if (GuideManager.Instance.IsFirstMorning) GuideManager.Instance.BeginMorning();
        else GuideManager.NoGuideAction();
        StatisticsManager.Instance.Kelbra.StartUp("StartUpKeys.MainCity");
    }

    void OnBtnVisitorLogin_Clicked()
    {
        DeviceId.BeGuest();
        LoginGame();
    }

    /// The stand-in for a social service: an account that lies on this machine. A real one asks in a window of its own.
    async void BtnFacebookLogin_Clicked()
    {
        if (!await Call(MessageBox.Ask(Texts.Common.SystemPrompt, Texts.UI_Login2.UseAccount)))
        {
            MessageBox.Show(Texts.Common.SystemPrompt, Texts.UI_Login2_FacebookLoginCancell_Text);
            return;
        }
        var account = LocalAccount.Of(SignInToken.Social);
        PlayerPrefsEX.SetString("FacebookID", account.UserId, isGlobal: true);
        DeviceId.ReplaceBy(account.DeviceId, account.Token);
        LoginGame();
    }

    async void OnClickLogout()
    {
        if (!await Call(MessageBox.Ask(Texts.Common.SystemPrompt, Texts.UI_Common.LogoutTips))) return;
        await Call(Server.Common.delete());
        MessageBox.Show(Texts.Common.SystemPrompt, Texts.UI_Common.LogoutSussTips);
    }
}
