using System.Diagnostics;
using System.Text;
using SkiaSharp;

namespace Hemline.ContentBuilding;

/// Keeps the delivered content as new as the folder of the artists.
sealed class Workshop(string house, string deliveryRoot, Action<DrawingProgress>? tell = null)
{
    /// Editors and scripts save in several steps.
    static readonly TimeSpan quiet = TimeSpan.FromMilliseconds(40);

    static readonly TimeSpan betweenNews = TimeSpan.FromSeconds(0.2);

    static readonly string program = $"{typeof(Workshop).Module.ModuleVersionId} {typeof(Fault).Module.ModuleVersionId}";

    readonly string notes = deliveryRoot + ".notes", goodDrawings = deliveryRoot + ".good";
    readonly Memory memory = new(MemoryFolder);
    ContentFolder? before;

    public static string MemoryFolder => Path.Combine(House.Data, "drawn");

    /// What comes with the game lies beside what is delivered.
    public static string PackageOf(string deliveryRoot) => deliveryRoot + ".package";

    /// Builds, if anything changed since the last time, this program included. False if something is wrong.
    public bool Refresh(Orders? orders = null)
    {
        var content = new ContentFolder(house, before, before == null ? ReadGood() : null);
        var stamp = $"{program}\n{content.Stamp}\n";
        var report = ReportOf(stamp);
        if (report == null)
        {
            using var turn = TakeTurn();
            report = ReportOf(stamp) ?? Build(content, stamp, orders);
        }
        before = content;
        Console.Write(report);
        Console.WriteLine(BuilderProcess.Ready);
        return !report.Contains(": error: ");
    }

    /// What was wrong is still wrong, so it stands below the stamp. Null if something has changed since.
    string? ReportOf(string stamp)
    {
        var known = Directory.Exists(deliveryRoot) && Directory.Exists(PackageOf(deliveryRoot)) && File.Exists(notes) ? File.ReadAllText(notes) : "";
        return known.StartsWith(stamp, StringComparison.Ordinal) ? known[stamp.Length..] : null;
    }

    /// Games, tests and tours begin side by side: one of them builds, and the others find it done.
    FileStream TakeTurn()
    {
        var turn = deliveryRoot + ".turn";
        Directory.CreateDirectory(Path.GetDirectoryName(turn)!);
        while (true)
        {
            try
            {
                return new(turn, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
            }
            catch (IOException) when (File.Exists(turn))
            {
                Thread.Sleep(quiet);
            }
        }
    }

    string Build(ContentFolder content, string stamp, Orders? orders)
    {
        var clock = Stopwatch.StartNew();
        var delivery = new Delivery(deliveryRoot, TableKey.Read(house));
        memory.Begin();
        // Until all is there again, nobody may take the folder for finished.
        Files.Delete(notes);
        try
        {
            var build = new Build(content, memory, delivery, PackageOf(deliveryRoot), orders);
            Fault[] faults;
            using (new Timer(_ => Tell(build), null, betweenNews, betweenNews)) faults = build.Run();
            var report = string.Concat(faults.Select(fault => fault + "\n"));
            Files.Write(notes, Encoding.UTF8.GetBytes(stamp + report));
            Files.Write(goodDrawings, Encoding.UTF8.GetBytes(string.Join('\n', content.Good.Select(file => $"{file.Value} {file.Key}").Prepend(program))));
            memory.Tidy();
            StatusLine.Write(
                $"content built in {clock.Elapsed.TotalSeconds:F2} s: {memory.Made} pictures and sheets made, {delivery.Bytes / 1e6:F1} MB in all");
            return report;
        }
        catch (Exception e)
        {
            // Whoever draws goes on drawing; what was delivered before is still there.
            var found = string.Concat(content.Faults.Select(fault => fault + "\n"));
            return $"{found}content(1,1): error: the builder gave up, and nothing new is delivered: {(found == "" ? e : e.Message)}\n";
        }

        void Tell(Build build)
        {
            if (memory.HasMadeMany && build.Progress is { } progress) tell?.Invoke(progress);
        }
    }

    /// A start after a change of one table needn't read all drawings again. Another builder may have other rules.
    Dictionary<string, string>? ReadGood()
    {
        const int HashLength = 32;
        if (!File.Exists(goodDrawings) || File.ReadAllLines(goodDrawings) is not [var by, .. var files] || by != program) return null;
        return files.ToDictionary(file => file[(HashLength + 1)..], file => file[..HashLength]);
    }

    /// Ends with whoever started it, since the input closes then. Lines that come before name pictures for which a game waits.
    public void Stay(Orders? orders)
    {
        using var changed = new AutoResetEvent(false);
        var input = new Thread(() =>
        {
            while (Console.In.ReadLine() is { } name) orders?.Add(name);
            // Whatever is being drawn: all that is finished is remembered.
            Environment.Exit(0);
        });
        input.IsBackground = true;
        input.Start();

        // Before the first look, so that nothing is saved unseen.
        FileSystemWatcher?[] watchers = [.. ContentFolder.Roots(house).Select(root => Files.Watch(root.Path, "*", andBelow: true, () => changed.Set()))];
        while (true)
        {
            Refresh(orders);
            // The game beside it needs the memory more.
            SKGraphics.PurgeAllCaches();
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
            changed.WaitOne();
            while (changed.WaitOne(quiet)) { }
            // Nobody else holds them, so tidying up would take them along.
            GC.KeepAlive(watchers);
        }
    }
}
