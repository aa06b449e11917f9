/*
 * Plays the game against a server of its own by random touches, keys and words, and reports the
 * first thing that breaks. The static Play prepares a temporary device folder and the server, and
 * then an instance repeats its round: now and then go home, act once, check. Whatever it does
 * passes through Do, which keeps the list that is written out after a failure. All chance comes
 * from one seeded generator, so another draw anywhere changes everything that follows it. Failures
 * travel as exceptions up to the instance's Play, which turns them into a message.
 */
namespace Hemline;

/// Presses, drags, types and goes back at random. Finds what nobody thought of.
public sealed class Monkey
{
    const int StepsBetweenHomes = 40, TriesToGetHome = 60;
    const double Patience = 10;
    /// <summary>
    /// Words that input fields tend to stumble over: nothing, blanks, a character that takes two
    /// chars, markup, quotes, a negative number, one too large for an int, and a very long line.
    /// </summary>
    static readonly string[] words = ["Rosalind", "", "  ", "春🌸子", "<b>", "'; --", "0", "-1", "99999999999", new('W', 300)];

    readonly Random chance;
    readonly PlayedGame game;

    /// What it did, so that somebody can do it again.
    readonly List<string> done = [];

    /// Returns what went wrong, or null.
    public static string? Play(int seed, int steps, string shots, string language)
    {
        Directory.CreateDirectory(shots);
        var device = Directory.CreateTempSubdirectory("hemline-");
        Device.Folder = device.FullName;
        // It plays long enough for that.
        Device.GiveBackLargeBlocks();
        try
        {
            // The server is disposed when the try block is left, before the finally below deletes
            // the folder it works in.
            using var server = new ServerProcess(Device.Folder, "--developer", "--settled", "--seed", $"monkey {seed}");
            return new Monkey(seed, server, language).Play(steps, shots);
        }
        finally
        {
            device.Delete(recursive: true);
        }
    }

    Monkey(int seed, ServerProcess server, string language)
    {
        chance = new(seed);
        game = new(() => LocalGame.Launch(server.Address, GameStart.Delivery, stepped: true, language), "UI_Login2");
    }

    string? Play(int steps, string shots)
    {
        try
        {
            for (var step = 1; step <= steps; step++)
            {
                // True for steps 1, 41, 81 and so on, so each run begins with the way home.
                if (step % StepsBetweenHomes == 1) GoHome();
                Act();
                Check();
            }
            return null;
        }
        catch (Exception error)
        {
            PlayedGame.ShotNow(Path.Combine(shots, "failed.png"));
            File.WriteAllLines(Path.Combine(shots, "monkey.txt"), done);
            // The count includes the taps and keys of GoHome and the restarts, so it can be larger
            // than the number of steps asked for.
            return $"after {done.Count} steps, of which {shots}/monkey.txt has all: {string.Join(", ", done.TakeLast(8))}: {error.Message}";
        }
    }

    void Act()
    {
        var things = Things;
        // Of twenty numbers two go back, two drag and one types. The other fifteen tap, and so
        // does the 4 when no input can be pressed.
        switch (chance.Next(20))
        {
            case 0 or 1:
                Do("key Escape", UIManager.Back);
                break;
            case 2 or 3:
                // Both ends are drawn before Do is called, so the line in the list and the drag
                // itself have the same points.
                var (from, to) = (Somewhere, Somewhere);
                Do($"# drag from {from} to {to}", () => Drag(from, to));
                break;
            case 4 when things.OfType<Input>().FirstOrDefault() is { } line:
                var word = words[chance.Next(words.Length)];
                Do($"type {WidgetPath.Of(line)} \"{word}\"", () => line.TypeIn(word));
                break;
            default:
                if (things.Length > 0) Tap(things[chance.Next(things.Length)]);
                else game.Wait(1);
                break;
        }
    }

    void Tap(Widget widget) => Do($"tap {WidgetPath.Of(widget)}", () =>
    {
        var place = widget.PlaceOnScreen;
        Pointer.Press(place.MidX, place.MidY);
        Pointer.Release();
    });

