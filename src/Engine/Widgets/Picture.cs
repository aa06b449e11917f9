using SkiaSharp;

namespace Hemline;

/// How a picture takes its place.
public enum Fit
{
    /// All of it, as large as it can be.
    Whole,

    /// The whole place, and what sticks out is cut.
    Cover,

    /// Out of shape, if need be.
    Stretch,

    /// Again and again.
    Tile,

    /// As large as it was drawn.
    Own,

    /// Where it stands on its canvas, so that drawings of the parts of a thing fit together.
    Canvas,
}

/// The sides from which a picture can be filled; Around begins at the top and goes with the clock.
public enum Side { Left, Right, Top, Bottom, Around }

/// A drawing, or one drawn frame by frame: then the path is that of its frames without their number.
public sealed class Picture : Widget
{
    string? animatedPath;
    AnimationData? animation;
    string[] frames = [];

    public Fit? Fit { get; set; }

    /// Edges of that many units keep their size, and what lies between them is stretched.
    public float Slice { get; set; }

    /// How much of it is seen, from 0 to 1.
    public float Part { get; set => DrawAgain(ref field, value); } = 1;

    public Side Side { get; set; }

    /// Looks to the other side.
    public bool Flip { get; set => DrawAgain(ref field, value); }

    protected override SKSize MeasureInside(float room) =>
        Fit == Hemline.Fit.Own && Path != null && PictureTemplate.GetData(Path) is { } size ? new(size.Width, size.Height) : base.MeasureInside(room);

    public override void Draw(SKCanvas canvas, SKRect place)
    {
        if (Path != null && Part > 0) DrawPicture(canvas, place, Painter.Faded(Painter.PictureInk(CurrentSkin), FadesAlone ? Opacity : 1));
        base.Draw(canvas, place);
    }

    internal override bool FadesAlone => IsBare && !CurrentSkin.HasSurface;

    void DrawPicture(SKCanvas canvas, SKRect place, SKPaint paint)
    {
        if (Part < 1 || Flip) canvas.Save();
        if (Part < 1) ClipPart(canvas, place);
        if (Flip) canvas.Scale(-1, 1, place.MidX, 0);
        if (Animation is { } moving) DrawFrame(canvas, place, moving, paint);
        else if (Seen(place.Size) is { } picture) Draw(canvas, place, picture, paint);
        if (Part < 1 || Flip) canvas.Restore();
    }

    LoadedPicture? loaded, seen;
    (string? Path, SKSize Place, float Fineness, string Wanted) asked;

    /// Whether what its path names is to be seen, and not only on its way.
    public bool HasArrived => seen != null && asked.Path == Path;

    /// Large ones that come together are seen one after the other, rather than all of them late. One that only changes its size is seen as before until then.
    LoadedPicture? Seen(SKSize place)
    {
        if (Loaded(place) is { } next && next != seen && GraphicsCard.Takes(next.Image)) seen = next;
        return seen;
    }

    /// The picture of its present path, once that is there. A late one can't end up in a widget that shows something else by now.
    internal LoadedPicture? Loaded(SKSize place)
    {
        var fineness = Screen.PixelsPerUnit;
        if ((asked.Path, asked.Place, asked.Fineness) != (Path, place, fineness))
        {
            if (asked.Path != Path) loaded = seen = null;
            var isAsDrawn = Slice > 0 || Fit is Hemline.Fit.Own or Hemline.Fit.Tile;
            asked = (Path, place, fineness, isAsDrawn ? Path! : PictureReader.Fitting(Path!, new(place.Width * fineness, place.Height * fineness)));
        }
        // In a place that grows, the smaller one stays until the larger one is there.
        return loaded?.Path == asked.Wanted ? loaded : loaded = Pictures.Get(asked.Wanted) ?? loaded;
    }

    void ClipPart(SKCanvas canvas, SKRect place)
    {
        if (Side == Side.Around)
        {
            using var slice = new SKPathBuilder();
            slice.MoveTo(place.MidX, place.MidY);
            slice.ArcTo(SKRect.Inflate(place, place.Width, place.Height), -90, 360 * Part, forceMoveTo: false);
            slice.Close();
            using var path = slice.Detach();
            canvas.ClipPath(path, antialias: true);
            return;
        }
        var (width, height) = (place.Width * Part, place.Height * Part);
        canvas.ClipRect(Side switch
        {
            Side.Left => place with { Right = place.Left + width },
            Side.Right => place with { Left = place.Right - width },
            Side.Top => place with { Bottom = place.Top + height },
            _ => place with { Top = place.Bottom - height },
        });
    }

