namespace Hemline;

/// Pictures that are still being drawn while the game runs: whoever needs one has it drawn next, and waits for it.
public static class PicturesToCome
{
    static Action<string>? order;
    static TaskCompletionSource delivery = new();

    public static bool Any => order != null;

    public static void Begin(Action<string> draw) => order = draw;

    /// All pictures are there. What is missing now is missing.
    public static void End()
    {
        order = null;
        Deliver();
    }

    /// Some of them may have come.
    internal static void Deliver()
    {
        var done = delivery;
        delivery = new();
        done.SetResult();
    }

    internal static async Task Wait(Func<IEnumerable<string>> missing)
    {
        while (order is { } draw && missing().ToArray() is { Length: > 0 } names)
        {
            var next = delivery.Task;
            Array.ForEach(names, draw);
            // Whoever steps the clock by hand has nobody who draws.
            if (Loop.IsStepped) return;
            await next;
        }
    }
}
