using SkiaSharp;

namespace Hemline;

/// Finds words that stand on other words, or that something hides in part.
public sealed class CrossedTexts
{
    /// Letters leave some room in their lines, and round corners some in their places.
    const float Air = 0.22f, Least = 8;

    /// What can be read so far, from back to front.
    readonly List<(string Text, SKRect Place)> texts = [];
    readonly List<string> found = [];

    public static IReadOnlyList<string> In(Widget root)
    {
        var all = new CrossedTexts();
        all.Look(root, SKRect.Create(Screen.Width, Screen.Height));
        return all.found;
    }

    void Look(Widget widget, SKRect window)
    {
        // What is turned or has another size stands somewhere else.
        if (!widget.IsDrawn || widget is not { Scale: 1, Rotation: 0, Opacity: > 0.3f }) return;
        var place = SKRect.Intersect(widget.PlaceOnScreen, window);
        if (widget.CurrentSkin.Fill.Above.Alpha > 200) Cover(widget, place);
        if (widget.TextLines.Count > 0 && widget.ShownText != "") Read(widget, window);
        if (widget.Clip || widget is Scroller) window = place;
        foreach (var child in widget.Children) Look(child, window);
    }

    void Cover(Widget cover, SKRect place)
    {
        texts.RemoveAll(text => place.Contains(text.Place));
        foreach (var text in texts.Where(text => Meet(text.Place, place))) found.Add($"\"{text.Text}\" is partly hidden by {NameOf(cover)}");
    }

    void Read(Widget widget, SKRect window)
    {
        var place = SKRect.Intersect(widget.TextLines.Drawn, window);
        place.Inflate(0, -Air * widget.TextLines.Drawn.Height / widget.TextLines.Count);
        if (place.Width <= 0 || place.Height <= 0) return;
        foreach (var text in texts.Where(text => Meet(text.Place, place))) found.Add($"\"{widget.ShownText}\" stands on \"{text.Text}\"");
        texts.Add((widget.ShownText, place));
    }

    static bool Meet(SKRect one, SKRect other)
    {
        var both = SKRect.Intersect(one, other);
        return both.Width > Least && both.Height > Least;
    }

    static string NameOf(Widget widget) => widget.Name != "" ? widget.Name : widget.Parent == null ? "the window" : $"{widget.GetType().Name} in {NameOf(widget.Parent)}";
}
