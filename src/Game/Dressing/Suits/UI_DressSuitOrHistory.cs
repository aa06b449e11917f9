/*
 * Keeps the window's one switch, which starts with history off.
 */
namespace Hemline;

public partial class UI_DressSuitOrHistory
{
    bool isHistory;
}