    void Do(string line, Action action)
    {
        // Noted before it is done, so an action that throws is the last one in the list.
        done.Add(line);
        action();
        game.Wait(0.3);
    }

    (float X, float Y) Somewhere => (chance.Next((int)Screen.Width), chance.Next((int)Screen.Height));

    static void Drag((float X, float Y) from, (float X, float Y) to)
    {
        Pointer.Press(from.X, from.Y);
        // A frame after each move lets the game see a finger on its way and not one that jumps.
        for (var part = 0.1f; part <= 1; part += 0.1f)
        {
            Pointer.Move(from.X + (to.X - from.X) * part, from.Y + (to.Y - from.Y) * part);
            PlayedGame.Frame();
        }
        Pointer.Release();
    }

    /// Everything that a finger could press now.
    static Widget[] Things => [.. UIManager.Windows.Where(window => window.Root != null).SelectMany(window => Within(window.Root)).Where(CanBePressed)];

    /// <summary>
    /// Parents come before their children, and a hidden widget takes all its children with it.
    /// </summary>
    static IEnumerable<Widget> Within(Widget widget) => widget.Show ? widget.Children.SelectMany(Within).Prepend(widget) : [];

    static bool CanBePressed(Widget widget)
    {
        if (widget.Click == null && widget is not Input || !widget.Enabled) return false;
        var place = widget.PlaceOnScreen;
        // The topmost hit may be a label or picture inside the button, so its parents are tried
        // too. If something else covers the middle, the widget isn't among them and can't be
        // pressed. Tap presses this same point.
        for (var hit = Pointer.Hit(place.MidX, place.MidY); hit != null; hit = hit.Parent)
            if (hit == widget) return true;
        return false;
    }

    void Check()
    {
        // Runs frames only while touches are blocked, for ten seconds of the game's clock at most.
        for (var end = Clock.Time + Patience; Pointer.IsBlocked && Clock.Time < end;) PlayedGame.Frame();
        if (Pointer.IsBlocked) throw new PlayError($"the game has taken no touches for {Patience} seconds");
        // A door to a room that nobody has built yet.
        Loop.Errors.RemoveAll(error => error.Message.StartsWith("There is no template", StringComparison.Ordinal));
        // Comes before the look at IsOver, so a game that failed and ended is reported and not
        // just restarted.
        if (Loop.Errors.Count > 0) throw new PlayError($"the game's code failed: {Loop.Errors[0]}");
        // It has found the button that ends the game.
        if (!Global.IsOver) return;
        done.Add("restart");
        game.Restart();
    }

    /// Back and back again; where that does nothing, by what can be pressed. Whoever is asked whether she wants to leave gives each answer in turn, or she would stay for ever.
    void GoHome()
    {
        var (answers, isAsked) = (0, false);
        for (var attempt = 0; attempt < TriesToGetHome; attempt++)
        {
            var things = Things;
            if (things.Any(widget => WidgetPath.Of(widget).StartsWith("UI_MainCity/", StringComparison.Ordinal))) return;
            // A start button goes before everything else, since a restart in Check can lead away
            // from home again.
            if (things.FirstOrDefault(widget => widget.Name == "StartButton") is { } start) Tap(start);
            else if (isAsked && things.Length > 0)
            {
                // The counter outlives the question: with three things to press, the answers are
                // 0, 1, 2 and then 0 again.
                Tap(things[answers++ % things.Length]);
                isAsked = false;
            }
            else if (attempt % 4 < 3)
            {
                // Copied before going back, because only a window that wasn't open then counts as
                // a question.
                var before = UIManager.Windows.ToArray();
                Do("key Escape", UIManager.Back);
                isAsked = UIManager.Windows.Except(before).Any();
            }
            else if (things.Length > 0) Tap(things[chance.Next(things.Length)]);
            game.Wait(1);
            Check();
        }
        throw new PlayError($"home can't be reached from here; open are {string.Join(", ", UIManager.Windows.Select(window => window.UIName))}");
    }
}
