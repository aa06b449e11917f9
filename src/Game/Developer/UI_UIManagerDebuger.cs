/*
 * Names the open windows, without itself and those that stay, and the way back, both read once at
 * creation.
 */
namespace Hemline;

public partial class UI_UIManagerDebuger
{
    readonly string opened = string.Join('\n', UIManager.Windows.Where(window => window is { Stays: false } and not UI_UIManagerDebuger).Select(window => window.UIName));
    readonly string wayBack = string.Join('\n', UIManager.WayBack.Select(screen => screen.UIName));
}
