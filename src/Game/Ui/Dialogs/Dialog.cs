namespace Hemline;

public partial class Dialog
{
    /// What lies below the first dialog is dark already; each further one needs only a little more.
    bool IsLowest => UIManager.Windows.TakeWhile(window => window != Window).All(window => window.Layer != UILayer.Popup);
}
