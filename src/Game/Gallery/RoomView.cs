using SkiaSharp;

namespace Hemline;

/// A furnished room, wherever it is seen: while it is made, when it is visited, and on the picture that is published.
public class RoomView : Widget
{
    const double LandingSeconds = 0.35;
    const float LandingHeight = 40;

    readonly Scene scene = new();
    readonly Dictionary<VisitGalleryObject, Standing> standing = [];
    readonly SKPaint veil = new();

    /// How many pixels a unit has on a picture. On the screen figures know it themselves.
    float? fineness;

    public VisitGalleryRoom? Room { get; set => DrawAgain(ref field, value); }

    /// How large a unit of the room is here.
    protected float Unit => Place.Width / Screen.Width;

    /// What is seen of a thing.
    sealed class Standing(float? fineness)
    {
        public readonly Figure Back = new() { IsStill = true, Fineness = fineness }, Front = new() { IsStill = true, Fineness = fineness };

        /// By this tours and lessons point at it.
        public required Widget Mark { get; init; }
    }

    public override void Draw(SKCanvas canvas, SKRect place)
    {
        if (Room == null) return;
        if (standing.Keys.Any(thing => !Room.Objects.Contains(thing))) ForgetGone(Room);
        canvas.Save();
        canvas.ClipRect(place);
        scene.Path = ItemTemplate.GetData(Room.BackgroundID)?.ExtParam1;
        scene.Draw(canvas, place);
        canvas.Translate(place.Left, place.Top);
        canvas.Scale(place.Width / Screen.Width);
        DrawObjects(canvas, Room.Objects);
        canvas.Restore();
    }

    void DrawObjects(SKCanvas canvas, IReadOnlyList<VisitGalleryObject> objects)
    {
        VisitGalleryObject? around = null;
        foreach (var thing in objects)
        {
            Draw(canvas, thing, Of(thing).Back);
            if (around != null) Draw(canvas, around, Of(around).Front);
            around = thing.IsLifted ? thing : null;
            if (around == null) Draw(canvas, thing, Of(thing).Front);
        }
    }

    Standing Of(VisitGalleryObject thing)
    {
        if (!standing.TryGetValue(thing, out var found))
        {
            standing[thing] = found = new(fineness) { Mark = new Box { Name = thing.TemplateID.ToString(), At = At.Left | At.Top, Width = 0, Height = 0 } };
            Add(found.Mark);
        }
        (found.Back.Layers, found.Back.Face, found.Front.Layers) = (thing.Layers, thing.Model?.Face, thing.Front);
        (found.Mark.OffsetX, found.Mark.OffsetY) = (thing.Position.X * Unit, thing.Position.Y * Unit);
        return found;
    }

    void Draw(SKCanvas canvas, VisitGalleryObject thing, Figure figure)
    {
        if (figure.Layers.Length == 0) return;
        // On a picture everything has landed.
        var left = fineness != null ? 0 : (float)Math.Max(0, 1 - (Clock.Time - thing.LoadTime) / LandingSeconds);
        canvas.Save();
        if (left > 0)
        {
            veil.Color = SKColors.White.WithAlpha((byte)(255 * (1 - left)));
            canvas.Translate(0, -LandingHeight * left * left);
            canvas.SaveLayer(veil);
            Screen.IsOld = true;
        }
        canvas.Concat(thing.Matrix);
        figure.Draw(canvas, thing.Canvas);
        if (left > 0) canvas.Restore();
        canvas.Restore();
    }

    /// Their pictures take much memory.
    void ForgetGone(VisitGalleryRoom room)
    {
        foreach (var (thing, drawn) in standing.ToArray())
        {
            if (room.Objects.Contains(thing)) continue;
            drawn.Back.Layers = drawn.Front.Layers = [];
            Remove(drawn.Mark);
            standing.Remove(thing);
        }
    }

    /// The nearest thing of which something is drawn at that point, or close to it: a finger isn't as fine as a string.
    protected VisitGalleryObject? Find(SKPoint point)
    {
        const float Near = 24;
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(0, 0), (-Near, 0), (Near, 0), (0, -Near), (0, Near)])
        {
            for (var i = Room!.Objects.Count - 1; i >= 0; i--)
            {
                var thing = Room.Objects[i];
                if (Covers(thing, new(point.X / Unit + x, point.Y / Unit + y))) return thing;
            }
        }
        return null;
    }

    bool Covers(VisitGalleryObject thing, SKPoint point) =>
        standing.TryGetValue(thing, out var drawn) && thing.Matrix.TryInvert(out var back)
        && back.MapPoint(point) is var there && (drawn.Back.Covers(there) || drawn.Front.Covers(there));

    /// The room as a JPEG, as fine in a small window as in a large one.
    public async Task<byte[]> TakePicture(int width, int quality)
    {
        var view = new RoomView { Room = Room, fineness = width / Screen.Width };
        foreach (var thing in Room!.Objects)
        {
            if (thing.Model != null) await thing.Model.Shown;
            await view.Of(thing).Back.Arrived();
            await view.Of(thing).Front.Arrived();
        }
        using var surface = SKSurface.Create(new SKImageInfo(width, (int)(width * Screen.Height / Screen.Width)));
        surface.Canvas.Scale(width / Screen.Width);
        view.Draw(surface.Canvas, SKRect.Create(Screen.Width, Screen.Height));
        using var picture = surface.Snapshot();
        using var file = picture.Encode(SKEncodedImageFormat.Jpeg, quality);
        return file.ToArray();
    }
}
