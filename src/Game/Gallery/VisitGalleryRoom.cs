using SkiaSharp;

namespace Hemline;

/// A room with all that stands in it. Whoever furnishes or shows it owns it.
public sealed class VisitGalleryRoom : Scope
{
    /// Where the room ends, and how far before its thing a lifted front part lies: in the middle of whoever stands there.
    const float FirstZ = 3000, LiftedZ = -201.5f, LoweredZ = -1;

    /// From one heroine to the next, so that the faces of both are seen.
    const float Step = 230;

    readonly List<VisitGalleryObject> objects = [];
    readonly Stack<Action> before = [];

    /// Back to front.
    public IReadOnlyList<VisitGalleryObject> Objects => objects;
    public int BackgroundID { get; set => Change(ref field, value); }
    public int FilterID { get; set => Change(ref field, value); }

    /// The place that it is in; null if this game doesn't know it.
    public string? Background => ItemTemplate.GetData(BackgroundID)?.ExtParam1;

    /// What the filter leaves of the colours, and in which colour it shines: "0.4,#F3D3A4". Null without one.
    public SKColorFilter? Light
    {
        get
        {
            if (lightID == FilterID) return field;
            lightID = FilterID;
            return field = ItemTemplate.GetData(FilterID)?.ExtParam1.Split(',') is [var left, var shine] ? Shine(Look.Number(left), SKColor.Parse(shine)) : null;
        }
    }

    int lightID;

    static SKColorFilter Shine(float left, SKColor tint)
    {
        var (red, green, blue) = (0.30f * (1 - left), 0.59f * (1 - left), 0.11f * (1 - left));
        var shine = new SKColorF(tint.Red / 255f, tint.Green / 255f, tint.Blue / 255f);
        return SKColorFilter.CreateColorMatrix(
        [
            shine.Red * (red + left), shine.Red * green, shine.Red * blue, 0, 0,
            shine.Green * red, shine.Green * (green + left), shine.Green * blue, 0, 0,
            shine.Blue * red, shine.Blue * green, shine.Blue * (blue + left), 0, 0,
            0, 0, 0, 1, 0,
        ]);
    }

    /// Something looks different, or stands elsewhere.
    public event Action? Changed;

    void Tell() => Changed?.Invoke();

    void Change(ref int field, int value)
    {
        field = value;
        Tell();
    }

    /// Everything comes in at the front.
    public VisitGalleryObject Add(VisitGalleryObject thing)
    {
        objects.Add(thing);
        (thing.LoadTime, thing.Changed) = (Clock.Time, Tell);
        Tell();
        return thing;
    }

    /// Nobody comes in onto somebody else: she steps aside, to where nobody stands yet.
    public VisitGalleryObject Add(CharacterBase heroine, IEnumerable<EquipItem> equips)
    {
        var newcomer = Heroine(heroine, equips);
        var middle = newcomer.Position;
        var places = new[] { 0, Step, -Step, 2 * Step, -2 * Step }.Select(aside => middle + new SKSize(aside, 0));
        newcomer.Position = places.FirstOrDefault(place => !objects.Any(other => other.IsHeroine && SKPoint.Distance(other.Position, place) < Step / 2), middle);
        return Add(newcomer);
    }

    VisitGalleryObject Heroine(CharacterBase heroine, IEnumerable<EquipItem> equips) => new(Own(new CharacterModel(heroine, equips, hidden: VisitGallery.Scenery)));

    public void Remove(VisitGalleryObject thing)
    {
        objects.Remove(thing);
        LowerEmpty();
    }

    public void Clear()
    {
        objects.Clear();
        Tell();
    }

    /// She stays where she is, in other clothes.
    public void Dress(VisitGalleryObject heroine, IEnumerable<EquipItem> equips)
    {
        Remember();
        heroine.Model = Own(new CharacterModel(heroine.Model!.Character, equips, hidden: VisitGallery.Scenery));
        Tell();
    }

    // What has been done can be taken back

    public bool CanUndo => before.Count > 0;

    /// The player is about to change something.
    public void Remember()
    {
        var (place, filter) = (BackgroundID, FilterID);
        var poses = objects.Select(thing => (Thing: thing, thing.Model, thing.Position, thing.Scale, thing.Angle, thing.IsMirrored, thing.IsLifted)).ToArray();
        before.Push(() =>
        {
            // Everything is there before anything moves, so that nothing has to land again.
            objects.Clear();
            objects.AddRange(poses.Select(pose => pose.Thing));
            foreach (var pose in poses)
            {
                (pose.Thing.Position, pose.Thing.Scale, pose.Thing.Angle) = (pose.Position, pose.Scale, pose.Angle);
                (pose.Thing.Model, pose.Thing.IsMirrored, pose.Thing.IsLifted) = (pose.Model, pose.IsMirrored, pose.IsLifted);
            }
            (BackgroundID, FilterID) = (place, filter);
        });
    }

