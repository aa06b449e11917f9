/*
 * Leaves it to SystemUnlockManager whether the tab is open, handing over the names in systems,
 * split at spaces.
 */
namespace Hemline;

public partial class Tab
{
    bool IsOpen => systems == "" || SystemUnlockManager.Instance.IsSystemUnlock(systems.Split(' '));
}
