namespace Hemline.GameServer;

/// Lets those who want the same thing pass one after the other, and no more than there is room for at once. Nothing is kept of a name for which nobody waits.
public sealed class Turns(int room)
{
    readonly Dictionary<string, Turn> taken = [];
    readonly SemaphoreSlim free = new(room);

    public async Task<T> Wait<T>(string name, Func<T> work)
    {
        var turn = Enter(name);
        await turn.Free.WaitAsync();
        await free.WaitAsync();
        try
        {
            return work();
        }
        finally
        {
            free.Release();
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
