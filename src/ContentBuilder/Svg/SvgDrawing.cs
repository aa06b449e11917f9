/*
 * Reads an SVG text into a tree of SvgNode and draws it on a canvas. The constructor collects
 * nodes, ids and animations in one pass; the public Draw sets the animated attributes, fits the
 * viewBox to the size and walks the tree, building each style on its parent's. The private Draw
 * puts clips, masks, blurs and opacity around a node and measures its layers with InkOf. Drawing
 * changes the nodes, so two threads can't draw the same drawing at once; Dispose frees the paths
 * they keep.
 */
using System.Xml;
using SkiaSharp;

namespace Hemline.ContentBuilding;

/// A drawing, ready to be drawn as often as one likes. It knows as much of SVG as our drawings need, and DrawingRules names the rest:
/// a reader that knows all of it takes four times as long.
sealed partial class SvgDrawing : IDisposable
{
    /// Beyond three times its strength a blur can't be seen.
    const float ReachOfBlur = 3;
    const float RegularLetters = 400;

    /// <summary>
    /// Loaded when words are first drawn, so drawings without text don't need the font file. All
    /// drawings share it, so Dispose leaves it alone.
    /// </summary>
    static readonly Lazy<SKTypeface> letters = new(() => SKTypeface.FromFile(Path.Combine(AppContext.BaseDirectory, "Fonts", "OpenSans-Regular.ttf")));

    /// <summary>
    /// In document order, the root first. It also holds what isn't in the tree, such as animations.
    /// </summary>
    readonly List<SvgNode> all = [];
    readonly Dictionary<string, SvgNode> named = [];
    readonly List<SvgAnimation> animations = [];

    /// While it is read.
    readonly Stack<SvgNode> open = [];
    readonly List<(SvgNode Target, SvgNode Animation)> moving = [];
    readonly SKRect box;

    public SvgDrawing(string svg)
    {
        using var reader = ReaderOf(svg);
        while (reader.Read()) Read(reader);
        animations.AddRange(moving.Select(found => new SvgAnimation(found.Target, found.Animation)));
        (box, Size) = Measure(all[0]);
    }

    public SKSize Size { get; }

    /// Without reading all of it.
    public static SKSize SizeOf(string svg)
    {
        using var reader = ReaderOf(svg);
        reader.MoveToContent();
        return Measure(ReadNode(reader)).Size;
    }

    static XmlReader ReaderOf(string svg) =>
        XmlReader.Create(new StringReader(svg), new() { DtdProcessing = DtdProcessing.Ignore, IgnoreComments = true, IgnoreWhitespace = true });

    static (SKRect Box, SKSize Size) Measure(SvgNode root)
    {
        // Width and height fall back to the viewBox each by itself: "0 0 100 50" with a width of
        // 200 gives a size of 200 by 50.
        if (root["viewBox"] is not { } written || SvgNode.ToNumbers(written) is not [var left, var top, var width, var height]) throw new InvalidDataException("a drawing needs a viewBox");
        return (SKRect.Create(left, top, width, height), new(root.Number("width", width), root.Number("height", height)));
    }

    static SvgNode ReadNode(XmlReader reader)
    {
        // Local names drop the prefix, so xlink:href is found as href.
        var node = new SvgNode(reader.LocalName);
        while (reader.MoveToNextAttribute()) node.Add(reader.LocalName, reader.Value);
        return node;
    }

    void Read(XmlReader reader)
    {
        if (reader.NodeType == XmlNodeType.EndElement) open.Pop();
        if (reader.NodeType == XmlNodeType.Text) open.Peek().Words = reader.Value;
        if (reader.NodeType != XmlNodeType.Element) return;
        // Asked before ReadNode, which moves the reader from the element to its attributes.
        var isClosed = reader.IsEmptyElement;
        var node = ReadNode(reader);
        if (node["id"] is { } id) named.TryAdd(id, node);
        // An animation belongs to the element around it and doesn't become its child, so it isn't
        // drawn. It is still pushed below if it has an end tag, since that tag pops.
        if (node.Name.StartsWith("animate", StringComparison.Ordinal)) moving.Add((open.Peek(), node));
        else if (open.TryPeek(out var parent)) parent.Children.Add(node);
        if (!isClosed) open.Push(node);
        all.Add(node);
    }

