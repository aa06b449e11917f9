/*
 * Shows whether the local platform runs, and starts or stops it. Start closes the window only once
 * the publisher has started; a failure that CoreApi recognises shows a notice and leaves it open.
 */
using Nuq;

namespace Hemline;

public partial class UI_DebugPublisher
{
    static bool IsRunning => LocalPlatform.IsRunning;
    static string State => IsRunning ? Texts.UI_DebugPublisher.Runs : Texts.UI_DebugPublisher.Rests;
    static string Icon => IsRunning ? "link" : "pause";

    async void Start()
    {
        try
        {
            await Call(LocalPublisher.Start());
            MessageBox.ShowRoll(Texts.UI_DebugPublisher.Started, "shop");
            Close();
        }
        catch (Exception error) when (CoreApi.IsFailure(error))
        {
            MessageBox.ShowRoll(Texts.UI_NavigationDrawer.Nobody);
        }
    }

    static void Stop() => LocalPlatform.Stop();
}
