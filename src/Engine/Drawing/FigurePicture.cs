using SkiaSharp;

namespace Hemline;

/// How much of a drawing is given away: its colours, or only its outline.
public enum Shade { None, Grey, HalfBlack, Black }

/// A drawing of a figure. Scenery keeps still while she breathes.
public readonly record struct FigureLayer(string Picture, Shade Shade = Shade.None, bool IsStill = false)
{
    public static implicit operator FigureLayer(string picture) => new(picture);
}

/// A figure put together from her drawings, so that a frame costs the same whatever she wears.
public sealed class FigurePicture
{
    internal const string Blink = "blink";

    FigurePicture(Plane[] planes, string[] missing, float scale) =>
        (Planes, Missing, Scale, Canvas) = (planes, missing, scale, planes.Select(plane => plane.Canvas).DefaultIfEmpty().MaxBy(canvas => canvas.Height));

    /// How many widgets show it, and whether it may soon be asked for again. Where neither holds, its memory is free at once;
    /// a window that was closed leaves that to the garbage collector.
    internal int Users
    {
        get;
        set
        {
            field = value;
            if (value > 0 || IsGone) return;
            IsGone = true;
            foreach (var plane in Planes) plane.Users--;
        }
    }

    internal bool IsGone { get; private set; }

    public long Bytes => Planes.Sum(plane => plane.Bytes);
    internal SKSize Canvas { get; }

    /// How many pixels its planes have for one of the drawings' own.
    internal float Scale { get; }

    /// Back to front. None if nothing of her can be read.
    internal Plane[] Planes { get; }

    internal IEnumerable<SKImage> Pictures => Planes.Select(plane => plane.Image);

    /// Drawings that can't be read. She is shown without them.
    public string[] Missing { get; }

    /// What moves together and lies together. A change of shoes leaves the scenery as it is, so several figures may hold the same plane.
    internal sealed class Plane
    {
        public Plane(PlaneLayers layers, SKSize canvas, SKImage image, SKPoint corner, OtherFace[] faces)
        {
            (Layers, Canvas, Image, Corner, Faces) = (layers, canvas, image, corner, faces);
            Bytes = image.Info.BytesSize + faces.Sum(face => (long)face.Image.Info.BytesSize);
            // The garbage collector doesn't see what a picture holds.
            GC.AddMemoryPressure(Bytes);
        }

        ~Plane() => GC.RemoveMemoryPressure(Bytes);

        public PlaneLayers Layers { get; }
        public SKSize Canvas { get; }
        public SKImage Image { get; }
        public SKPoint Corner { get; }
        public bool IsStill => Layers.Layers[0].IsStill;

        /// The plane with her face holds the part around it again for each other face, and for closed eyes.
        public OtherFace[] Faces { get; }
        public long Bytes { get; }

        /// Figures that hold it.
        internal int Users
        {
            get;
            set
            {
                field = value;
                if (value > 0) return;
                Image.Dispose();
                foreach (var face in Faces) face.Image.Dispose();
                GC.RemoveMemoryPressure(Bytes);
                GC.SuppressFinalize(this);
            }
        } = 1;
    }

    internal sealed record OtherFace(string Name, SKImage Image, SKPoint Corner);

    /// All that a plane is made from. The names are those of the other faces, where she has her face on it.
    internal sealed record PlaneLayers(FigureLayer[] Layers, string? Face, string[] Names, float Scale)
    {
        public bool Equals(PlaneLayers? other) => other != null && Scale == other.Scale && Face == other.Face
            && Layers.AsSpan().SequenceEqual(other.Layers) && Names.AsSpan().SequenceEqual(other.Names);

        public override int GetHashCode() => HashCode.Combine(Layers.Length, Face, Scale);
    }

    internal static IEnumerable<PlaneLayers> PlanesOf(FigureLayer[] layers, string? face, string[] feelings, float scale)
    {
        for (int start = 0, end; start < layers.Length; start = end)
        {
            end = start + 1;
            while (end < layers.Length && layers[end].IsStill == layers[start].IsStill) end++;
            var own = layers[start..end];
            yield return face != null && Array.Exists(own, layer => layer.Picture == face) ? new(own, face, [Blink, .. feelings], scale) : new(own, null, [], scale);
        }
    }

