using SkiaSharp;

namespace Hemline.ContentBuilding;

/// What shapes take over from the groups around them. A paint is a colour like #C4607E, "url(#…)" or "none".
readonly record struct SvgStyle()
{
    public string Fill { get; init; } = "#000000";
    public float FillOpacity { get; init; } = 1;
    public SKPathFillType FillType { get; init; }
    public string Stroke { get; init; } = "none";
    public float StrokeOpacity { get; init; } = 1;
    public float StrokeWidth { get; init; } = 1;
    public SKStrokeCap Cap { get; init; }
    public SKStrokeJoin Join { get; init; }
    public float[]? Dashes { get; init; }
    public float DashOffset { get; init; }

    public bool IsFilled => Fill != "none";
    public bool HasStroke => Stroke != "none" && StrokeWidth > 0;

    /// How far a stroke sticks out. A pointed corner may do so four times as far.
    public float Reach => !HasStroke ? 0 : Join == SKStrokeJoin.Miter ? StrokeWidth * 2 : StrokeWidth;

    public SvgStyle With(SvgNode node)
    {
        var style = this;
        foreach (var (name, value) in node.Attributes)
        {
            style = name switch
            {
                "fill" => style with { Fill = value },
                "fill-opacity" => style with { FillOpacity = SvgNode.ToNumber(value) },
                "fill-rule" or "clip-rule" => style with { FillType = value == "evenodd" ? SKPathFillType.EvenOdd : SKPathFillType.Winding },
                "stroke" => style with { Stroke = value },
                "stroke-opacity" => style with { StrokeOpacity = SvgNode.ToNumber(value) },
                "stroke-width" => style with { StrokeWidth = SvgNode.ToNumber(value) },
                "stroke-linecap" => style with { Cap = value == "round" ? SKStrokeCap.Round : value == "square" ? SKStrokeCap.Square : SKStrokeCap.Butt },
                "stroke-linejoin" => style with { Join = value == "round" ? SKStrokeJoin.Round : value == "bevel" ? SKStrokeJoin.Bevel : SKStrokeJoin.Miter },
                "stroke-dasharray" => style with { Dashes = value == "none" ? null : Pairs(SvgNode.ToNumbers(value)) },
                "stroke-dashoffset" => style with { DashOffset = SvgNode.ToNumber(value) },
                _ => style,
            };
        }
        return style;
    }

    /// A line and a gap each. With an odd number they change places the second time.
    static float[] Pairs(float[] dashes) => dashes.Length % 2 == 0 ? dashes : [.. dashes, .. dashes];
}
