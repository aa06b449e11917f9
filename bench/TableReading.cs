using System.Buffers.Binary;
using System.Diagnostics;
using System.Text;

namespace Hemline.Bench;

/// Reads a table of 50,000 items, beside code that does nothing but read the same bytes into the same rows.
public static class TableReading
{
    const int Rows = 50_000, Runs = 25;

    public static int Measure()
    {
        var table = new ItemTemplate();
        for (var id = 1; id <= Rows; id++)
            table.Add(new(ItemUseType.Manual, id, $"Item.{id}", $"Item.{id}.Description", ItemType.Material, "icons/items/silk", id % 6, $"{id},5", "", "", "", "", "", "", 1, 0));
        var bytes = table.ToBinary();

        var (ours, bare) = (new double[Runs], new double[Runs]);
        var (oursTakes, bareTakes) = (0L, 0L);
        // In turn, and until both are compiled as well as they can be.
        for (var run = 0; run < 2 * Runs; run++)
        {
            (ours[run % Runs], oursTakes) = Time(() => new ItemTemplate().ReadBinary(bytes));
            (bare[run % Runs], bareTakes) = Time(() => ReadBare(bytes));
        }
        var (oursTime, bareTime) = (Undisturbed(ours), Undisturbed(bare));
        Console.WriteLine($"{Rows:N0} rows, {bytes.Length / 1e6:F1} MB: {oursTime:F1} ms, bare {bareTime:F1} ms, {oursTime / bareTime:F2} ×; {oursTakes / 1e6:F1} MB taken, bare {bareTakes / 1e6:F1} MB");
        return oursTime <= bareTime * 1.5 ? 0 : 1;
    }

    /// As fast as it can be written by hand for this one table.
    static List<ItemTemplateData> ReadBare(byte[] bytes)
    {
        var (at, rows) = (0, new List<ItemTemplateData>(Rows));
        while (at < bytes.Length - 1)
        {
            at++;
            rows.Add(new((ItemUseType)Number(), Number(), Text(), Text(), (ItemType)Number(), Text(), Number(),
                Text(), Text(), Text(), Text(), Text(), Text(), Text(), Number(), (uint)Number() | (ulong)(uint)Number() << 32));
        }
        return rows;

        int Number() => BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan((at += 4) - 4));

        string Text()
        {
            var length = Number();
            return Encoding.UTF8.GetString(bytes.AsSpan((at += length) - length, length));
        }
    }

    /// How long it takes, and how much memory.
    static (double Milliseconds, long Bytes) Time(Action read)
    {
        GC.Collect();
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        var clock = Stopwatch.StartNew();
        read();
        return (clock.Elapsed.TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - bytes);
    }

    /// Without those that had to wait for other programs.
    static double Undisturbed(double[] times) => times.Order().ElementAt(times.Length / 10);
}
