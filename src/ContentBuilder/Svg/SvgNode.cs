/*
 * Holds one element's attributes as text and works out numbers, a Skia path and a transform from
 * them on demand. Path and Transform are kept after their first use; setting an attribute through
 * the indexer drops both, so an animation's new value shows at the next drawing. Animations,
 * paints and drawings also use the static readers ToNumber, ToNumbers and ToMatrix.
 */
using System.Globalization;
using SkiaSharp;

namespace Hemline.ContentBuilding;

/// An element of a drawing. What was worked out of its attributes is kept until one of them changes.
sealed class SvgNode(string name) : IDisposable
{
    readonly List<(string Name, string Value)> attributes = [];
    SKPath? path;
    SKMatrix? transform;

    public string Name => name;
    public List<SvgNode> Children { get; } = [];
    public string Words { get; set; } = "";
    public IEnumerable<(string Name, string Value)> Attributes => attributes;

    /// Null if it isn't there.
    public string? this[string attribute]
    {
        get
        {
            foreach (var (known, value) in attributes)
                if (known == attribute) return value;
            return null;
        }
        set
        {
            attributes.RemoveAll(known => known.Name == attribute);
            if (value != null) attributes.Add((attribute, value));
            // This disposes of the old path, so nobody may hold on to one across a change.
            Dispose();
        }
    }

    /// <summary>
    /// For filling a new node: unlike the indexer it neither replaces a value nor drops what is
    /// kept.
    /// </summary>
    public void Add(string attribute, string value) => attributes.Add((attribute, value));

    public float Number(string attribute, float otherwise = 0) => this[attribute] is { } written ? ToNumber(written) : otherwise;

    /// Null if it is no shape. It belongs to the element.
    public SKPath? Path => path ??= MakePath();

    public SKMatrix Transform => transform ??= ToMatrix(this["transform"]);

    public SKRect Box => SKRect.Create(Number("x"), Number("y"), Number("width"), Number("height"));

    SKPath? MakePath()
    {
        // Data that can't be parsed gives an empty path rather than null, so the element still
        // counts as a shape.
        if (name == "path") return SKPath.ParseSvgPathData(this["d"] ?? "") ?? new();
        using var builder = new SKPathBuilder();
        switch (name)
        {
            case "circle" or "ellipse":
                // Where rx or ry is missing, r takes its place, which makes a circle an ellipse
                // with equal radii.
                var (x, y, width, height) = (Number("cx"), Number("cy"), Number("rx", Number("r")), Number("ry", Number("r")));
                builder.AddOval(new(x - width, y - height, x + width, y + height));
                return builder.Detach();
            case "rect":
                builder.AddRoundRect(Box, Number("rx"), Number("rx"));
                return builder.Detach();
            default:
                return null;
        }
    }

    /// <summary>
    /// "50%" gives 0.5 and "2s" gives 2; units like px throw.
    /// </summary>
    public static float ToNumber(ReadOnlySpan<char> written) =>
        written.EndsWith("%") ? ToNumber(written[..^1]) / 100 : float.Parse(written.TrimEnd('s'), CultureInfo.InvariantCulture);

    public static float[] ToNumbers(string written) =>
        [.. written.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(number => ToNumber(number))];

    /// "translate(3 4) rotate(90)": the last is done first.
    public static SKMatrix ToMatrix(string? written)
    {
        var matrix = SKMatrix.Identity;
        foreach (var step in (written ?? "").Split(')', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var start = step.IndexOf('(');
            // PreConcat makes each step act before the earlier ones: in "translate(3 4)
            // rotate(90)" the point (1, 0) turns to (0, 1), then moves to (3, 5). A comma between
            // steps is trimmed off the name. SVG lists a matrix by columns and SKMatrix by rows,
            // hence the order a, c, e, b, d, f.
            matrix = matrix.PreConcat((step[..Math.Max(0, start)].Trim(' ', ','), ToNumbers(step[(start + 1)..])) switch
            {
                ("translate", [var x]) => SKMatrix.CreateTranslation(x, 0),
                ("translate", [var x, var y]) => SKMatrix.CreateTranslation(x, y),
                ("scale", [var both]) => SKMatrix.CreateScale(both, both),
                ("scale", [var x, var y]) => SKMatrix.CreateScale(x, y),
                ("rotate", [var degrees]) => SKMatrix.CreateRotationDegrees(degrees),
                ("rotate", [var degrees, var x, var y]) => SKMatrix.CreateRotationDegrees(degrees, x, y),
                ("matrix", [var a, var b, var c, var d, var e, var f]) => new(a, c, e, b, d, f, 0, 0, 1),
                _ => throw new FormatException(),
            });
        }
        return matrix;
    }

    public void Dispose()
    {
        // The node stays usable, since the next use works both out anew; the indexer relies on
        // that.
        path?.Dispose();
        (path, transform) = (null, null);
    }
}
