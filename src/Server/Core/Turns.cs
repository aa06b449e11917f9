namespace Hemline.GameServer;

/// Lets those who want the same thing pass one after the other. Nothing is kept of a name for which nobody waits.
public sealed class Turns
{
    readonly Dictionary<string, Turn> taken = [];

    public async Task<T> Wait<T>(string name, Func<T> work)
    {
        var turn = Enter(name);
        await turn.Free.WaitAsync();
        try
        {
            return work();
        }
        finally
        {
            turn.Free.Release();
            Leave(name, turn);
        }
    }

    Turn Enter(string name)
    {
        lock (taken)
        {
            if (!taken.TryGetValue(name, out var turn)) taken[name] = turn = new();
            turn.Guests++;
            return turn;
        }
    }

    void Leave(string name, Turn turn)
    {
        lock (taken)
            if (--turn.Guests == 0) taken.Remove(name);
    }

    sealed class Turn
    {
        public readonly SemaphoreSlim Free = new(1);
        public int Guests;
    }
}