    /// Read and drawn on all cores beside the game, no finer than the screen is: the graphics card gets it within one frame.
    /// What is known already is taken as it is.
    internal static async Task<FigurePicture> PutTogether((PlaneLayers Layers, Plane? Known)[] planes, float scale, Func<string, LoadedPicture> read)
    {
        var generation = LayerShelf.Generation;
        // The largest take longest, so they begin first. Each plane is drawn as soon as its own are there.
        var pictures = planes.Where(plane => plane.Known == null).SelectMany(plane => PicturesOf(plane.Layers)).Distinct().OrderByDescending(SizeOf)
            .ToDictionary(path => path, path => Task.Factory.StartNew(() => TryRead(path), default, TaskCreationOptions.PreferFairness, TaskScheduler.Default));
        try
        {
            var drawn = await Task.WhenAll(planes.Select(plane => plane.Known == null ? Draw(plane.Layers) : Task.FromResult<Plane?>(plane.Known)));
            return new([.. drawn.OfType<Plane>()],
                [.. from plane in planes where plane.Known == null from layer in plane.Layers.Layers where pictures[layer.Picture].Result == null select layer.Picture], scale);
        }
        finally
        {
            // What stands around her changes least, so it is the first for which the shelf has no room.
            foreach (var path in planes.OrderByDescending(plane => plane.Layers.Layers[0].IsStill).SelectMany(plane => PicturesOf(plane.Layers)))
                if (pictures.Remove(path, out var work) && await work is { } picture) LayerShelf.PutBack(picture, generation);
        }

        async Task<Plane?> Draw(PlaneLayers plane)
        {
            await Task.WhenAll(PicturesOf(plane).Select(path => pictures[path]));
            return FigurePicture.Draw(plane, path => pictures[path].Result);
        }

        LoadedPicture? TryRead(string path)
        {
            try
            {
                return LayerShelf.Take(path) ?? read(path);
            }
            catch (Exception error)
            {
                Log.Warn($"{path} can't be shown: {error.Message}");
                return null;
            }
        }
    }

    static IEnumerable<string> PicturesOf(PlaneLayers plane) => plane.Layers.Select(layer => layer.Picture).Concat(plane.Names.Select(name => $"{plane.Face}-{name}"));

    static int SizeOf(string path) => PictureTemplate.GetData(path) is { } place ? place.Width * place.Height : 0;

    /// Null if nothing of it can be read.
    static Plane? Draw(PlaneLayers plane, Func<string, LoadedPicture?> find)
    {
        (Shade Shade, LoadedPicture Picture)[] layers = [.. from layer in plane.Layers let picture = find(layer.Picture) where picture != null select (layer.Shade, picture)];
        if (layers.Length == 0) return null;
        var whole = layers.Select(layer => PlaceOf(layer.Picture)).Aggregate(SKRectI.Union);
        var own = plane.Face == null ? null : find(plane.Face);
        return new(plane, layers.Select(layer => layer.Picture.Canvas).MaxBy(canvas => canvas.Height), Draw(whole, layers, plane.Scale), whole.Location,
            own == null ? [] : [.. from name in plane.Names let other = find($"{plane.Face}-{name}") where other != null select WithFace(name, other)]);

        OtherFace WithFace(string name, LoadedPicture other)
        {
            var around = OnWholePixels(SKRectI.Union(PlaceOf(own), PlaceOf(other)), whole.Location);
            return new(name, Draw(around, [.. layers.Select(layer => (layer.Shade, layer.Picture == own ? other : layer.Picture))], plane.Scale), around.Location);
        }
    }

    /// So that a smaller picture of the eyes lies exactly on that of the face.
    static SKRectI OnWholePixels(SKRectI place, SKPointI corner) => new(
        place.Left - (place.Left - corner.X) % FigurePictures.Steps, place.Top - (place.Top - corner.Y) % FigurePictures.Steps, place.Right, place.Bottom);

    static SKImage Draw(SKRectI place, (Shade Shade, LoadedPicture Picture)[] layers, float scale)
    {
        var whole = AllCores.Draw(place.Size, canvas =>
        {
            canvas.Translate(-place.Left, -place.Top);
            foreach (var (shade, picture) in layers)
            {
                using var paint = new SKPaint { ColorFilter = FilterOf(shade) };
                canvas.DrawImage(picture.Image, picture.Corner, SKSamplingOptions.Default, paint);
            }
        });
        if (scale == 1) return whole;
        // As a whole: drawings that are made smaller one by one show seams.
        using (whole) return AllCores.Shrink(whole, scale);
    }

