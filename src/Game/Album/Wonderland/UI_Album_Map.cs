using System.Numerics;

namespace Hemline;

/// Where on the drawing somebody stands who is there.
public sealed record MapPlace(string Key, float X, float Y)
{
    public string Name => Localization.GetText($"Place.{Key}");
}

public partial class UI_Album_Map
{
    const float Width = 1080, Height = 1920, NearEnough = 2.1f;

    readonly MapPlace[] places =
    [
        new("observatory", 815, 455), new("station", 505, 575), new("hut", 835, 735), new("hot-spring", 520, 850), new("lighthouse", 215, 985),
        new("night-market", 800, 1075), new("orchard", 545, 1225), new("island", 205, 1345), new("dunes", 680, 1455), new("barge", 245, 1690),
    ];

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
