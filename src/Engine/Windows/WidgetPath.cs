namespace Hemline;

/// "UI_Mission/MissionList[2]/btnGet": how tours, tests and the guide name a widget, here in the row of the third entry.
/// Where entries come and go, "Banners[ID=2602]" says which is meant.
public static class WidgetPath
{
    /// Above and below a page, bars can lie over what stands in it.
    const float Bars = 300;

    /// Null if it isn't there. A name that no window has is told; a list that is too short is no mistake.
    /// Lists scroll to the entry unless they are only asked whether it is in sight.
    public static Widget? Find(string path, out string? mistake, bool isScrolling = true)
    {
        var steps = path.Split('/');
        mistake = null;
        if (UIManager.Windows.FirstOrDefault(window => window.UIName == steps[0]) is not { IsBuilt: true } window)
        {
            mistake = UIManager.Windows.Any(one => one.UIName == steps[0]) ? $"{steps[0]} is still opening: wait for it" : $"{steps[0]} isn't open; open are {string.Join(", ", UIManager.Windows.Select(window => window.UIName))}";
            return null;
        }
        var widget = window.Root;
        foreach (var step in steps.Skip(1))
        {
            var name = step.Split('[')[0];
            if (widget.Find(name) is not { } found)
            {
                mistake = $"there is no {name} in {path}";
                return null;
            }
            widget = found;
            if (name == step) continue;
            if (widget is not ListView list)
            {
                mistake = $"{name} is no list";
                return null;
            }
            var which = step[(name.Length + 1)..^1];
            var index = which.Split('=') is [var property, var value] ? list.IndexOf(property, value) : int.Parse(which);
            if (index < 0 || index >= list.Count) return null;
            if (isScrolling) list.ScrollTo(index);
            if (list.RowOf(index) is not { } row) return null;
            widget = row.Root;
        }
        return widget;
    }

    /// As tours would name it.
    public static string Of(Widget? widget)
    {
        var path = "";
        for (var at = widget; at != null; at = at.Parent)
        {
            if (at.Parent is ListView list) path = $"{list.Name}[{list.IndexOf(at)}]{(path == "" ? "" : "/")}{path}";
            else if (at.Name != "" && at is not ListView) path = $"{at.Name}{(path == "" ? "" : "/")}{path}";
        }
        return path == "" ? "nothing that has a name" : path;
    }

    /// Whatever scrolls around it brings it to where a finger reaches it.
    public static void BringIntoSight(Widget widget)
    {
        BringIntoSight(widget, covered: 0);
        if (IsCovered(widget, out _)) BringIntoSight(widget, Bars);
    }

    static void BringIntoSight(Widget widget, float covered)
    {
        for (var around = widget.Parent; around != null; around = around.Parent) (around as Scroll)?.BringIntoSight(widget, covered);
    }

    /// Whether a finger could press it now, if that window weren't there.
    public static bool IsInReach(Widget widget, UIWindow below) =>
        widget is { IsSeen: true, Enabled: true } && UIManager.IsOn(widget) && !IsMoving(widget) && !IsCovered(widget, out _, below);

    /// It is still flying in.
    public static bool IsMoving(Widget widget) => Motions.AreUnderWay(widget);

    /// Another would take the touch in its place. Only what lies below that window counts, if one is named.
    public static bool IsCovered(Widget widget, out Widget? other, UIWindow? below = null)
    {
        other = Pointer.Hit(widget.PlaceOnScreen.MidX, widget.PlaceOnScreen.MidY, below);
        return !IsOnPath(other, widget) && !IsOnPath(widget, other);
    }

    /// Whether the one is the other, or stands in it.
    public static bool IsOnPath(Widget? from, Widget? to)
    {
        for (; from != null; from = from.Parent)
            if (from == to) return true;
        return false;
    }
}