    public void Undo() => before.Pop()();

    // Nearer and farther. Past a thing with a front part a heroine takes three steps: behind it, in it, before it

    public bool CanGoForward(VisitGalleryObject thing) => Next(thing, 1) != null || Next(thing, -1) is { IsLifted: true };
    public bool CanGoBackward(VisitGalleryObject thing) => Next(thing, -1) != null || thing.IsLifted;

    public void Forward(VisitGalleryObject thing)
    {
        var next = Next(thing, 1);
        if (Next(thing, -1) is { IsLifted: true } around) around.IsLifted = false;
        else if (next == null) return;
        else if (thing is { IsLifted: false, Front.Length: > 0 } && next.IsHeroine) thing.IsLifted = true;
        else
        {
            Swap(thing, next);
            thing.IsLifted = false;
            next.IsLifted = next.Front.Length > 0 && thing.IsHeroine;
        }
        LowerEmpty();
    }

    public void Backward(VisitGalleryObject thing)
    {
        var previous = Next(thing, -1);
        if (thing.IsLifted) thing.IsLifted = false;
        else if (previous == null) return;
        else if (previous is { IsLifted: false, Front.Length: > 0 } && thing.IsHeroine) previous.IsLifted = true;
        else
        {
            Swap(thing, previous);
            previous.IsLifted = false;
            thing.IsLifted = thing.Front.Length > 0 && previous.IsHeroine;
        }
        LowerEmpty();
    }

    VisitGalleryObject? Next(VisitGalleryObject thing, int way) => objects.ElementAtOrDefault(objects.IndexOf(thing) + way);

    void Swap(VisitGalleryObject one, VisitGalleryObject other)
    {
        var (here, there) = (objects.IndexOf(one), objects.IndexOf(other));
        (objects[here], objects[there]) = (other, one);
    }

    void LowerEmpty()
    {
        foreach (var thing in objects)
            if (thing.Front.Length == 0 || Next(thing, 1) is not { IsHeroine: true }) thing.IsLifted = false;
        Tell();
    }

    // As it is published

    public VisitGalleryServerData ToRecord(int mainCharacter)
    {
        var (z, heroines, items) = (FirstZ, new List<VisitGalleryCharacterServerData>(), new List<VisitGalleryItemServerData>());
        foreach (var thing in objects)
        {
            var place = thing.ToRecord(z - thing.Deep / 2);
            z -= thing.Deep;
            if (thing.Model is { } model) heroines.Add(new(thing.TemplateID, [.. model.GetAllEquips().Where(equip => !equip.Position.Meets(VisitGallery.Scenery)).Select(equip => equip.TemplateID)], place));
            else items.Add(new(thing.TemplateID, place, thing.Front.Length == 0 ? 0 : thing.IsLifted ? LiftedZ : LoweredZ));
        }
        return new(BackgroundID, FilterID, mainCharacter, [.. heroines], [.. items]);
    }

    /// As far as this game knows what stands in it.
    public static VisitGalleryRoom Of(VisitGalleryServerData record)
    {
        var room = new VisitGalleryRoom { BackgroundID = record.BackGroundID, FilterID = record.PostProfileID };
        var things = new List<(VisitGalleryObject Thing, VisitGalleryPlace Place)>();
        foreach (var (id, equips, place) in record.GetCharacterData)
        {
            if (CharacterTemplate.GetData(id) == null) continue;
            var worn = equips.Where(equip => EquipItemTemplate.GetData(equip) != null).Select(EquipItemManager.CreateEquipItem);
            things.Add((room.Heroine(CharacterManager.CreateCharacter(id), worn), place));
        }
        foreach (var (id, place, front) in record.GetItemData)
        {
            if (VisitGalleryObject.Create(id) is not { } thing) continue;
            thing.IsLifted = front <= LiftedZ;
            things.Add((thing, place));
        }
        foreach (var (thing, place) in things.OrderByDescending(one => one.Place.Position.Z))
        {
            thing.StandAt(place);
            room.Add(thing);
        }
        room.LowerEmpty();
        return room;
    }
}
