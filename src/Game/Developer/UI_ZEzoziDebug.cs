/*
 * Shows which pictures and sounds are in use and how often. Count walks the widget trees of all
 * windows, adds what AudioManager is playing, and tallies by path. OnOpening prefers a list handed
 * to the window and counts only without one.
 */
namespace Hemline;

/// What is in memory, and how many widgets show it, or how often it sounds.
public readonly record struct AssetInUse(int Count, string Path)
{
    public bool IsSound => Path.StartsWith("sound/", StringComparison.Ordinal);
}

public partial class UI_ZEzoziDebug
{
    AssetInUse[] all = [];

    protected override void OnOpening() => all = assets ?? Count();

    static AssetInUse[] Count()
    {
        // Each layer of a figure counts for itself, so a picture in two layers counts twice.
        var used = UIManager.Windows.Where(window => window.Root != null).SelectMany(window => All(window.Root)).Where(widget => widget.IsSeen).SelectMany(PathsOf)
            .Concat(AudioManager.Instance.Playing).CountBy(path => path).ToDictionary();
        // The union keeps pictures that are loaded but seen nowhere, with 0, and also paths in use
        // that Loaded doesn't have, such as sounds.
        return [.. Pictures.Loaded.Union(used.Keys).Order(StringComparer.Ordinal).Select(path => new AssetInUse(used.GetValueOrDefault(path), path))];
    }

    static IEnumerable<Widget> All(Widget widget) => widget.Children.SelectMany(All).Prepend(widget);

    static IEnumerable<string> PathsOf(Widget widget) => widget switch
    {
        Picture { Path: { } path } => [path],
        Figure figure => figure.Layers.Select(layer => layer.Picture),
        _ => [],
    };
}
