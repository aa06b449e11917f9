using SkiaSharp;

namespace Hemline;

/// Furnishes the rooms of those who live in the town, as their rows say.
public static class TownRooms
{
    /// Two stand closer together, and a little further away.
    const float Aside = 205, ScaleOfTwo = 0.78f, Lower = 62;

    public static VisitGalleryRoom Furnish(NeighboursRoomData row)
    {
        var room = new VisitGalleryRoom { BackgroundID = row.Background };
        VisitGalleryObject[] things = [.. row.Things.Select(VisitGalleryObject.Create).OfType<VisitGalleryObject>()];
        foreach (var thing in things.Where(IsBehind)) room.Add(thing);
        for (var i = 0; i < row.Heroines.Length; i++)
        {
            var heroine = CharacterManager.CreateCharacter(row.Heroines[i], SuitTemplate.Row(row.Suits[i]).EquipTemplateIDs);
            var figure = room.Add(heroine, heroine.EquipSolution1.EquipItems);
            if (row.Heroines.Length == 1) continue;
            figure.Scale = ScaleOfTwo;
            figure.Position += new SKPoint(i == 0 ? -Aside : Aside, Lower);
        }
        // She stands in the bath, not before it.
        if (things.FirstOrDefault(thing => thing.Front.Length > 0) is { } around) room.Forward(around);
        foreach (var thing in things.Where(thing => !IsBehind(thing))) room.Add(thing);
        return room;
    }

    /// What one could stand in comes last of these, next to whoever does.
    static bool IsBehind(VisitGalleryObject thing) => EquipItemTemplate.GetData(thing.TemplateID)?.EquipType is EquipType.HouJing or EquipType.DiBan;
}
