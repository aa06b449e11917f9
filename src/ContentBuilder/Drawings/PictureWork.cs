/*
 * Decides in which order sheets, item icons and portraits are made, and leaves the drawing to the
 * studio. Make serves the names that somebody asked for; MakeRest does what is left and stops when
 * disturbed, so that a later call can go on from there. In both, sheets come first, because icons
 * and portraits are put together from drawings on them. What the studio already has is skipped.
 */
using SkiaSharp;

namespace Hemline.ContentBuilding;

/// All pictures of the game: what somebody waits for is made first.
sealed class PictureWork(Studio studio, SheetPlan[] plans, IGrouping<string, Drawing>[] items, Dictionary<string, SKRectI> cuts, Portrait[] portraits)
{
    /// <summary>
    /// If a drawing is on several plans, the first one counts; ToDictionary would throw at the
    /// second.
    /// </summary>
    readonly Dictionary<string, SheetPlan> planOf =
        plans.SelectMany(plan => plan.Drawings, (plan, drawing) => (drawing.Path, plan)).DistinctBy(found => found.Path).ToDictionary(found => found.Path, found => found.plan);

    public IEnumerable<string> Names => planOf.Keys.Concat(items.Select(item => Studio.IconOf(item.Key))).Concat(portraits.Select(portrait => portrait.Path));

    /// How large it will be when it is drawn.
    public SKSizeI CanvasOf(string name) =>
        planOf.TryGetValue(name, out var plan) ? plan.Drawings.First(drawing => drawing.Path == name).Canvas
        : Array.Find(portraits, portrait => portrait.Path == name) is { } portrait ? new(portrait.Width, portrait.Height)
        : new(Studio.IconSide, Studio.IconSide);

    public IEnumerable<Sheet> Sheets => studio.Sheets;

    public void LeaveOneCore() => studio.LeaveOneCore();

    int first;
    public DrawingProgress Progress => new(studio.Done, first, plans.Length + items.Length + portraits.Length);

    /// Those whose names begin so, and what they are put together from.
    public void Make(IReadOnlyCollection<string> starts)
    {
        Portrait[] composed = [.. portraits.Where(portrait => IsWanted(portrait.Path))];
        IGrouping<string, Drawing>[] icons = [.. items.Where(item => IsWanted(Studio.IconOf(item.Key)))];
        // A layer that is on no plan throws as soon as the sheets are listed.
        var parts = composed.SelectMany(portrait => portrait.Layers).Concat(icons.SelectMany(icon => icon).Select(drawing => drawing.Path)).Select(layer => planOf[layer]);
        // Union keeps a sheet from being drawn twice when it is both asked for and needed as a
        // part.
        SheetPlan[] sheets = [.. plans.Where(plan => plan.Drawings.Any(drawing => IsWanted(drawing.Path))).Union(parts).Where(IsToDo)];
        // Set by the first call that finds work, and kept from then on.
        if (first == 0) first = sheets.Length + icons.Length + composed.Length;
        studio.Draw(sheets);
        Parallel.Invoke(() => studio.DrawIcons(icons, cuts), () => studio.Compose(composed));

        bool IsWanted(string path) => !studio.Has(path) && starts.Any(start => path.StartsWith(start, StringComparison.Ordinal));
    }

    /// All that is left. False if somebody waits for something before it is done.
    public bool MakeRest(Func<bool> isDisturbed)
    {
        studio.Draw(Undisturbed(plans.Where(IsToDo)));
        if (isDisturbed()) return false;
        Parallel.Invoke(
            () => studio.DrawIcons(Undisturbed(items.Where(item => !studio.Has(Studio.IconOf(item.Key)))), cuts),
            () => studio.Compose(Undisturbed(portraits.Where(portrait => !studio.Has(portrait.Path)))));
        if (isDisturbed()) return false;
        studio.PackIcons(items);
        return true;

        // ToArray settles the list before work begins, because the filters ask what the studio
        // has, and that grows meanwhile.
        IEnumerable<T> Undisturbed<T>(IEnumerable<T> things) => things.ToArray().TakeWhile(_ => !isDisturbed());
    }

    /// <summary>
    /// The first drawing speaks for its whole sheet, so a plan must have at least one.
    /// </summary>
    bool IsToDo(SheetPlan plan) => !studio.Has(plan.Drawings[0].Path);
}
