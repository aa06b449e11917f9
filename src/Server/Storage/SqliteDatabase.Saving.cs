using System.Runtime.ExceptionServices;

namespace Hemline.GameServer;

/// Only one can write, and waking up takes as long as saving. So whoever's turn it is saves for all who wait by then.
public sealed partial class SqliteDatabase
{
    readonly Queue<Order> waiting = [];
    bool isSaving;

    void Save(Order mine)
    {
        bool isFirst;
        lock (waiting)
        {
            waiting.Enqueue(mine);
            (isFirst, isSaving) = (!isSaving, true);
        }
        if (!isFirst) mine.Turn.Wait();
        if (!mine.IsDone) SaveAll();
        mine.Error?.Throw();
    }

    void SaveAll()
    {
        Order[] orders;
        lock (waiting)
        {
            orders = [.. waiting];
            waiting.Clear();
        }
        lock (writing) SaveTogether(orders);
        lock (waiting)
            if (waiting.TryPeek(out var next)) next.Turn.Set();
            else isSaving = false;
        foreach (var order in orders)
        {
            order.IsDone = true;
            order.Turn.Set();
        }
    }

    /// Whoever can't be saved takes no other along.
    void SaveTogether(Order[] orders)
    {
        try
        {
            Write([.. orders.SelectMany(order => order.Changes)], Pen);
        }
        catch (Exception error)
        {
            if (orders is [var only]) only.Error = ExceptionDispatchInfo.Capture(error);
            else foreach (var order in orders) SaveTogether([order]);
        }
    }

    /// What one call changes. Its turn comes when it has been saved, or when it is to save.
    sealed record Order(IReadOnlyList<Change> Changes)
    {
        public ManualResetEventSlim Turn { get; } = new();
        public bool IsDone { get; set; }
        public ExceptionDispatchInfo? Error { get; set; }
    }
}
