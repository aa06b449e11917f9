/*
 * Runs the game in a real window and records what each frame costs. AtHome sets up window, folder
 * and server, GoHome brings the player to the city, and then the given measurement runs.
 * Everything waits through Until, which calls Frame again and again; Frame adds to the static list
 * of frames, and Tell prints the longest and empties it. Contests uses the same helpers. As the
 * state is static, one measurement runs at a time.
 */
using System.Diagnostics;

namespace Hemline.Bench;

/// What a player feels in the dressing room, in a real window: how soon it is there, and its longest frames.
static class Dressing
{
    const double FrameMilliseconds = 16;

    static readonly List<(double Game, double Drawing, double NewMegabytes, int NewPrograms, bool IsCovered)> frames = [];
    /// <summary>
    /// Programs counted up to the last frame; Frame takes the difference to learn how many are new.
    /// </summary>
    static int programs;
    static long last = Stopwatch.GetTimestamp();

    /// With more pieces than anybody owns, the list beside her is opened, scrolled and searched instead of dressing her.
    public static int Measure(int pieces = 0, string? shots = null) => AtHome(window =>
    {
        if (pieces > 0) Fill(pieces);

        for (var visit = 1; visit <= 2; visit++)
        {
            frames.Clear();
            var clock = Stopwatch.StartNew();
            Press(UIManager.GetUI<UI_MainCity>()!.Root.Find("BtnHome")!);
            Until(() => UIManager.IsOpen(nameof(UI_EquipList)) && !UIManager.IsOpen(nameof(UI_Loading)));
            var seen = clock.Elapsed.TotalSeconds;
            // The room may be seen while touches are still blocked, hence two times from one
            // clock.
            Until(() => !Pointer.IsBlocked);
            Tell($"visit {visit}: the room is seen after {seen:F2} s and takes touches after {clock.Elapsed.TotalSeconds:F2} s");

            // Rows 1 and 2 are pressed a second time after row 3, so a first change can be
            // compared with a repeated one.
            if (pieces > 0) Browse();
            else foreach (var piece in (int[])[0, 1, 2, 3, 1, 2])
            {
                // Lets the former change die down, so that its frames aren't counted for the next
                // piece.
                Until(() => false, seconds: 1);
                frames.Clear();
                var list = (ListView)UIManager.GetUI<UI_EquipList>()!.Root.Find("EquipList")!;
                var model = UIManager.GetUI<UI_EquipList>()!.characterModel;
                clock.Restart();
                Press(list.RowOf(piece)!.Root);
                // Until tests before it runs a frame, so this counts on the press having locked
                // the model already.
                Until(() => !model.IsLocked);
                var changed = clock.Elapsed.TotalMilliseconds;
                // The time is taken before this second, but its frames still belong to the line
                // that Tell prints.
                Until(() => false, seconds: 1);
                Tell($"  piece {piece} is on after {changed:F0} ms");
            }
            UIManager.Return();
            Until(() => UIManager.Scene == "MainCity" && !UIManager.IsOpen(nameof(UI_Loading)) && !Pointer.IsBlocked);
        }

        void Browse()
        {
            var list = (ListView)UIManager.GetUI<UI_EquipList>()!.Root.Find("EquipList")!;
            var place = list.PlaceOnScreen;
            Until(() => false, seconds: 1);
            frames.Clear();
            for (var pull = 0; pull < 8; pull++)
            {
                // One pull moves the finger 8 steps of 150, 1200 units upwards, with a frame after
                // each step. The half second after the release shows how the list runs on.
                Pointer.Press(place.MidX, place.Bottom - 100);
                for (var step = 1; step <= 8; step++)
                {
                    Pointer.Move(place.MidX, place.Bottom - 100 - step * 150);
                    Frame(window);
                }
                Pointer.Release();
                Until(() => false, seconds: 0.5);
            }
            Tell($"  {list.Count} pieces, {list.Position:F0} units scrolled in {frames.Count} frames");
            // Saved after Tell, so the picture's cost isn't in the printed frames.
            if (shots != null) window.Save(Path.Combine(shots, "scrolled.png"));

            frames.Clear();
            var clock = Stopwatch.StartNew();
            DressingEvents.Dress_Search_Event.Fire(SearchParam.ByName("lace"));
            // This single frame belongs to the measured time, including any pause that Frame makes
            // to keep its 16 ms.
            Frame(window);
            Tell($"  {list.Count} of them are found in {clock.Elapsed.TotalMilliseconds:F0} ms, drawn in the same frame");
            Until(() => false, seconds: 0.5);
            if (shots != null) window.Save(Path.Combine(shots, "found.png"));
        }

        void Until(Func<bool> isSo, double? seconds = null) => Dressing.Until(window, isSo, seconds);
    });

    /// A real window at home, with a server and a device of its own.
    internal static int AtHome(Action<NativeWindow> measure)
    {
        using var window = new NativeWindow(720, 1280);
        var device = Directory.CreateTempSubdirectory("hemline-");
        // Set before the server starts, which gets the same folder.
        Device.Folder = device.FullName;
        // The block ends the server before the folder is deleted under it.
        using (var server = new ServerProcess(Device.Folder, "--settled"))
        {
            GoHome(window, server.Address);
            measure(window);
        }
        device.Delete(recursive: true);
        return 0;
    }

