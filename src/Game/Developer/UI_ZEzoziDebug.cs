namespace Hemline;

public partial class UI_ZEzoziDebug
{
    readonly (int shown, string path)[] pictures = Count();

    static (int, string)[] Count()
    {
        var shown = UIManager.Windows.Where(window => window.Root != null).SelectMany(window => All(window.Root)).OfType<Picture>()
            .Where(picture => picture is { IsSeen: true, Path: not null }).CountBy(picture => picture.Path!).ToDictionary();
        return [.. Pictures.Loaded.Order(StringComparer.Ordinal).Select(path => (shown.GetValueOrDefault(path), path))];
    }

    static IEnumerable<Widget> All(Widget widget) => widget.Children.SelectMany(All).Prepend(widget);
}
