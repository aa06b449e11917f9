using SkiaSharp;

namespace Hemline;

/// Shows nothing, and has ready what stands on the next page. Its path is the place behind that page.
public sealed class Ahead : Widget
{
    const double Patience = 5;

    string? path;
    double since;
    bool isReady;

    /// The figure on that page, as its own widget has her.
    public FigureLayer[] Layers { get; set => Prepare(ref field, value); } = [];

    public string? Face { get; set; }

    /// What lies on that page, in colour or without.
    public string[] Things { get; set => Prepare(ref field, value); } = [];

    void Prepare<T>(ref T[] what, T[] value)
    {
        if (what.AsSpan().SequenceEqual(value)) return;
        what = value;
        Begin();
    }

    void Begin()
    {
        (path, since, isReady) = (Path, Clock.Time, false);
        Screen.IsOld = true;
    }

    public override void Draw(SKCanvas canvas, SKRect place)
    {
        if (path != Path) Begin();
        if (isReady || Clock.Time > since + Patience) return;
        Screen.IsOld = true;
        var scene = Scene.View.AtRest(path, Place.Size).Pictures;
        var figure = Layers.Length > 0 ? FigurePictures.Get(Layers, Face) : null;
        isReady = Pictures.AreHere(scene) && GraphicsCard.Has(canvas, scene.Select(picture => Pictures.Get(picture)!.Image))
            && figure is null or { IsCompleted: true } && GraphicsCard.Has(canvas, figure?.Result.Pictures ?? [])
            && Pictures.AreHere(Things) && GraphicsCard.HasSmall(canvas, Things.Select(thing => Pictures.Get(thing)!.Image));
    }
}
