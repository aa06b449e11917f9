/*
 * Furnishes a room with two things, the player's first two heroines and a lamp, which is selected
 * at the end.
 */
namespace Hemline;

public partial class UI_VisitGallery_Design
{
    VisitGalleryRoom room = null!;
    VisitGalleryObject? Selected { get; set; }

    protected override void OnOpening()
    {
        room = Own(new VisitGalleryRoom { BackgroundID = 202101 });
        // Both of the first two are taken by index, so the player needs at least two.
        var heroines = Player.Me.Characters;
        room.Add(VisitGalleryObject.Create(730008)!);
        room.Add(VisitGalleryObject.Create(730003)!);
        room.Add(heroines[0], heroines[0].EquipSolution1.EquipItems);
        var other = room.Add(heroines[1], heroines[1].EquipSolution1.EquipItems);
        (other.Position, other.Scale) = (new(830, 1200), 0.6f);
        // This counts on the order in which things were added above.
        room.Forward(room.Objects[1]);
        var lamp = room.Add(VisitGalleryObject.Create(730016)!);
        (lamp.Angle, lamp.Scale) = (20, 0.5f);
        Selected = lamp;
    }
}
