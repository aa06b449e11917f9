namespace Hemline;

/// A drawer of a table in the workshop: the recipes for one kind of clothes, or for one heroine.
public sealed record Drawer(int ID, string Name, string Icon, Func<IEnumerable<Recipe>> Open);

/// One table of the workshop: its drawers, and the piece that she has in mind.
public sealed class Workbench
{
    Recipe[] all = [];

    public Workbench(IEnumerable<Drawer> drawers)
    {
        Drawers = [.. drawers.Where(drawer => drawer.Open().Any())];
        if (Drawers is [var first, ..]) Pull(first);
    }

    public Drawer[] Drawers { get; }
    public Drawer? Drawer { get; private set; }
    public Recipe[] Recipes { get; private set; } = [];
    public Recipe? Chosen { get; private set; }
    public SearchParam? Search { get; private set; }
    public int Count { get; private set; } = 1;

    /// Somebody has sent her for exactly so many.
    public bool IsCountFixed { get; private set; }

    public int Most => IsCountFixed ? Count : Chosen?.Most ?? 1;

    /// How many she wants goes with her from drawer to drawer.
    public void Pull(Drawer drawer)
    {
        Drawer = drawer;
        all = [.. drawer.Open()];
        Find();
    }

    public void Choose(Recipe recipe)
    {
        Chosen = recipe;
        (Count, IsCountFixed) = (1, false);
    }

    public void SetCount(int count) => Count = Math.Clamp(count, 1, Most);

    /// What she held when she left, or what somebody has sent her for. False if no drawer has it.
    public bool Fetch(Func<Recipe, bool> wanted, int count, bool isFixed = false)
    {
        foreach (var drawer in Drawers)
            if (drawer.Open().Any(wanted))
            {
                Search = null;
                Pull(drawer);
                Choose(Recipes.First(wanted));
                (Count, IsCountFixed) = (isFixed ? Math.Max(1, count) : Math.Clamp(count, 1, Most), isFixed);
                return true;
            }
        return false;
    }

    /// Nothing is lost with a search that finds nothing: the drawer says so, and the search can be ended.
    public void Look(SearchParam? search)
    {
        Search = search;
        Find();
    }

    void Find()
    {
        var fitting = EquipItemManager.SearchEquip(all.Select(recipe => recipe.TargetEquip), Search).ToHashSet();
        Recipes = Array.FindAll(all, recipe => fitting.Contains(recipe.TargetEquip));
        if (!Recipes.Contains(Chosen)) Chosen = Recipes.FirstOrDefault(recipe => recipe.Id == Chosen?.Id) ?? Recipes.FirstOrDefault();
        IsCountFixed = false;
        SetCount(Count);
    }
}
