using SkiaSharp;

namespace Hemline;

/// Shows nothing, and hands the graphics card what the next page will need: one picture in a frame, while the present page rests.
/// Otherwise all of them would hold up the first frame of that page. Its path is the place behind that page.
public sealed class Ahead : Widget
{
    const double Rest = 0.3, Patience = 5;

    static double latest;

    string? path;
    double since;
    int done;

    /// The figure on that page, as its own widget has her.
    public FigureLayer[] Layers
    {
        get;
        set
        {
            if (field.AsSpan().SequenceEqual(value)) return;
            field = value;
            Begin();
        }
    } = [];

    public string? Face { get; set; }

    void Begin()
    {
        (path, since, done) = (Path, Clock.Time, 0);
        Screen.IsOld = true;
    }

    public override void Draw(SKCanvas canvas, SKRect place)
    {
        if (path != Path) Begin();
        if (done < 0 || Clock.Time > since + Patience) return;
        Screen.IsOld = true;
        if (Clock.Time < since + Rest || Clock.Time == latest) return;

        string[] planes = path == null ? [] : Scene.PicturesOf(path);
        var figure = Layers.Length > 0 ? FigurePictures.Get(Layers, Face) : null;
        if (!Pictures.AreHere(planes) || figure is { IsCompleted: false }) return;
        SKImage[] all = [.. planes.Select(plane => Pictures.Get(plane)!.Image), .. figure?.Result.Planes.Select(plane => plane.Image) ?? []];
        // What stands before this covers the speck.
        if (done < all.Length) Painter.DrawImage(canvas, all[done], SKRect.Create(place.Left, place.Top, 1, 1));
        latest = Clock.Time;
        done = done + 1 < all.Length ? done + 1 : -1;
    }
}
