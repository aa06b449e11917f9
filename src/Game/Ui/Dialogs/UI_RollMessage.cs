namespace Hemline;

public partial class UI_RollMessage
{
    const double Interval = 2, GoesAfter = 2.2;
    const float Hem = 108;

    readonly Queue<ToastLine> waiting = new();
    readonly ToastLine?[] lines = [null, null];
    ToastLine? current;
    bool isPlaying = true;

    /// How much room below the top bar somebody else needs for a while. The lines hang below that.
    public static float Taken { get; set; }

    static float Top => Hem + Taken;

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
        lines[place] = current = line;
        AudioManager.Instance.PlaySound("sound/effects/toast");
        await Seconds(GoesAfter);
        lines[place] = null;
        if (current == line) current = null;
    }
}

public sealed record ToastLine(string Text, string Icon);
