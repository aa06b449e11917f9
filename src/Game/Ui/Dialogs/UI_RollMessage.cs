using SkiaSharp;

namespace Hemline;

public partial class UI_RollMessage
{
    const double Interval = 2, GoesAfter = 2.2;
    const float Hem = 108, Lowest = 700, Step = 24, Width = 700, Height = 92;

    readonly Queue<ToastLine> waiting = new();
    readonly ToastLine?[] lines = [null, null];
    readonly float[] tops = [Hem, Hem];
    ToastLine? current;
    bool isPlaying = true;

    /// How much room below the top bar somebody else needs for a while. The lines hang below that.
    public static float Taken { get; set; }

    /// On the hem of the top bar, between her money and whatever is being dressed, or further below: a line covers nothing that can be read.
    static float Top
    {
        get
        {
            UIWindow[] all = [.. UIManager.Windows.Where(window => window.Layer != UILayer.Message)];
            var first = Math.Max(0, Array.FindLastIndex(all, window => window.Layer == UILayer.Popup));
            for (var top = Hem + Taken; top < Lowest; top += Step)
                if (!all[first..].Any(window => window.Root?.HasWordsIn(SKRect.Create((Screen.Width - Width) / 2, top, Width, Height)) == true)) return top;
            return Hem + Taken;
        }
    }

    float TopOf(int place) => Math.Max(tops[place], Hem + Taken);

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
            await Seconds(Interval);
        }
        isPlaying = false;
    }

    async void Show(int place, ToastLine line)
    {
        tops[place] = Top;
        lines[place] = current = line;
        AudioManager.Instance.PlaySound("sound/effects/toast");
        await Seconds(GoesAfter);
        lines[place] = null;
        if (current == line) current = null;
    }
}

public sealed record ToastLine(string Text, string Icon);