    static void GoHome(NativeWindow window, Uri server)
    {
        LocalGame.Launch(server, GameStart.Delivery, stepped: false);
        Until(window, () => UI_Login2.CanStart);
        Press(UIManager.GetUI<UI_Login2>()!.Root.Find("StartButton")!);
        Until(window, () => UIManager.Scene == "MainCity" && !UIManager.IsOpen(nameof(UI_Loading)) && !Pointer.IsBlocked);
        // What she is told once a day would lie above all that is pressed.
        foreach (var row in EventRemindTemplate.All) EventRemindManager.SetShownToday(row, true);
        Until(window, () => false, seconds: 1);
        UIManager.Close(nameof(UI_EventRemind));
        Until(window, () => false, seconds: 2);
        // Start-up and login frames would otherwise appear in the first line of the measurement.
        frames.Clear();
    }

    /// What hasn't happened after a minute never will. Whoever names the seconds only lets them pass.
    internal static void Until(NativeWindow window, Func<bool> isSo, double? seconds = null)
    {
        const double Patience = 60;
        var clock = Stopwatch.StartNew();
        // The condition is tested first, so one that already holds costs no frame. A condition
        // that is never true, with seconds given, simply lets the game run that long.
        while (!isSo())
        {
            if (clock.Elapsed.TotalSeconds > (seconds ?? Patience))
            {
                if (seconds != null) return;
                // Names the open windows, since these tell where the game got stuck.
                throw new TimeoutException($"It goes no further; open are {string.Join(", ", UIManager.Windows.Select(open => open.UIName))}");
            }
            Frame(window);
        }
    }

    /// Copies of what there is, under numbers of their own.
    static void Fill(int pieces)
    {
        EquipItemTemplateData[] rows = [.. EquipItemTemplate.All.Where(row => !row.IsDefaultEquip)];
        // Counts on from what she owns, so pieces is the total: with 100 owned and 5000 wanted,
        // the copies get the numbers -100 to -4999. The rows are used in rotation, and with leaves
        // the table's own row unchanged.
        for (var number = EquipItemManager.Instance.GetItems().Count(); number < pieces; number++)
            EquipItemManager.Instance.AddEquipItem(new(rows[number % rows.Length] with { TemplateID = -number }) { Guid = -number, Num = 1 });
    }

    static void Frame(NativeWindow window)
    {
        // Sleeps for what is left of 16 ms since the last frame, rounded down: 9.7 becomes 9. A
        // frame that took longer is followed at once by the next.
        var left = FrameMilliseconds - Stopwatch.GetElapsedTime(last).TotalMilliseconds;
        if (left > 0) Thread.Sleep((int)left);
        // Measured after the sleep, so the game is told the time that really passed, not a fixed
        // step.
        var passed = Stopwatch.GetElapsedTime(last).TotalSeconds;
        last = Stopwatch.GetTimestamp();
        // Read after the sleep, so the pause isn't in the game's share.
        var start = ThisThread.Worked;
        Loop.Frame(passed);
        var game = ThisThread.Worked - start;
        start = ThisThread.Worked;
        // Taken after the game's part, so just what drawing adds is counted as new megabytes.
        var before = window.BytesOnCard;
        if (Screen.IsDue) window.Draw();
        var drawing = ThisThread.Worked - start;
        var learned = window.ProgramsOnCard - programs;
        programs += learned;
        frames.Add((game, drawing, (window.BytesOnCard - before) / 1e6, learned, UIManager.GetUI<UI_Loading>() is { IsOpen: true }));
    }

    internal static void Press(Widget widget)
    {
        // Goes through the pointer at the widget's middle, so whatever lies above would get the
        // press. Callers first wait until the widget is there and touches aren't blocked.
        var place = widget.PlaceOnScreen;
        Pointer.Press(place.MidX, place.MidY);
        Pointer.Release();
    }

    internal static void Tell(string what)
    {
        // Covered frames are listed apart, and only if there are some.
        Console.WriteLine($"{what}; longest frames, game and drawing (and what was new to the graphics card): {Longest(isCovered: false)}{(frames.Exists(frame => frame.IsCovered) ? $", behind the curtain {Longest(isCovered: true)}" : "")}");
        frames.Clear();
    }

    internal static void Forget() => frames.Clear();

    /// In milliseconds, of those that are seen.
    internal static double LongestSeen => frames.Where(frame => !frame.IsCovered).Select(frame => frame.Game + frame.Drawing).DefaultIfEmpty().Max();

    /// What comes behind the curtain holds nobody up but itself.
    static string Longest(bool isCovered) => string.Join(", ", frames.Where(frame => frame.IsCovered == isCovered)
        .OrderByDescending(frame => frame.Game + frame.Drawing).Take(4).Select(frame => $"{frame.Game:F0}+{frame.Drawing:F0} ms{(frame.NewMegabytes > 1 ? $" ({frame.NewMegabytes:F0} MB)" : "")}{(frame.NewPrograms > 0 ? $" ({frame.NewPrograms} programs)" : "")}"));
}