    static SKRectI PlaceOf(LoadedPicture picture) =>
        SKRectI.Create((int)picture.Corner.X, (int)picture.Corner.Y, picture.Image.Width, picture.Image.Height);

    static SKColorFilter? FilterOf(Shade shade) => shade switch
    {
        Shade.Grey => Mix(0.30f, 0.59f, 0.11f),
        Shade.HalfBlack => Dark(0.5f),
        Shade.Black => Dark(0),
        _ => null,
    };

    /// What is left of its colours lies on the darkest one there is, a plum.
    static SKColorFilter Dark(float left)
    {
        const float Red = 0.18f, Green = 0.11f, Blue = 0.16f;
        var laid = 1 - left;
        return SKColorFilter.CreateColorMatrix([left, 0, 0, 0, laid * Red, 0, left, 0, 0, laid * Green, 0, 0, left, 0, laid * Blue, 0, 0, 0, 1, 0]);
    }

    static SKColorFilter Mix(float red, float green, float blue) =>
        SKColorFilter.CreateColorMatrix([red, green, blue, 0, 0, red, green, blue, 0, 0, red, green, blue, 0, 0, 0, 0, 0, 1, 0]);
}

/// Figures that were put together lately: who takes a dress off again sees the one from before at once.
public static class FigurePictures
{
    /// Sizes are rounded up to a tenth, or a window that is being resized would ask for a new one in each frame.
    internal const int Steps = 10;
    const int Kept = 4;

    static readonly List<(FigureLayer[] Layers, string? Face, string[] Feelings, float Scale, Task<FigurePicture> Work)> latest = [];

    internal static bool AllAreHere => latest.TrueForAll(figure => figure.Work.IsCompleted);

    /// As fine as this screen can show them.
    internal static float Scale => Math.Min(1, MathF.Ceiling(Screen.PixelsPerUnit * Steps) / Steps);

    /// Feelings are the faces that she can make beside her own, by the ends of their drawings' names.
    public static Task<FigurePicture> Get(FigureLayer[] layers, string? face, params string[] feelings) => Get(layers, face, feelings, Scale);

    internal static Task<FigurePicture> Get(FigureLayer[] layers, string? face, string[] feelings, float scale)
    {
        var known = latest.FindIndex(figure => figure.Face == face && figure.Scale == scale
            && figure.Layers.AsSpan().SequenceEqual(layers) && figure.Feelings.AsSpan().SequenceEqual(feelings));
        var found = known < 0 ? (layers, face, feelings, scale, Work: PutTogether(layers, face, feelings, scale)) : latest[known];
        if (known >= 0) latest.RemoveAt(known);
        latest.Add(found);
        if (latest.Count > Kept) LetGo(0);
        return found.Work;
    }

    internal static void Forget()
    {
        while (latest.Count > 0) LetGo(0);
    }

    static void LetGo(int index)
    {
        var work = latest[index].Work;
        latest.RemoveAt(index);
        if (work.IsCompletedSuccessfully) work.Result.Users--;
    }

    static async Task<FigurePicture> PutTogether(FigureLayer[] layers, string? face, string[] feelings, float scale)
    {
        if (PicturesToCome.Any) await Pictures.WhenDrawn([.. layers.Select(layer => layer.Picture), .. feelings.Prepend(FigurePicture.Blink).Select(feeling => $"{face}-{feeling}")]);
        var read = Pictures.Reader;
        var known = latest.Where(figure => figure.Work is { IsCompletedSuccessfully: true, Result.IsGone: false }).SelectMany(figure => figure.Work.Result.Planes).ToArray();
        (FigurePicture.PlaneLayers, FigurePicture.Plane?)[] planes =
            [.. FigurePicture.PlanesOf(layers, face, feelings, scale).Select(plane => (plane, Array.Find(known, other => other.Layers.Equals(plane))))];
        foreach (var plane in planes.Select(plane => plane.Item2).OfType<FigurePicture.Plane>()) plane.Users++;
        var work = Task.Run(() => FigurePicture.PutTogether(planes, scale, read));
        // A clock that is stepped by hand waits for loads, so that two runs are alike.
        if (Loop.IsStepped) await Pictures.ArriveInTime(work);
        var figure = await work;
        figure.Users++;
        return figure;
    }
}
