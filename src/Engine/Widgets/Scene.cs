using SkiaSharp;

namespace Hemline;

/// A place behind everything else, which covers the whole widget. Where it lives, its planes shift against one another, as if the player moved her head.
/// Where it rests, it is one picture, put together beside the game and no finer than it is shown: that is a tenth of what the planes take.
public sealed class Scene : Widget
{
    const double RoundSeconds = 19, FadeSeconds = 0.6;

    /// How many units a pixel of the soft surroundings has, and by how many such pixels they are blurred.
    const float WideUnits = 8, WideBlur = 2;

    /// Back to front. The light stays still.
    static readonly (string Name, float Shift)[] planes = [("far", 1), ("middle", 0.25f), ("near", -1), ("light", 0)];

    LoadedPicture[] shown = [];
    View view;

    /// How far the farthest plane goes to either side, in units. At 0 nothing moves, and nothing is drawn again.
    public float Sway { get; set => Set(ref field, value); }

    /// How many pixels a unit has where it is drawn, if that isn't the screen.
    public float? Fineness { get; set; }

    /// Out of focus, for what stands before it.
    public bool Blurred { get; set => Set(ref field, value); }

    /// Nobody sees what lies behind a place, so no finger gets there.
    public override bool Catches(SKPoint finger) => true;

    SKImage? soft;

    /// What goes on beside the game, and what stood there before.
    SKImage? wide, wideBefore;
    double wideSince;

    public override void Draw(SKCanvas canvas, SKRect place)
    {
        Follow(place.Size, canvas);
        if (shown.Length == 0) return;
        Screen.Note(this, place);
        if (Blurred)
        {
            canvas.DrawImage(soft ??= Small(place), place, new SKSamplingOptions(SKFilterMode.Linear));
            return;
        }
        if (Sway > 0) Ambience.GoOn();
        canvas.Save();
        canvas.ClipRect(place);
        DrawPlanes(canvas, place);
        canvas.Restore();
    }

    /// Few pixels, spread finely once: in every frame that would take the processor ten times as long as all the rest.
    SKImage Small(SKRect place)
    {
        const float Scale = 1 / 16f, Fine = 1 / 4f;
        using var surface = SKSurface.Create(new SKImageInfo((int)(place.Width * Scale), (int)(place.Height * Scale)));
        surface.Canvas.Scale(Scale);
        DrawPlanes(surface.Canvas, place);
        using var few = surface.Snapshot();
        using var spread = SKSurface.Create(new SKImageInfo((int)(place.Width * Fine), (int)(place.Height * Fine)));
        spread.Canvas.DrawImage(few, SKRect.Create(place.Width * Fine, place.Height * Fine), new SKSamplingOptions(SKCubicResampler.Mitchell));
        return spread.Snapshot();
    }

    /// Where the window is wider or higher than the game, the place goes on, out of focus. Places are painted wider than they are shown; beyond that they are mirrored.
    public override void DrawAround(SKCanvas canvas, SKRect window)
    {
        if (shown.Length == 0) return;
        var share = (float)Math.Min(1, (Clock.Time - wideSince) / FadeSeconds);
        if (wideBefore != null) DrawWide(canvas, window, wideBefore, 1);
        DrawWide(canvas, window, wide ??= Wide(), wideBefore == null ? 1 : share);
        if (share < 1) Screen.IsOld = true;
        else wideBefore = null;

        // The game stands in the light, and what is farther away in the dusk.
        var game = new SKRect(0, 0, Screen.Width, Screen.Height);
        var isWide = window.Width / window.Height > Screen.Width / Screen.Height;
        SKColor[] dusk = [Look.Colour("plum").WithAlpha(90), Look.Colour("rose").WithAlpha(70), Look.Colour("rose")];
        using var paint = new SKPaint { BlendMode = SKBlendMode.Multiply };
        foreach (var (edge, end) in isWide
            ? new[] { (new SKPoint(game.Left, 0), new SKPoint(window.Left, 0)), (new SKPoint(game.Right, 0), new SKPoint(window.Right, 0)) }
            : [(new SKPoint(0, game.Top), new SKPoint(0, window.Top)), (new SKPoint(0, game.Bottom), new SKPoint(0, window.Bottom))])
        {
            paint.Shader = SKShader.CreateLinearGradient(edge, end, dusk, [0, 0.06f, 1], SKShaderTileMode.Clamp);
            canvas.DrawRect(new SKRect(Math.Min(edge.X, end.X), Math.Min(edge.Y, end.Y), isWide ? Math.Max(edge.X, end.X) : window.Right, isWide ? window.Bottom : Math.Max(edge.Y, end.Y)), paint);
        }
    }

    static void DrawWide(SKCanvas canvas, SKRect window, SKImage image, float opacity)
    {
        var scale = Screen.Height / image.Height;
        var matrix = SKMatrix.CreateScaleTranslation(scale, scale, (Screen.Width - image.Width * scale) / 2, 0);
        using var shader = image.ToShader(SKShaderTileMode.Mirror, SKShaderTileMode.Mirror, new SKSamplingOptions(SKCubicResampler.Mitchell), matrix);
        using var paint = new SKPaint { Shader = shader, Color = SKColors.White.WithAlpha((byte)(opacity * 255)) };
        canvas.DrawRect(window, paint);
    }

