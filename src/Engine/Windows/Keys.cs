using SkiaSharp;

namespace Hemline;

public enum Key { Enter, Space, Left, Right, Up, Down, Next, Previous }

/// The keyboard. Whatever it presses takes a touch in its middle, so keys can do only what a finger can.
public static class Keys
{
    /// What fills more of the screen than that is a place to touch, not a thing to choose.
    const float Largest = 0.6f;

    const float Margin = 8, Corner = 28, Aside = 2.5f, Least = 8;

    static readonly string[] earlier = ["back", "arrow-left"], later = ["next", "arrow-right"];
    static readonly SKPaint halo = new() { IsAntialias = true, IsStroke = true, StrokeWidth = 10, Color = SKColors.White.WithAlpha(160) };
    static readonly SKPaint thread = new()
    {
        IsAntialias = true,
        IsStroke = true,
        StrokeWidth = 6,
        StrokeCap = SKStrokeCap.Round,
    };

    static readonly SKPathEffect stitches = SKPathEffect.CreateDash([18, 13], 0);

    /// Around this a thread is tacked: the next press is for it.
    static Widget? marked;
    static bool isTouching;

    /// Enter has taken it, and the next arrow pulls it aside.
    static bool isTaken;

    static Widget? Marked => marked is { IsSeen: true } && UIManager.IsOn(marked) && IsInReach(marked) ? marked : null;

    public static void Press(Key key)
    {
        Ambience.Wake();
        if (Pointer.IsBlocked) return;
        if (key == Key.Space)
        {
            // It reads on, whatever the arrows have marked.
            if (IsRead) Mark(null);
            key = Key.Enter;
        }
        if (key == Key.Enter && Pointer.Focus != null)
        {
            // Her line is written.
            Pointer.LeaveLine();
            Mark(null);
        }
        if (isTaken && Marked is { } taken) Pull(taken, key);
        else if (key == Key.Enter) Enter();
        else if (key is Key.Left or Key.Right && PageArrow(key) is { } arrow) Touch(arrow);
        else if (key is Key.Right or Key.Down && IsRead && (Marked == null || Neighbour(Marked, key) == null))
        {
            Mark(null);
            Enter();
        }
        else Move(key);
    }

    /// The thread comes off as soon as a finger is there again.
    internal static void Forget()
    {
        if (!isTouching) Mark(null);
    }

    static void Mark(Widget? widget)
    {
        if (marked == widget) return;
        (marked, isTaken) = (widget, false);
        Screen.IsOld = true;
    }

    /// What is marked, or what the topmost window is there for. Of several such things, or where nothing comes before the others, the first is only marked;
    /// so is what she may regret.
    static void Enter()
    {
        if (Marked is { } chosen)
        {
            // Whoever buys it again is asked again.
            if (chosen.Twice) Mark(null);
            Touch(chosen);
            isTaken = chosen.Parent is IPulled { HasTaken: true };
            return;
        }
        if (Asking(out var main) is not { } window) Move(Key.Next);
        else if (main is [{ Twice: false } only]) Touch(only);
        else if (main.Count > 0) Mark(main[0]);
        // What isn't there yet may come with the next line of a story. In a pop-up that has done its work nothing comes any more.
        else if (window is { Layer: UILayer.Popup, IsAllShown: true } && !Exists(window.Root, widget => widget is { Main: true, IsSeen: true, Enabled: true })) window.Back();
    }

    /// The topmost window that is there for something, and what that is now.
    static UIWindow? Asking(out List<Widget> main)
    {
        main = [];
        // What lies over everything else comes before it.
        var cover = Pointer.Hit(Screen.Width / 2, Screen.Height / 2)?.Top;
        for (var i = UIManager.Windows.Count - 1; i >= 0; i--)
        {
            // The guide stands back while something lies over what it shows.
            if (UIManager.Windows[i] is not { IsBuilt: true, IsInPassing: false } window || window is { Stays: true, AnswersBack: false }) continue;
            Gather(window.Root, main, widget => widget.Main && IsInReach(widget));
            if (main.Count > 0 || Exists(window.Root, widget => widget.WasMain)) return window;
            if (window.Root == cover) break;
        }
        return null;
    }

    /// A window that is tapped anywhere to go on, as a story: there the arrows that lead on do the same, also between two lines.
    static bool IsRead => Asking(out var main) is { } window && (main.Count > 0 ? main is [var only] && IsWide(only) : Exists(window.Root, widget => widget.WasMain && IsWide(widget)));

    static bool IsWide(Widget widget)
    {
        var place = widget.PlaceOnScreen;
        return place.Width * place.Height >= Screen.Width * Screen.Height * Largest;
    }

    static bool Exists(Widget widget, Predicate<Widget> isMeant) => isMeant(widget) || widget.Children.Exists(child => Exists(child, isMeant));

    static void Touch(Widget widget, float pullX = 0, float pullY = 0)
    {
        var place = widget.PlaceOnScreen;
        isTouching = true;
        Pointer.Press(place.MidX, place.MidY);
        if ((pullX, pullY) != default) Pointer.Move(place.MidX + pullX * place.Width, place.MidY + pullY * place.Height);
        Pointer.Release();
        isTouching = false;
    }

