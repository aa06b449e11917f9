using SkiaSharp;

namespace Hemline;

public partial class UI_RollMessage
{
    /// So long a line stays, and a long one for as long as it takes to read. The next one slides in while it goes.
    const double Least = 2.7, Overlap = 0.7, LettersASecond = 18;
    const float Hem = 108, Lowest = 700, Step = 24;

    readonly Queue<ToastLine> waiting = new();
    readonly ToastLine?[] lines = [null, null];
    readonly float[] tops = [Hem, Hem];
    ToastLine? current;
    bool isPlaying = true;

    /// Somebody says something in passing. The news along the hem of the top bar wait so long.
    public static bool IsSaying => UIManager.GetUI<UI_RollMessage>()?.current != null;

    /// On the hem of the top bar, between her money and whatever is being dressed, or further below: a line covers nothing, or at least nothing that can be read, or no title.
    static float TopFor(SKSize line)
    {
        UIWindow[] all = [.. UIManager.Windows.Where(window => window.Layer != UILayer.Message)];
        var over = all[Math.Max(0, Array.FindLastIndex(all, window => window.Layer == UILayer.Popup))..];
        foreach (var care in Enum.GetValues<Care>())
            for (var top = Hem; top < Lowest; top += Step)
                if (!over.Any(window => window.Root?.IsTaken(SKRect.Create((Screen.Width - line.Width) / 2, top, line.Width, line.Height), care) == true)) return top;
        return Hem;
    }

    /// A Japanese letter says as much as two others.
    static double SecondsFor(ToastLine line) => Math.Max(Least, line.Text.Sum(letter => letter < '\u2E80' ? 1 : 2) / LettersASecond);

    /// A line that is being shown or already waits isn't said twice.
    public static void AppendMessage(string message, string icon)
    {
        if (!UIManager.IsOpen(nameof(UI_RollMessage))) Open();
        UIManager.GetUI<UI_RollMessage>()?.Append(new(message, icon));
    }

    void Append(ToastLine line)
    {
        if (line == current || waiting.Contains(line)) return;
        waiting.Enqueue(line);
        if (!isPlaying) Play();
    }

    protected override void OnOpen() => Play();

    async void Play()
    {
        isPlaying = true;
        for (var place = 0; waiting.TryDequeue(out var line); place = 1 - place)
        {
            Show(place, line);
            await Seconds(SecondsFor(line) - Overlap);
        }
        isPlaying = false;
    }

    async void Show(int place, ToastLine line)
    {
        lines[place] = current = line;
        AudioManager.Instance.PlaySound("sound/effects/toast");
        // How large it is, is known when its words are there. Until then nobody sees it.
        await Seconds(0);
        tops[place] = TopFor((place == 0 ? controls.First : controls.Second).Root.Find("Cushion")!.Measure(Screen.Width));
        await Seconds(SecondsFor(line));
        // Another one may have come to its place while it was going.
        if (ReferenceEquals(lines[place], line)) lines[place] = null;
        if (ReferenceEquals(current, line)) current = null;
    }
}

public sealed record ToastLine(string Text, string Icon);
