namespace Hemline;

public partial class UI_PVP_Main
{
    const string OfArena = "4";

    /// Each has its door here, and any of them opens the way to it.
    public const string Systems = "4 5 19 27";

    /// So the fish hall can say at once how she stands.
    protected override async void OnOpen()
    {
        if (SystemUnlockManager.Instance.IsOpen(OfArena, nameof(UI_PVP_Main))) await Call(PVPManager.Instance.GetPVPInfo(showLoading: false));
    }
}
