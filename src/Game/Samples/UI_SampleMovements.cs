/*
 * Shakes a card, moves it aside, then brings it back while the star's Part goes from 0 to 1.
 */
namespace Hemline;

public partial class UI_SampleMovements
{
    async void Play()
    {
        await Shake(controls.Card);
        await Move(controls.Card, x: 200, rotation: 8, seconds: 0.4, ease: Ease.OutBack);
        await Call(Task.WhenAll(Move(controls.Card, x: 0, rotation: 0), Change(0, 1, 0.8, part => controls.Star.Part = part)));
    }
}
