/*
 * Plays how a help went and then closes: after a shake the icon grows if it worked, or else
 * shrinks and fades to the sound of a wrong try.
 */
namespace Hemline;

public partial class UI_TrainingHouse_ItemEffect
{
    int cheers;

    /// It goes by itself.
    static void Stay() { }

    protected override async void OnOpen()
    {
        AudioManager.Instance.PlaySound("sound/effects/boost_ready");
        await Shake(controls.Icon, units: 12);
        await Seconds(0.4);
        if (hasWorked) cheers++;
        else AudioManager.Instance.PlaySound("sound/effects/wrong");
        await Move(controls.Icon, scale: hasWorked ? 1.2f : 0.8f, opacity: hasWorked ? 1 : 0.4f, seconds: 0.3);
        await Seconds(0.9);
        Close();
    }
}
