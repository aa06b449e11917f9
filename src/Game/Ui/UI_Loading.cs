/*
 * Plays one sound when the loading screen opens and another when it closes.
 */
namespace Hemline;

public partial class UI_Loading
{
    protected override void OnOpening() => AudioManager.Instance.PlaySound("sound/effects/scene_leave");
    protected override void OnClose() => AudioManager.Instance.PlaySound("sound/effects/scene_arrive");
}