    void Draw(SKCanvas canvas, SKRect place, LoadedPicture picture, SKPaint paint)
    {
        var (image, size) = (picture.Image, new SKSize(picture.Image.Width, picture.Image.Height));
        if (Slice > 0)
        {
            DrawSliced(canvas, place, image, paint);
            return;
        }
        // Places cover; everything else is seen whole.
        var fit = Fit ?? (Path!.StartsWith("scenes/", StringComparison.Ordinal) ? Hemline.Fit.Cover : Hemline.Fit.Whole);
        switch (fit)
        {
            case Hemline.Fit.Stretch: Painter.DrawImage(canvas, image, place, paint); break;
            case Hemline.Fit.Tile:
                canvas.Save();
                canvas.ClipRect(place);
                for (var y = place.Top; y < place.Bottom; y += size.Height)
                    for (var x = place.Left; x < place.Right; x += size.Width) Painter.DrawImage(canvas, image, SKRect.Create(new(x, y), size), paint);
                canvas.Restore();
                break;
            case Hemline.Fit.Cover:
                // The part of the picture that is seen, instead of a clip.
                var cover = Math.Max(place.Width / size.Width, place.Height / size.Height);
                var (width, height) = (place.Width / cover, place.Height / cover);
                Painter.DrawImage(canvas, image, SKRect.Create((size.Width - width) / 2, (size.Height - height) / 2, width, height), place, paint);
                break;
            case Hemline.Fit.Canvas:
                var part = Math.Min(place.Width / picture.Canvas.Width, place.Height / picture.Canvas.Height);
                Painter.DrawImage(canvas, image, SKRect.Create(place.Left + picture.Corner.X * part, place.Top + picture.Corner.Y * part, size.Width * part, size.Height * part), paint);
                break;
            default:
                var scale = fit == Hemline.Fit.Own ? 1 : Math.Min(place.Width / size.Width, place.Height / size.Height);
                Painter.DrawImage(canvas, image, Middle(place, size.Width * scale, size.Height * scale), paint);
                break;
        }
    }

    static SKRect Middle(SKRect place, float width, float height) => SKRect.Create(place.MidX - width / 2, place.MidY - height / 2, width, height);

    void DrawSliced(SKCanvas canvas, SKRect place, SKImage image, SKPaint paint)
    {
        var edge = Math.Min(Slice, Math.Min(image.Width, image.Height) / 2f - 0.5f);
        var fitting = Math.Min(edge, Math.Min(place.Width, place.Height) / 2);
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                var (left, right) = Cut(column, image.Width, edge);
                var (top, bottom) = Cut(row, image.Height, edge);
                var (x, endX) = Cut(column, place.Width, fitting);
                var (y, endY) = Cut(row, place.Height, fitting);
                if (endX <= x || endY <= y) continue;
                Painter.DrawImage(canvas, image, new(left, top, right, bottom), new(place.Left + x, place.Top + y, place.Left + endX, place.Top + endY), paint);
            }
        }
    }

    static (float Start, float End) Cut(int part, float length, float edge) =>
        part switch { 0 => (0, edge), 1 => (edge, length - edge), _ => (length - edge, length) };

    // Frame by frame

    AnimationData? Animation
    {
        get
        {
            if (animatedPath == Path) return animation;
            animatedPath = Path;
            animation = AnimationTemplate.GetData(Path!);
            frames = animation == null ? [] : [.. animation.Milliseconds.Select((_, number) => $"{Path}-{number + 1}")];
            return animation;
        }
    }

    /// Frames are trimmed, so each stands where it stood on its canvas.
    void DrawFrame(SKCanvas canvas, SKRect place, AnimationData moving, SKPaint paint)
    {
        if (frames.Length > 1) Ambience.GoOn();
        var time = (int)(Clock.Time * 1000 % moving.Milliseconds.Sum());
        var now = 0;
        while (now < frames.Length - 1 && (time -= moving.Milliseconds[now]) >= 0) now++;
        // The others are asked for, too, so that the first round doesn't flicker.
        if (!Pictures.AreHere(frames)) return;
        var frame = Pictures.Get(frames[now])!;
        var scale = Math.Min(place.Width / frame.Canvas.Width, place.Height / frame.Canvas.Height);
        var canvasPlace = Middle(place, frame.Canvas.Width * scale, frame.Canvas.Height * scale);
        Painter.DrawImage(canvas, frame.Image, SKRect.Create(
            canvasPlace.Left + frame.Corner.X * scale, canvasPlace.Top + frame.Corner.Y * scale, frame.Image.Width * scale, frame.Image.Height * scale), paint);
    }
}