    SKImage Wide()
    {
        var canvas = shown[0].Canvas;
        var scale = 1 / WideUnits;
        var (width, height) = (Math.Max(Screen.Width, Screen.Height / canvas.Height * canvas.Width), Screen.Height);
        using var surface = SKSurface.Create(new SKImageInfo((int)(width * scale), (int)(height * scale)));
        surface.Canvas.Save();
        surface.Canvas.Scale(scale);
        // A pixel more on every side: the last one would be half empty.
        DrawPlanes(surface.Canvas, SKRect.Inflate(SKRect.Create(width, height), WideUnits, WideUnits));
        surface.Canvas.Restore();

        // It is blurred together with its reflections. Alone, it would fade towards its edges, and a seam would stand wherever it is mirrored.
        using var sharp = surface.Snapshot();
        using var mirrored = sharp.ToShader(SKShaderTileMode.Mirror, SKShaderTileMode.Mirror);
        using var blur = SKImageFilter.CreateBlur(WideBlur, WideBlur);
        using var paint = new SKPaint { Shader = mirrored, ImageFilter = blur };
        surface.Canvas.DrawRect(SKRect.Inflate(SKRect.Create(sharp.Width, sharp.Height), 8 * WideBlur, 8 * WideBlur), paint);
        return surface.Snapshot();
    }

    void DrawPlanes(SKCanvas canvas, SKRect place)
    {
        var round = Ambience.Time / RoundSeconds * Math.Tau;
        var (x, y) = (Sway * (float)Math.Sin(round), Sway * 0.3f * (float)Math.Sin(round * 2));
        for (var i = 0; i < shown.Length; i++)
        {
            var shift = shown.Length > 1 ? planes[i].Shift : 0;
            DrawPlane(canvas, place, shown[i], x * shift, y * shift);
        }
    }

    /// All at once, when the last plane is there. Until then the old place stays.
    void Follow(SKSize size, SKCanvas? canvas = null)
    {
        var wanted = View.AtRest(Path, size, Fineness) with { IsAlive = Sway > 0 };
        if (wanted == view) return;
        var pictures = wanted.Pictures;
        if (!Pictures.AreHere(pictures)) return;
        LoadedPicture[] here = [.. pictures.Select(plane => Pictures.Get(plane)!)];
        if (canvas != null && !GraphicsCard.Has(canvas, here.Select(plane => plane.Image))) return;
        (shown, view, soft) = (here, wanted, null);
        (wideBefore, wide, wideSince) = (wide, null, Clock.Time);
    }

    /// Ends when the place of its path can be seen in that size. Otherwise its pictures are only asked for once it is drawn.
    public async Task Arrived(SKSize size)
    {
        for (Follow(size); view.Path != Path; Follow(size)) await Loop.Seconds(0);
    }

    /// Planes are trimmed, and soft ones are delivered smaller.
    static void DrawPlane(SKCanvas canvas, SKRect place, LoadedPicture plane, float x, float y)
    {
        var scale = Math.Max(place.Width / plane.Canvas.Width, place.Height / plane.Canvas.Height);
        var left = place.MidX + (plane.Corner.X - plane.Canvas.Width / 2) * scale + x;
        var top = place.MidY + (plane.Corner.Y - plane.Canvas.Height / 2) * scale + y;
        Painter.DrawLarge(canvas, plane.Image, SKRect.Create(left, top, plane.Image.Width * scale, plane.Image.Height * scale));
    }

    /// What is shown of a place, and in how many pixels. Beside a game that doesn't fill its window the place goes on.
    internal readonly record struct View(string? Path, bool IsAlive, SKSize Pixels = default, bool GoesOn = false)
    {
        public static View AtRest(string? path, SKSize size, float? fineness = null)
        {
            var scale = fineness ?? FigurePictures.Scale;
            // While it scrolls, its size differs by what is lost in rounding.
            return new(path, IsAlive: false, new(MathF.Round(size.Width * scale), MathF.Round(size.Height * scale)), Screen.HasMargins);
        }

        public string[] Pictures
        {
            get
            {
                if (Path is not { } path) return [];
                // A place can also be a single picture.
                var isOne = PictureTemplate.GetData(path) != null;
                var pixels = Pixels;
                if (IsAlive) return isOne ? [Smaller(path, pixels)] : [.. planes.Select(plane => Smaller($"{path}/{plane.Name}", pixels))];
                return [PictureReader.Covering(path, GoesOn && PictureTemplate.GetData(isOne ? path : $"{path}/far") is { } canvas ? AllOf(canvas) : Pixels)];
            }
        }

        static string Smaller(string path, SKSize pixels) => PictureTemplate.GetData(path) is { } drawn ? PictureReader.Smaller(path, Cover(drawn, pixels)) : path;

        SKSize AllOf(PictureData drawn) => new(drawn.CanvasWidth * Cover(drawn, Pixels), drawn.CanvasHeight * Cover(drawn, Pixels));

        static float Cover(PictureData drawn, SKSize pixels) => Math.Max(pixels.Width / drawn.CanvasWidth, pixels.Height / drawn.CanvasHeight);
    }
}
