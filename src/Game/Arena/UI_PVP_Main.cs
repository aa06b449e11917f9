namespace Hemline;

public partial class UI_PVP_Main
{
    /// Each has its door here, and any of them opens the way to it.
    public const string Systems = "4 5 19 27";
}
