/*
 * Lays a picture, a passing cloth and a flash over the scene, each called up by its own static
 * event. The picture stays until the next event replaces or removes it. Wipe and Flash take their
 * times from a SceneChange and run through covering, staying and going. Each has a flag that drops
 * further requests while it runs, and a change of screen clears both flags.
 */
namespace Hemline;

public partial class UI_SceneForeground
{
    public static readonly Event<string?> Change_Scene_Foreground_Event = new("Change_Scene_Foreground_Event");
    public static readonly Event<SceneChange> Play_Change_Scene_Animation_Event = new("Play_Change_Scene_Animation_Event");
    public static readonly Event<SceneChange> Play_Scene_WhiteFlash_Animation_Event = new("Play_Scene_WhiteFlash_Animation_Event");

    /// Where the cloth waits, covers the screen, and has gone.
    const float Before = 1080, Over = -700, Behind = -2489;

    string? picture;
    bool isWiping, isFlashing;

    protected override void RegisterEvents()
    {
        // A null or empty path takes the picture away.
        Listen(Change_Scene_Foreground_Event, path => picture = string.IsNullOrEmpty(path) ? null : path);
        Listen(Play_Change_Scene_Animation_Event, Wipe);
        Listen(Play_Scene_WhiteFlash_Animation_Event, Flash);
        // Whoever leaves the story takes nothing of it along.
        Listen(UIManager.ScreenChangedEvent, _ => (isWiping, isFlashing) = (false, false));
    }

    async void Wipe(SceneChange times)
    {
        if (isWiping) return;
        // The last run left the cloth at Behind, so it goes back to its start before the flag is
        // set.
        controls.Wipe.OffsetX = Before;
        isWiping = true;
        await Move(controls.Wipe, x: Over, seconds: times.InTime);
        await Seconds(times.StayTime);
        await Move(controls.Wipe, x: Behind, seconds: times.OutTime);
        isWiping = false;
    }

    /// <summary>
    /// With times of 0.5, 1 and 0.5, further flashes are ignored for about 2 seconds, unless the
    /// screen changes meanwhile.
    /// </summary>
    async void Flash(SceneChange times)
    {
        if (isFlashing) return;
        controls.Flash.Opacity = 0;
        isFlashing = true;
        await Move(controls.Flash, opacity: 1, seconds: times.InTime);
        await Seconds(times.StayTime);
        await Move(controls.Flash, opacity: 0, seconds: times.OutTime);
        isFlashing = false;
    }
}

/// Seconds to cover the screen, to stay, and to go.
public sealed record SceneChange(float InTime, float StayTime, float OutTime);