    /// As far as its neighbour. Any other key leaves it where it is.
    static void Pull(Widget piece, Key key)
    {
        (isTaken, Screen.IsOld) = (false, true);
        var (x, y) = key switch { Key.Left => (-1, 0), Key.Right => (1, 0), Key.Up => (0, -1), Key.Down => (0, 1), _ => default };
        if ((x, y) != default) Touch(piece, x, y);
    }

    // Choosing

    static void Move(Key key)
    {
        if (Marked is ListView { Snap: true } wheel && wheel.IsSideways == key is Key.Left or Key.Right && key is not (Key.Next or Key.Previous))
        {
            wheel.Turn(key is Key.Right or Key.Down ? 1 : -1);
            return;
        }
        var all = Markable();
        if (all.Count == 0) return;
        var isTab = key is Key.Next or Key.Previous;
        if (isTab && Pointer.Focus is { } written && all.Contains(written) && Beside(written) is Input line) WriteOn(line);
        else if (Marked is not { } from) Mark(all.Find(widget => widget.Main) ?? all[0]);
        else if (isTab) Mark(Beside(from));
        else if (Neighbour(from, key) is { } next) Mark(next);

        Widget Beside(Widget widget) => all[(all.IndexOf(widget) + (key == Key.Next ? 1 : all.Count - 1)) % all.Count];
    }

    /// In the next line of a form.
    static void WriteOn(Input line)
    {
        Mark(null);
        Touch(line);
        line.Press(Edit.SelectAll, isSelecting: false);
    }

    static List<Widget> Markable()
    {
        List<Widget> all = [];
        foreach (var window in UIManager.Windows)
            if (window is { IsBuilt: true, IsInPassing: false }) Gather(window.Root, all, CanBeMarked);
        return all;
    }

    static Widget? Neighbour(Widget from, Key key)
    {
        return Markable().Where(widget => widget != from && Far(widget) < float.MaxValue).MinBy(Far);

        float Far(Widget widget) => Distance(from.PlaceOnScreen, widget.PlaceOnScreen, key);
    }

    /// How far it is in that direction; what lies aside is further.
    static float Distance(SKRect from, SKRect to, Key key)
    {
        var (x, y) = (to.MidX - from.MidX, to.MidY - from.MidY);
        var (along, aside) = key switch { Key.Left => (-x, y), Key.Right => (x, y), Key.Up => (-y, x), _ => (y, x) };
        return along < Least ? float.MaxValue : along + Math.Abs(aside) * Aside;
    }

    static bool CanBeMarked(Widget widget) =>
        (widget.Click != null || widget.Parent is IPulled || widget is Input or ListView { Snap: true, Count: > 1 }) && !IsWide(widget) && IsInReach(widget);

    /// Whether a touch in its middle would be for it, or for what it points out in a window below.
    static bool IsInReach(Widget widget)
    {
        var place = widget.PlaceOnScreen;
        if (!widget.Enabled || place.IsEmpty || !new SKRect(0, 0, Screen.Width, Screen.Height).Contains(place.MidX, place.MidY)) return false;
        if (Pointer.Hit(place.MidX, place.MidY) is not { } hit) return false;
        return hit.Top == widget.Top ? WidgetPath.IsOnPath(hit, widget) || hit is IPulled && hit == widget.Parent : widget.Click == null && IsBelow(hit.Top, widget.Top);
    }

    static bool IsBelow(Widget one, Widget other)
    {
        foreach (var window in UIManager.Windows)
            if (window.IsBuilt && (window.Root == one || window.Root == other)) return window.Root == one;
        return false;
    }

    /// Where two arrows stand side by side, they turn pages.
    static Widget? PageArrow(Key key)
    {
        var (wanted, other) = key == Key.Left ? (earlier, later) : (later, earlier);
        for (var i = UIManager.Windows.Count - 1; i >= 0; i--)
        {
            if (UIManager.Windows[i] is not { IsBuilt: true, IsInPassing: false } window) continue;
            List<Widget> arrows = [];
            Gather(window.Root, arrows, widget => widget is Button && wanted.Contains(widget.Icon) && widget.Parent!.Children.Exists(beside => beside is Button && other.Contains(beside.Icon)) && IsInReach(widget));
            if (arrows.Count > 0) return arrows[0];
        }
        return null;
    }

    static void Gather(Widget widget, List<Widget> found, Predicate<Widget> isMeant)
    {
        if (!widget.Show) return;
        if (isMeant(widget)) found.Add(widget);
        foreach (var child in widget.Children) Gather(child, found, isMeant);
    }

    internal static void Draw(SKCanvas canvas)
    {
        if (marked == null) return;
        if (Marked == null)
        {
            marked = null;
            return;
        }
        using var seam = new SKRoundRect(SKRect.Inflate(marked.PlaceOnScreen, Margin, Margin), Corner);
        canvas.DrawRoundRect(seam, halo);
        (thread.Color, thread.PathEffect) = (Look.Colour("mulberry"), isTaken ? null : stitches);
        canvas.DrawRoundRect(seam, thread);
    }
}
