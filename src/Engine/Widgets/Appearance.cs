using SkiaSharp;

namespace Hemline;

/// Where an icon stands.
public enum IconAt { Beside, Above }

// What a widget looks like, and how it draws itself.
public partial class Widget
{
    /// Size and weight of its letters, by the name that look.xml gives them.
    public string Type { get; set => field = Look.Type(value); } = "28/400";
    public bool Wrap { get; set; }
    public float IconSize { get; set; } = 44;
    public IconAt IconAt { get; set; }

    /// Its text holds tags: &lt;b&gt;, &lt;color=red&gt;, &lt;size=36&gt;.
    public bool Markup { get; set; }

    /// What is heard when it is tapped; nothing if it is empty.
    public string Sound { get; set; } = "sound/effects/tap";

    /// What stands in it is cut at its edge, also at a round one.
    public bool Clip { get; set; }

    /// In a troupe it lies behind everyone.
    public bool IsAtBack { get; init; }

    /// Sets what a template or a look says in fixed words.
    public void Set(string attribute, string value)
    {
        if (Skin.With(attribute, value) is { } skin) Skin = skin;
        else if (Attributes.Find(GetType(), attribute) is { } property) Attributes.Set(this, property, value);
        else throw new FormatException($"<{GetType().Name.ToLowerInvariant()}> has no attribute '{attribute}'");
    }

    /// What it shows itself, on its surface and below what stands in it. The place is where it is on the canvas.
    /// Whatever moves by itself sets Screen.IsOld, so that there is another frame.
    public virtual void Draw(SKCanvas canvas, SKRect place) => Painter.DrawContent(canvas, this, place);

    /// What fills the whole game goes on where the window is wider or higher.
    public virtual void DrawAround(SKCanvas canvas, SKRect window)
    {
        var fill = CurrentSkin.Fill;
        using var shader = SKShader.CreateLinearGradient(default, new(0, Screen.Height), [fill.Above, fill.Below], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(window, paint);
    }

    /// It is a single picture. Whatever else fades needs a layer as large as itself, in which its parts don't shine through one another.
    internal virtual bool FadesAlone => false;

    protected bool IsBare => Children.Count == 0 && Text == "" && Icon == null;

    internal virtual void DrawInside(SKCanvas canvas, SKRect place) => Painter.DrawChildren(canvas, this, place);

    internal TextLines TextLines { get; private set; } = new();

    /// The last line is never a mere scrap, and centred lines are about as long as one another.
    internal SKSize MeasureText(float room) => TextLines.Measure(ShownText, Type, Wrap ? room : float.PositiveInfinity, Markup, Align == Align.Middle ? 1 : 0.25f);

    Surface? surface;
    Skin? surfaceSkin;
    SKSize surfaceSize;
    float surfaceFineness;

    /// Looked up again only when look or size have changed.
    internal Surface SurfaceFor(Skin skin)
    {
        if (surface != null && ReferenceEquals(surfaceSkin, skin) && surfaceSize == Place.Size && surfaceFineness == Screen.PixelsPerUnit) return surface;
        (surfaceSkin, surfaceSize, surfaceFineness) = (skin, Place.Size, Screen.PixelsPerUnit);
        return surface = Surfaces.Get(skin, Place.Size);
    }
}
