/*
 * Turns the colours and references written in a drawing into Skia paints for fills, strokes, words
 * and masks. PaintOf sends plain colours through ToColour and looks up references with Named, then
 * lets PatternOf or GradientOf build the shader. For masks, isLight makes brightness into opacity
 * in colours and gradient stops.
 */
using SkiaSharp;

namespace Hemline.ContentBuilding;

partial class SvgDrawing
{
    /// A colour like #C4607E, or "url(#…)" of a gradient or a pattern. As a light it is white, and the clearer the darker it was.
    SKPaint PaintOf(string written, float opacity, SKPath? shape = null, bool isLight = false)
    {
        if (!written.StartsWith("url", StringComparison.Ordinal)) return new() { IsAntialias = true, Color = ToColour(written, opacity, isLight) };
        var server = Named(written);
        // Beside a shader only the colour's alpha counts. A reference to nothing gets alpha 0, so
        // it draws nothing instead of black.
        return new()
        {
            IsAntialias = true,
            Color = SKColors.Black.WithAlpha(server == null ? (byte)0 : ToByte(opacity)),
            Shader = server == null ? null : server.Name == "pattern" ? PatternOf(server) : GradientOf(server, shape?.TightBounds ?? default, isLight),
        };
    }

    SKShader PatternOf(SvgNode pattern)
    {
        using var recorder = new SKPictureRecorder();
        // A fresh style, so the tile takes nothing over from the shape it fills.
        DrawChildren(pattern, recorder.BeginRecording(pattern.Box), new());
        using var picture = recorder.EndRecording();
        return picture.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, SKFilterMode.Linear, SvgNode.ToMatrix(pattern["patternTransform"]), pattern.Box);
    }

    SKShader GradientOf(SvgNode gradient, SKRect shape, bool isLight)
    {
        // The stops come from the first gradient along the href chain that has children, while
        // Find looks up each other attribute by itself.
        var stops = gradient;
        while (stops.Children.Count == 0 && Named(stops["href"]) is { } other) stops = other;
        SKColor[] colours = [.. stops.Children.Select(stop => ToColour(stop["stop-color"] ?? "#000000", stop.Number("stop-opacity", 1), isLight))];
        float[] places = [.. stops.Children.Select(stop => stop.Number("offset"))];

        var matrix = SvgNode.ToMatrix(Find("gradientTransform"));
        // Without that unit, lengths are shares of the shape's bounds: 0.5 across a shape at 10
        // with width 200 lands on 110. The gradient's own transform acts first, still in shares.
        if (Find("gradientUnits") != "userSpaceOnUse")
            matrix = SKMatrix.CreateScaleTranslation(shape.Width, shape.Height, shape.Left, shape.Top).PreConcat(matrix);
        return gradient.Name == "linearGradient"
            ? SKShader.CreateLinearGradient(new(Length("x1", 0), Length("y1", 0)), new(Length("x2", 1), Length("y2", 0)), colours, places, SKShaderTileMode.Clamp, matrix)
            : SKShader.CreateRadialGradient(new(Length("cx", 0.5f), Length("cy", 0.5f)), Length("r", 0.5f), colours, places, SKShaderTileMode.Clamp, matrix);

        float Length(string name, float otherwise) => Find(name) is { } written ? SvgNode.ToNumber(written) : otherwise;

        // What it doesn't say itself, the one says from which it comes.
        string? Find(string name)
        {
            for (var from = gradient; from != null; from = Named(from["href"]))
                if (from[name] is { } value) return value;
            return null;
        }
    }

    static SKColor ToColour(string written, float opacity, bool isLight = false)
    {
        // What can't be read as a colour, such as "none", draws nothing.
        if (!SKColor.TryParse(written, out var colour)) return SKColors.Transparent;
        // The weights add up to 1, so #808080 at opacity 1 becomes white with alpha 128.
        if (isLight) (opacity, colour) = (opacity * (0.2126f * colour.Red + 0.7152f * colour.Green + 0.0722f * colour.Blue) / byte.MaxValue, SKColors.White);
        return colour.WithAlpha(ToByte(opacity));
    }

    static byte ToByte(float share) => (byte)MathF.Round(Math.Clamp(share, 0, 1) * byte.MaxValue);
}
