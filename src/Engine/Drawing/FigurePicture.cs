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

    FigurePicture(SKSize canvas, Plane[] planes, string[] missing, float scale)
    {
        (Canvas, Planes, Missing, Scale) = (canvas, planes, missing, scale);
        Bytes = planes.Sum(plane => (long)plane.Image.Info.BytesSize + plane.Faces.Sum(face => (long)face.Image.Info.BytesSize));
        // The garbage collector doesn't see what a picture holds.
        if (Bytes > 0) GC.AddMemoryPressure(Bytes);
    }

    ~FigurePicture() => Release();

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
            foreach (var plane in Planes)
            {
                plane.Image.Dispose();
                foreach (var face in plane.Faces) face.Image.Dispose();
            }
            Release();
            GC.SuppressFinalize(this);
        }
    }

    internal bool IsGone { get; private set; }

    void Release()
    {
        if (Bytes > 0) GC.RemoveMemoryPressure(Bytes);
    }

    public long Bytes { get; }
    internal SKSize Canvas { get; }

    /// How many pixels its planes have for one of the drawings' own.
    internal float Scale { get; }

    /// Back to front.
    internal Plane[] Planes { get; }

    internal IEnumerable<SKImage> Pictures => Planes.Select(plane => plane.Image);

    /// Drawings that can't be read. She is shown without them.
    public string[] Missing { get; }

    /// The plane with her face holds the part around it again for each other face, and for closed eyes.
    internal sealed record Plane(SKImage Image, SKPoint Corner, bool IsStill, OtherFace[] Faces);

    internal sealed record OtherFace(string Name, SKImage Image, SKPoint Corner);

    /// Read on all cores and drawn beside the game, no finer than the screen is: the graphics card gets it within one frame.
    internal static FigurePicture PutTogether(FigureLayer[] layers, string? face, string[] feelings, float scale, Func<string, LoadedPicture> read)
    {
        var generation = LayerShelf.Generation;
        var all = new (FigureLayer Layer, LoadedPicture? Picture)[layers.Length];
        string[] names = face == null ? [] : [Blink, .. feelings];
        var faces = new LoadedPicture?[names.Length];
        Parallel.For(0, layers.Length + names.Length, i =>
        {
            if (i < layers.Length) all[i] = (layers[i], TryRead(layers[i].Picture));
            else faces[i - layers.Length] = TryRead($"{face}-{names[i - layers.Length]}");
        });
        try
        {
            (FigureLayer Layer, LoadedPicture Picture)[] seen = [.. from layer in all where layer.Picture != null select (layer.Layer, layer.Picture)];
            (string, LoadedPicture)[] others = [.. from other in names.Zip(faces) where other.Second != null select (other.First, other.Second)];
            return new(seen.Length == 0 ? default : seen.Select(layer => layer.Picture.Canvas).MaxBy(canvas => canvas.Height),
                [.. Runs(seen).Select(run => Draw(run, face, others, scale))], [.. all.Where(layer => layer.Picture == null).Select(layer => layer.Layer.Picture)], scale);
        }
        finally
        {
            foreach (var picture in all.Select(layer => layer.Picture).Concat(faces).OfType<LoadedPicture>()) LayerShelf.PutBack(picture, generation);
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

    /// What moves together and lies together.
    static IEnumerable<ArraySegment<(FigureLayer, LoadedPicture)>> Runs((FigureLayer Layer, LoadedPicture)[] layers)
    {
        for (int start = 0, end; start < layers.Length; start = end)
        {
            end = start + 1;
            while (end < layers.Length && layers[end].Layer.IsStill == layers[start].Layer.IsStill) end++;
            yield return new(layers, start, end - start);
        }
    }

    static Plane Draw(
        ArraySegment<(FigureLayer Layer, LoadedPicture Picture)> layers, string? face, (string Name, LoadedPicture Picture)[] others, float scale)
    {
        var whole = PlaceOf(layers[0].Picture);
        foreach (var (_, picture) in layers) whole.Union(PlaceOf(picture));
        var image = Draw(whole, layers.Select(layer => (layer.Layer.Shade, layer.Picture)), scale);
        var own = layers.FirstOrDefault(layer => layer.Layer.Picture == face).Picture;
        return new(image, whole.Location, layers[0].Layer.IsStill, own == null ? [] : [.. others.Select(WithFace)]);

        OtherFace WithFace((string Name, LoadedPicture Picture) other)
        {
            var around = OnWholePixels(SKRectI.Union(PlaceOf(own), PlaceOf(other.Picture)), whole.Location);
            var drawings = layers.Select(layer => (layer.Layer.Shade, layer.Picture == own ? other.Picture : layer.Picture));
            return new(other.Name, Draw(around, drawings, scale), around.Location);
        }
    }

    /// So that a smaller picture of the eyes lies exactly on that of the face.
    static SKRectI OnWholePixels(SKRectI place, SKPointI corner) => new(
        place.Left - (place.Left - corner.X) % FigurePictures.Steps, place.Top - (place.Top - corner.Y) % FigurePictures.Steps, place.Right, place.Bottom);

    static SKImage Draw(SKRectI place, IEnumerable<(Shade Shade, LoadedPicture Picture)> layers, float scale)
    {
        using var surface = SKSurface.Create(new SKImageInfo(place.Width, place.Height));
        surface.Canvas.Translate(-place.Left, -place.Top);
        foreach (var (shade, picture) in layers)
        {
            using var paint = new SKPaint { ColorFilter = FilterOf(shade) };
            surface.Canvas.DrawImage(picture.Image, picture.Corner, SKSamplingOptions.Default, paint);
        }
        var whole = surface.Snapshot();
        if (scale == 1) return whole;
        using (whole) return Shrink(whole, scale);
    }

    /// As a whole: drawings that are made smaller one by one show seams.
    static SKImage Shrink(SKImage whole, float scale)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(whole.Width * scale), (int)MathF.Ceiling(whole.Height * scale)));
        surface.Canvas.Scale(scale);
        Painter.DrawLarge(surface.Canvas, whole, SKRect.Create(whole.Width, whole.Height));
        return surface.Snapshot();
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
        var work = Task.Run(() => FigurePicture.PutTogether(layers, face, feelings, scale, read));
        // A clock that is stepped by hand waits for loads, so that two runs are alike.
        if (Loop.IsStepped) await Pictures.ArriveInTime(work);
        var figure = await work;
        figure.Users++;
        return figure;
    }
}
