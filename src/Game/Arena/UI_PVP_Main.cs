namespace Hemline;

public partial class UI_PVP_Main
{
    /// Each has its door here, and any of them opens the way to it.
    public const string Systems = "4 5 19 27";

    static string Topic => PVPTopicTemplate.At((ulong)Clock.Now).Name;

    /// The next screen has its own place, in focus.
    protected override void OnOpening() => UI_Scene.ChangeSceneBlurEvent.Fire(true);

    /// So the fish hall can say at once how she stands, and the wall whether roses wait there.
    protected override async void OnOpen()
    {
        if (SystemUnlockManager.Instance.IsOpen(SystemID.Appreciation, nameof(UI_PVP_Main))) await Call(AppreciationManager.Instance.GetAppreciationInfo(showLoading: false));
        if (SystemUnlockManager.Instance.IsOpen(SystemID.Arena, nameof(UI_PVP_Main))) await Call(PVPManager.Instance.GetPVPInfo(showLoading: false));
    }
}
