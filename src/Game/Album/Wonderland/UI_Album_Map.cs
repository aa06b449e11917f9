using System.Numerics;

namespace Hemline;

public partial class UI_Album_Map
{
    const float Width = 1080, Height = 1920, NearEnough = 2.1f;

    public float zoom = 1;

    /// What the player is looking at.
    Vector2 sight = new(Width / 2, Height / 2);

    /// What was in the middle is still there when she has come nearer.
    async void Stay()
    {
        var (view, map) = (controls.View.PlaceOnScreen, controls.Map.PlaceOnScreen);
        sight = new((view.MidX - map.Left) / map.Width * Width, (view.MidY - map.Top) / map.Height * Height);
        await Seconds(0);
        controls.View.BringIntoSight(controls.Sight);
    }
}
