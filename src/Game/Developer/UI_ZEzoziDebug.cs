namespace Hemline;

/// A picture that is in memory, and how many widgets show it.
public readonly record struct PictureInUse(int Shown, string Path);

public partial class UI_ZEzoziDebug
{
    PictureInUse[] all = [];

    protected override void OnOpening() => all = pictures ?? Count();

    static PictureInUse[] Count()
    {
        var shown = UIManager.Windows.Where(window => window.Root != null).SelectMany(window => All(window.Root)).OfType<Picture>()
            .Where(picture => picture is { IsSeen: true, Path: not null }).CountBy(picture => picture.Path!).ToDictionary();
        return [.. Pictures.Loaded.Order(StringComparer.Ordinal).Select(path => new PictureInUse(shown.GetValueOrDefault(path), path))];
    }

    static IEnumerable<Widget> All(Widget widget) => widget.Children.SelectMany(All).Prepend(widget);
}
