/*
 * Tells listeners which tips page is open, or 0 when she leaves.
 */
namespace Hemline;

public partial class UI_StageTips_Simple
{
    protected override void OnOpening() => UI_StageTips.UpdateStageTipsCacheEvent.Fire(Toggle);

    void Leave()
    {
        UI_StageTips.UpdateStageTipsCacheEvent.Fire(0);
        Close();
    }
}
