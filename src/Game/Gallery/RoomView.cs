using SkiaSharp;

namespace Hemline;

/// A furnished room, wherever it is seen: while it is made, when it is visited, and on the picture that is published.
public class RoomView : Widget
{
    const double LandingSeconds = 0.35;
    const float LandingHeight = 40;

    readonly Scene scene = new();
    readonly Dictionary<VisitGalleryObject, Standing> standing = [];
    readonly SKPaint light = new();

    readonly Action keepUp;

    /// How many pixels a unit has on a picture. On the screen figures know it themselves.
    float? fineness;

    public VisitGalleryRoom? Room
    {
        get;
        set
        {
            if (field == value) return;
            if (field != null) field.Changed -= keepUp;
            field = value;
            if (field != null) field.Changed += keepUp;
            KeepUp();
        }
    }

    /// A room waits while somebody is dressed for it elsewhere, and mustn't keep the window that has closed meanwhile.
    public RoomView()
    {
        var view = new WeakReference<RoomView>(this);
        keepUp = () =>
        {
            if (view.TryGetTarget(out var seen)) seen.KeepUp();
        };
    }

    /// Nothing in it is still on its way.
    public bool IsWhole => Room?.Objects.All(thing => standing.TryGetValue(thing, out var seen) && seen.Back is { Layers.Length: > 0, IsChanging: false } && !seen.Front.IsChanging) == true;

    /// How large a unit of the room is here.
    protected float Unit => Place.Width / Screen.Width;

    /// What is seen of a thing, and the mark by which tours and lessons point at it.
    sealed class Standing(VisitGalleryObject thing, float? fineness)
    {
        public readonly Figure Back = new() { IsStill = true, Fineness = fineness }, Front = new() { IsStill = true, Fineness = fineness };
        public readonly Box Mark = new() { Name = $"{thing.TemplateID}", At = At.Left | At.Top, Width = 0, Height = 0 };
        public bool IsHere;
        public double? Landed;

        /// The graphics card gets a full room thing by thing.
        public bool HasLanded(SKCanvas canvas)
        {
            if (Landed == null && IsHere && Back.IsOnCard(canvas) && Front.IsOnCard(canvas)) Landed = Clock.Time;
            return Landed != null;
        }

        public void Show(VisitGalleryObject thing) => (Back.Layers, Back.Face, Front.Layers) = (thing.Layers, thing.Model?.Face, thing.Front);
    }

    public override void Draw(SKCanvas canvas, SKRect place)
    {
        if (Room == null) return;
        light.ColorFilter = Room.Light;
        canvas.Save();
        canvas.ClipRect(place);
        if (light.ColorFilter != null) canvas.SaveLayer(place, light);
        scene.Path = Room.Background;
        scene.Draw(canvas, place);
        canvas.Translate(place.Left, place.Top);
        canvas.Scale(place.Width / Screen.Width);
        DrawObjects(canvas, Room.Objects);
        if (light.ColorFilter != null) canvas.Restore();
        canvas.Restore();
    }

    void DrawObjects(SKCanvas canvas, IReadOnlyList<VisitGalleryObject> objects)
    {
        VisitGalleryObject? around = null;
        foreach (var thing in objects)
        {
            Draw(canvas, thing, seen => seen.Back);
            if (around != null) Draw(canvas, around, seen => seen.Front);
            around = thing.IsLifted ? thing : null;
            if (around == null) Draw(canvas, thing, seen => seen.Front);
        }
    }

    protected override void ArrangeInside(SKRect inside)
    {
        base.ArrangeInside(inside);
        KeepUp();
    }

    /// Something has come, gone or moved.
    protected virtual void KeepUp()
    {
        Screen.IsOld = true;
        IReadOnlyList<VisitGalleryObject> objects = Room?.Objects ?? [];
        foreach (var gone in standing.Keys.Except(objects).ToArray()) Forget(gone);
        foreach (var thing in objects)
        {
            if (!standing.TryGetValue(thing, out var seen))
            {
                Add((standing[thing] = seen = new(thing, fineness)).Mark);
                Land(thing, seen);
            }
            (seen.Mark.OffsetX, seen.Mark.OffsetY) = (thing.Position.X * Unit, thing.Position.Y * Unit);
        }
    }

    /// As soon as its drawings are there.
    async void Land(VisitGalleryObject thing, Standing seen)
    {
        await Arrived(thing, seen);
        seen.IsHere = true;
        Screen.IsOld = true;
    }

    static async Task Arrived(VisitGalleryObject thing, Standing seen)
    {
        if (thing.Model != null) await thing.Model.Shown;
        seen.Show(thing);
        await seen.Back.Arrived();
        await seen.Front.Arrived();
    }

    /// Its pictures take much memory.
    void Forget(VisitGalleryObject thing)
    {
        standing.Remove(thing, out var gone);
        gone!.Back.Layers = gone.Front.Layers = [];
        Remove(gone.Mark);
    }

    void Draw(SKCanvas canvas, VisitGalleryObject thing, Func<Standing, Figure> part)
    {
        var seen = standing[thing];
        seen.Show(thing);
        if (part(seen) is not { Layers.Length: > 0 } figure) return;
        // On a picture everything has landed.
        if (fineness == null && !seen.HasLanded(canvas)) return;
        var left = fineness != null ? 0 : (float)Math.Max(0, 1 - (Clock.Time - seen.Landed!.Value) / LandingSeconds);
        figure.Opacity = 1 - left;
        canvas.Save();
        if (left > 0)
        {
            canvas.Translate(0, -LandingHeight * left * left);
            Screen.IsOld = true;
        }
        canvas.Concat(thing.Matrix);
        figure.Draw(canvas, thing.Canvas);
        canvas.Restore();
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
                if (CanTouch(thing) && Covers(thing, new(point.X / Unit + x, point.Y / Unit + y))) return thing;
            }
        }
        return null;
    }

    /// Whoever stands before it doesn't count.
    protected bool IsAt(VisitGalleryObject? thing, SKPoint point) => thing != null && Covers(thing, new(point.X / Unit, point.Y / Unit));

    protected virtual bool CanTouch(VisitGalleryObject thing) => true;

    bool Covers(VisitGalleryObject thing, SKPoint point) =>
        standing.TryGetValue(thing, out var drawn) && thing.Matrix.TryInvert(out var back)
        && back.MapPoint(point) is var there && (drawn.Back.Covers(there) || drawn.Front.Covers(there));

    /// The room as a JPEG, as fine in a small window as in a large one. What is drawn is noted down here, and drawn beside the game.
    public async Task<byte[]> TakePicture(int width, int quality)
    {
        var place = SKRect.Create(width, width * Screen.Height / Screen.Width);
        var view = new RoomView { fineness = width / Screen.Width, Room = Room };
        view.scene.Fineness = 1;
        await view.Arrived(place.Size);
        using var notes = new SKPictureRecorder();
        view.Draw(notes.BeginRecording(place), place);
        using var room = notes.EndRecording();
        var file = await Loop.Outside(Task.Run(() =>
        {
            using var surface = SKSurface.Create(new SKImageInfo((int)place.Width, (int)place.Height));
            surface.Canvas.DrawPicture(room);
            using var picture = surface.Snapshot();
            using var file = picture.Encode(SKEncodedImageFormat.Jpeg, quality);
            return file.ToArray();
        }));
        view.Room = null;
        return file;
    }

    async Task Arrived(SKSize size)
    {
        scene.Path = Room!.Background;
        await scene.Arrived(size);
        foreach (var (thing, seen) in standing.ToArray()) await Arrived(thing, seen);
    }
}
