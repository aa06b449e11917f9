using System.Diagnostics;

namespace Hemline.Bench;

/// How soon the next room of the gallery is there, and what its wall costs while it is scrolled, in a real window at a server of its own.
static class Visits
{
    const int Rooms = 8;

    public static int Measure() => Dressing.AtHome(window =>
    {
        var clock = Stopwatch.StartNew();
        UI_VisitGallery_TopicInfo.Open();
        Dressing.Until(window, IsWhole);
        Dressing.Tell($"the first room is there after {clock.Elapsed.TotalSeconds:F2} s");
        for (var room = 0; room < Rooms; room++)
        {
            Dressing.Until(window, () => false, seconds: 1.5);
            Dressing.Tell("  it rests");
            var before = View.Room;
            clock.Restart();
            Dressing.Press(UIManager.GetUI<UI_VisitGallery_TopicInfo>()!.Root.Find("RightArrowBtn")!);
            Dressing.Until(window, () => View.Room != before && IsWhole());
            Dressing.Tell($"  the next one after {clock.Elapsed.TotalMilliseconds:F0} ms");
        }
    });

    /// Two take turns; the other one is a speck.
    static RoomView View => new[] { "Room", "OtherRoom" }.Select(name => (RoomView)UIManager.GetUI<UI_VisitGallery_TopicInfo>()!.Root.Find(name)!).MaxBy(view => view.Place.Width)!;

    /// Every figure stands in what she wears.
    static bool IsWhole() => UIManager.GetUI<UI_VisitGallery_TopicInfo>()?.Root != null && View.Room != null && View.IsWhole;
}
