using System.Diagnostics;

namespace Hemline.Bench;

/// How soon the next room of the gallery is there, and what it costs to drag something in a full one, in a real window at a server of its own.
static class Visits
{
    const int Rooms = 8, Steps = 120;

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
        Drag(window);
    });

    /// One of ten things among three heroines, round the room.
    static void Drag(NativeWindow window)
    {
        UI_VisitGallery_Design.Open();
        Dressing.Until(window, () => UIManager.GetUI<UI_VisitGallery_Design>()?.Root?.Find("Room") is { IsSeen: true });
        var room = VisitGalleryDesignManager.Instance.Room!;
        foreach (var guest in CharacterTemplate.All.Skip(1).Take(2)) room.Add(CharacterManager.CreateCharacter(guest.Id), []);
        var things = EquipItemTemplate.All.Where(piece => piece.EquipType == EquipType.WaWa).Take(VisitGallery.MostDecor);
        foreach (var thing in things) room.Add(VisitGalleryObject.Create(thing.TemplateID)!);
        Dressing.Until(window, () => !Pointer.IsBlocked);
        Dressing.Until(window, () => false, seconds: 2);
        Dressing.Tell($"{room.Objects.Count} stand in a room");

        foreach (var thing in room.Objects.TakeLast(2))
        {
            var place = UIManager.GetUI<UI_VisitGallery_Design>()!.Root.Find($"{thing.TemplateID}")!.PlaceOnScreen;
            Pointer.Press(place.MidX, place.MidY);
            for (var step = 0; step < Steps; step++)
            {
                var (sine, cosine) = MathF.SinCos(step * 2 * MathF.PI / Steps);
                Pointer.Move(place.MidX + 200 * sine, place.MidY + 200 * (cosine - 1));
                Dressing.Until(window, () => false, seconds: 0.001);
            }
            Pointer.Release();
            Dressing.Tell("  one is dragged round");
        }
    }

    /// Two take turns; the other one is a speck.
    static RoomView View => new[] { "Room", "OtherRoom" }.Select(name => (RoomView)UIManager.GetUI<UI_VisitGallery_TopicInfo>()!.Root.Find(name)!).MaxBy(view => view.Place.Width)!;

    /// Every figure stands in what she wears.
    static bool IsWhole() => UIManager.GetUI<UI_VisitGallery_TopicInfo>()?.Root != null && View.Room != null && View.IsWhole;
}
