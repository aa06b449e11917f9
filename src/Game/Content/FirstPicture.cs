using SkiaSharp;

namespace Hemline;

/// What stands in the window until there are tables and windows: the title, and how far the pictures are.
public sealed class FirstPicture(string language)
{
    const float PanelHeight = 136, PanelWidth = 952, PanelBottom = 248, Round = 40, Pad = 32, BarHeight = 16, WordsBelowTop = 62, BarAboveBottom = 52, NameBelowTop = 200;

    /// While nobody knows how long it takes, a thread runs along the bar: so long it is, and so often it comes in a second.
    const float Thread = 0.25f, Runs = 0.5f;

    /// Where the game comes without its sources, it waits for a moment only, and says nothing.
    readonly Dictionary<string, string> words = ReadWords(language);
    SKImage? cover;

    /// The game begins on it.
    public void Stay() => Screen.Cover = cover;

    static Dictionary<string, string> ReadWords(string language)
    {
        var file = Path.Combine(GameStart.Sources, "Content", "texts.csv");
        return File.Exists(file) ? new CsvFile(file, File.ReadAllText(file)).Lines().ToDictionary(line => line["key"], line => line[language]) : [];
    }

    public void Draw(SKCanvas canvas, DrawingProgress progress, double seconds)
    {
        canvas.Clear(Look.Colour("blush"));
        // The builder draws it first of all.
        cover ??= SKImage.FromEncodedData(Path.Combine(GameStart.Delivery, language, "pages", ContentFiles.Cover));
        var window = SKRect.Create(Screen.Pixels.Width, Screen.Pixels.Height);
        if (cover != null) Painter.DrawImage(canvas, cover, window.AspectFill(new(cover.Width, cover.Height)));

        var place = Screen.ToPixels(SKRect.Create(Screen.Width, Screen.Height));
        canvas.Save();
        canvas.Translate(place.Location);
        canvas.Scale(Screen.PixelsPerUnit);
        if (cover == null) Write(canvas, "Hemline", "score", "mulberry", NameBelowTop);
        DrawPanel(canvas, progress, seconds);
        canvas.Restore();
    }

    void DrawPanel(SKCanvas canvas, DrawingProgress progress, double seconds)
    {
        var panel = SKRect.Create((Screen.Width - PanelWidth) / 2, Screen.Height - PanelBottom - PanelHeight, PanelWidth, PanelHeight);
        Fill(canvas, panel, Round, "porcelain");
        var bar = SKRect.Create(panel.Left + Pad, panel.Bottom - BarAboveBottom, PanelWidth - 2 * Pad, BarHeight);
        Fill(canvas, bar, BarHeight / 2, "hairline");

        var (isKnown, end) = (progress.First > 0, (float)(seconds * Runs % 1) * (1 + Thread));
        var (from, to) = isKnown ? (0, progress.Share) : (Math.Max(0, end - Thread), Math.Min(1, end));
        Fill(canvas, new(bar.Left + bar.Width * from, bar.Top, bar.Left + bar.Width * to, bar.Bottom), BarHeight / 2, "brass");
        var text = isKnown
            ? string.Format(words.GetValueOrDefault("UI_Updater.Drawing", ""), Math.Min(progress.Done, progress.First), progress.First)
            : words.GetValueOrDefault("UI_Updater.NowLoading", "");
        Write(canvas, text, "body", "quiet", panel.Top + WordsBelowTop);
    }

    static void Fill(SKCanvas canvas, SKRect place, float round, string colour)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = Look.Colour(colour) };
        canvas.DrawRoundRect(place, round, round, paint);
    }

    static void Write(SKCanvas canvas, string text, string type, string colour, float line)
    {
        if (text == "") return;
        var (size, weight) = Fonts.Read(Look.Type(type));
        using var paint = new SKPaint { IsAntialias = true, Color = Look.Colour(colour) };
        canvas.DrawText(text, Screen.Width / 2, line, SKTextAlign.Center, Fonts.Of(size, weight, text.Max()), paint);
    }
}
