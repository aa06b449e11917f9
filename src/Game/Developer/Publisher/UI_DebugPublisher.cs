namespace Hemline;

public partial class UI_DebugPublisher
{
    static bool IsRunning => LocalPlatform.IsRunning;
    static string State => IsRunning ? Texts.UI_DebugPublisher.Runs : Texts.UI_DebugPublisher.Rests;
    static string Icon => IsRunning ? "link" : "pause";

    async void Start()
    {
        await Call(LocalPublisher.Start());
        MessageBox.ShowRoll(Texts.UI_DebugPublisher.Started, "shop");
        Close();
    }

    static void Stop() => LocalPlatform.Stop();
}
