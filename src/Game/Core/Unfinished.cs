namespace Hemline;

/// What the player has begun in a window and not done yet: an outfit, a choice, a quantity. It waits there for her, whichever way she comes back.
public sealed class Unfinished : Manager<Unfinished>
{
    readonly Dictionary<string, object> all = [];

    /// Null if she hasn't begun.
    public T? Of<T>(string what) where T : class => all.GetValueOrDefault(what) as T;

    public void Keep(string what, object? begun)
    {
        if (begun != null) all[what] = begun;
    }

    /// It is done, or she has given it up.
    public void End(string what) => all.Remove(what);
}
