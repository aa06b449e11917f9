using SkiaSharp;

namespace Hemline;

public partial class UI_RollMessage
{
    /// So long a line stays, and a long one for as long as it takes to read. The next one slides in while it goes.
    const double Least = 2.7, Overlap = 0.7, LettersASecond = 18;
    const float Hem = 108, Lowest = 1400, Step = 24;
    static readonly float[] widths = [Screen.Width, 720, 560];

    readonly Queue<ToastLine> waiting = new();
    readonly ToastLine?[] lines = [null, null];
    readonly SKRect[] places = new SKRect[2];
    ToastLine? current;
    bool isPlaying = true;

    /// Somebody says something in passing. The news along the hem of the top bar wait so long.
    public static bool IsSaying => UIManager.GetUI<UI_RollMessage>()?.current != null;

    /// It covers nothing, or else only pictures, or at worst what can be scrolled. Of such places it takes one high up and in the middle, in few lines, and stays there as long as it can.
    static SKRect PlaceFor(Widget line, SKRect now)
    {
        UIWindow[] all = [.. UIManager.Windows.Where(window => window is not UI_RollMessage)];
        List<(SKRect Place, Care Care)> seen = [];
        // What lies below a pop-up is dark.
        var first = Array.FindLastIndex(all, window => window is { Layer: UILayer.Popup or UILayer.Message, Stays: false });
        foreach (var window in all[Math.Max(0, first)..]) window.Root?.Note(seen);

        var places =
            from size in widths.Select(line.Measure).Distinct()
            from top in Steps(Hem, Lowest)
            from left in Steps(Step, Screen.Width - Step - size.Width).Append((Screen.Width - size.Width) / 2)
            let place = SKRect.Create(left, top, size.Width, size.Height)
            orderby place != now, place.Top + 3 * place.Height + 2 * Math.Abs(place.MidX - Screen.Width / 2)
            select place;
        SKRect[] best = [.. places];
        foreach (var care in Enum.GetValues<Care>())
            if (Array.FindIndex(best, place => !seen.Exists(thing => thing.Care >= care && thing.Place.IntersectsWith(place))) is >= 0 and var found) return best[found];
        return best[0];
    }

    static IEnumerable<float> Steps(float from, float to)
    {
        for (var at = from; at <= to; at += Step) yield return at;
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

    protected override void RegisterEvents()
    {
        Listen(UIManager.OpenedEvent, _ => Loop.After(0, PlaceAnew));
        Listen(UIManager.ClosedEvent, _ => Loop.After(0, PlaceAnew));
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

    void Place(int place) => places[place] = PlaceFor((place == 0 ? controls.First : controls.Second).Root.Find("Cushion")!, places[place]);

    /// Another room has other things in that place.
    void PlaceAnew()
    {
        for (var place = 0; place < lines.Length; place++)
            if (lines[place] != null) Place(place);
    }

    async void Show(int place, ToastLine line)
    {
        lines[place] = current = line;
        places[place] = default;
        AudioManager.Instance.PlaySound("sound/effects/toast");
        // How large it is, is known when its words are there. Until then nobody sees it.
        await Seconds(0);
        Place(place);
        await Seconds(SecondsFor(line));
        // Another one may have come to its place while it was going.
        if (ReferenceEquals(lines[place], line)) lines[place] = null;
        if (ReferenceEquals(current, line)) current = null;
    }
}

public sealed record ToastLine(string Text, string Icon);
