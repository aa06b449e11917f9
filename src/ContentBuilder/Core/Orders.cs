using System.Collections.Concurrent;

namespace Hemline.ContentBuilding;

/// What a game asks for that already runs while its pictures are drawn.
sealed class Orders(Action deliver)
{
    readonly ConcurrentQueue<string> names = [];

    public bool Any => !names.IsEmpty;

    /// The game can begin.
    public bool HasDelivered { get; private set; }

    public void Add(string name) => names.Enqueue(name);

    public string[] Take()
    {
        var taken = new List<string>();
        while (names.TryDequeue(out var name)) taken.Add(name);
        return [.. taken];
    }

    public void Deliver()
    {
        HasDelivered = true;
        deliver();
    }
}