    /// What moves stands where it is at that moment.
    public void Draw(SKCanvas canvas, double seconds = 0)
    {
        foreach (var animation in animations) animation.Show(seconds);
        canvas.Save();
        canvas.Scale(Size.Width / box.Width, Size.Height / box.Height);
        canvas.Translate(-box.Left, -box.Top);
        canvas.ClipRect(box);
        DrawChildren(all[0], canvas, new SvgStyle().With(all[0]));
        canvas.Restore();
    }

    void DrawChildren(SvgNode node, SKCanvas canvas, SvgStyle style)
    {
        foreach (var child in ChildrenOf(node)) Draw(child, canvas, style);
    }

    /// <summary>
    /// A use has its original as its only child, so the original is drawn inside the transform and
    /// style of the use. Other elements, such as defs or mask, give none: their content is reached
    /// by id.
    /// </summary>
    IReadOnlyList<SvgNode> ChildrenOf(SvgNode node) => node.Name switch
    {
        "g" or "svg" or "pattern" => node.Children,
        "use" when Named(node["href"]) is { } original => [original],
        _ => [],
    };

    /// First blurred, then cut, then seen through.
    void Draw(SvgNode node, SKCanvas canvas, SvgStyle inherited)
    {
        if (node["display"] == "none" || node.Name is not ("g" or "use" or "text" or "image") && node.Path == null) return;
        var (style, opacity, blur, mask) = (inherited.With(node), node.Number("opacity", 1), BlurOf(node), ShapeIn(node["mask"]));
        var before = canvas.Save();
        canvas.Concat(node.Transform);
        if (ShapeIn(node["clip-path"]) is { } hole) ClipTo(canvas, hole);
        // LetThrough changes only what lies under the mask's shape, so what lies beyond its bounds
        // must be cut off here.
        if (mask != null) canvas.ClipRect(mask.Path!.Bounds);
        if (blur > 0) canvas.ClipRect(RegionOf(Named(node["filter"])!, node));

        // One colour becomes clearer by itself; several do so together.
        var isSimple = node.Path != null && style.IsFilled != style.HasStroke;
        // At half opacity a fill would show through the stroke that overlaps it. In a layer both
        // are drawn in full and fade once, so the opacity is 1 from then on.
        if (mask != null || opacity < 1 && !isSimple)
        {
            using var clear = new SKPaint { Color = SKColors.White.WithAlpha(ToByte(opacity)) };
            canvas.SaveLayer(InkOf(node, style, blur), clear);
            opacity = 1;
        }
        if (blur > 0)
        {
            using var soft = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(blur, blur) };
            canvas.SaveLayer(InkOf(node, style), soft);
        }
        // Only a shape may still need the opacity; for all others isSimple is false, so the layer
        // has dealt with it.
        if (node.Path is { } path) DrawShape(path, canvas, style, opacity);
        else if (node.Name == "text") Write(node, canvas, style);
        else if (node.Name == "image") DrawPicture(node, canvas);
        else DrawChildren(node, canvas, style);
        // The soft layer closes first, so that the mask cuts what is already blurred. The outer
        // layer closes last and lays the opacity on the result.
        if (blur > 0) canvas.Restore();
        if (mask != null) LetThrough(mask, canvas);
        canvas.RestoreToCount(before);
    }

    void DrawShape(SKPath path, SKCanvas canvas, SvgStyle style, float opacity)
    {
        if (style.IsFilled)
        {
            // Set at each drawing, because the path belongs to the node, and the style can differ
            // from one use of it to the next.
            path.FillType = style.FillType;
            using var paint = PaintOf(style.Fill, style.FillOpacity * opacity, path);
            canvas.DrawPath(path, paint);
        }
        if (!style.HasStroke) return;
        using var stroke = PaintOf(style.Stroke, style.StrokeOpacity * opacity, path);
        (stroke.Style, stroke.StrokeWidth, stroke.StrokeCap, stroke.StrokeJoin) = (SKPaintStyle.Stroke, style.StrokeWidth, style.Cap, style.Join);
        if (style.Dashes is { } dashes) stroke.PathEffect = SKPathEffect.CreateDash(dashes, style.DashOffset);
        canvas.DrawPath(path, stroke);
    }

    /// Words and pictures stand only on the sheets of those who draw.
    void Write(SvgNode node, SKCanvas canvas, SvgStyle style)
    {
        var align = node["text-anchor"] switch { "middle" => SKTextAlign.Center, "end" => SKTextAlign.Right, _ => SKTextAlign.Left };
        // Without a weight this is 0 and so regular. A weight must be a number: "bold" throws.
        using var font = new SKFont(letters.Value, node.Number("font-size", 16)) { Embolden = node.Number("font-weight") > RegularLetters };
        using var paint = PaintOf(style.Fill, style.FillOpacity);
        canvas.DrawText(node.Words, node.Number("x"), node.Number("y"), align, font, paint);
    }

    static void DrawPicture(SvgNode node, SKCanvas canvas)
    {
        using var picture = SKImage.FromEncodedData(Convert.FromBase64String(node["href"]!.Split(',')[1]));
        canvas.DrawImage(picture, node.Box, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
    }

    /// Light shapes let through what lies below them, dark ones don't.
    void LetThrough(SvgNode mask, SKCanvas canvas)
    {
        using var light = PaintOf(new SvgStyle().With(mask).Fill, 1, mask.Path, isLight: true);
        // Keeps as much of the layer as the light has alpha: under white all, under #808080 about
        // half, under black nothing.
        light.BlendMode = SKBlendMode.DstIn;
        canvas.DrawPath(mask.Path, light);
    }

    void ClipTo(SKCanvas canvas, SvgNode shape)
    {
        // A copy, because Transform would otherwise move the path that the node keeps.
        using var path = new SKPath((shape.Path ?? Named(shape["href"])?.Path)!);
        path.FillType = new SvgStyle().With(shape).FillType;
        path.Transform(shape.Transform);
        canvas.ClipPath(path, antialias: true);
    }

    float BlurOf(SvgNode node) => Named(node["filter"])?.Children.FirstOrDefault()?.Number("stdDeviation") ?? 0;

    /// Where a blur may be seen: as the filter says, or by shares of what is blurred.
    SKRect RegionOf(SvgNode filter, SvgNode node)
    {
        var region = filter.Box;
        if (filter["filterUnits"] == "userSpaceOnUse") return region;
        var shape = ShapeOf(node);
        // A filter with x -0.1 and width 1.2, on a shape at 100 with width 200, begins at 80 and
        // is 240 wide.
        return SKRect.Create(shape.Left + region.Left * shape.Width, shape.Top + region.Top * shape.Height, region.Width * shape.Width, region.Height * shape.Height);
    }

    /// Where it lies, without strokes.
    SKRect ShapeOf(SvgNode node) => node.Path?.Bounds ?? Union(node, child => child.Transform.MapRect(ShapeOf(child)));

    /// Where something of it may be seen. A layer no larger than that saves half of the time.
    SKRect InkOf(SvgNode node, SvgStyle style, float blur = 0)
    {
        // Nobody measures words.
        if (node.Name == "text") return box;
        var ink = node.Path?.Bounds ?? Union(node, child => child.Transform.MapRect(InkOf(child, style.With(child), BlurOf(child))));
        // The children's strokes are in their own ink already, so a group adds only its blur: a
        // strength of 2 gives 6 on each side.
        var reach = (node.Path == null ? 0 : style.Reach) + blur * ReachOfBlur;
        ink.Inflate(reach, reach);
        return ink;
    }

    /// <summary>
    /// An empty part would pull the union towards the origin, so it is left out.
    /// </summary>
    SKRect Union(SvgNode node, Func<SvgNode, SKRect> measure) => ChildrenOf(node).Select(measure).Where(part => !part.IsEmpty)
        .Aggregate(node.Name == "image" ? node.Box : SKRect.Empty, (all, part) => all.IsEmpty ? part : SKRect.Union(all, part));

    /// "#id" or "url(#id)".
    SvgNode? Named(string? reference) =>
        reference?.IndexOf('#') is >= 0 and var at ? named.GetValueOrDefault(reference[(at + 1)..].TrimEnd(')')) : null;

    /// The one of which a mask or a clipping path consists.
    SvgNode? ShapeIn(string? reference) => Named(reference)?.Children.FirstOrDefault(child => child.Path != null || Named(child["href"])?.Path != null);

    public void Dispose()
    {
        foreach (var node in all) node.Dispose();
    }
}
