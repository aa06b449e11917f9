/*
 * Lets two ranks change places on opening; only when both moves have ended is hasPassed set and
 * the sound played.
 */
namespace Hemline;

public partial class UI_Fight_Ranking
{
    const float Step = 144;
    bool hasPassed;

    protected override async void OnOpen()
    {
        await Seconds(0.8);
        await Call(Task.WhenAll(
            Move(controls.OtherRankRect, y: Step, seconds: 0.6), Move(controls.SelfRankRect, y: -Step, seconds: 0.6)));
        hasPassed = true;
        AudioManager.Instance.PlaySound("sound/effects/rank_up");
    }
}
