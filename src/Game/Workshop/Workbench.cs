namespace Hemline;

/// A drawer of a table in the workshop: the recipes for one kind of clothes, or for one heroine.
public sealed record Drawer(string Name, string Icon, Func<IEnumerable<Recipe>> Open, string Portrait = "");

/// One table of the workshop: its drawers, and the piece that she has in mind.
public sealed class Workbench
{
    /// How long a piece is worked on before one may look.
    public const float WorkingTime = 1.7f;

    Recipe[] all = [];
    HashSet<Drawer> ready = [];

    public Workbench(IEnumerable<Drawer> drawers)
    {
        Drawers = [.. drawers.Where(drawer => drawer.Open().Any())];
        Sort();
        // She begins with something that can be made, best of all with something new.
        if (Drawers.MaxBy(drawer => !IsReady(drawer) ? 0 : drawer.Open().First().Owned > 0 ? 1 : 2) is { } first) Pull(first);
    }

    public Drawer[] Drawers { get; }
    public Drawer? Drawer { get; private set; }
    public Recipe[] Recipes { get; private set; } = [];
    public Recipe? Chosen { get; private set; }
    public SearchParam? Search { get; private set; }
    public int Count { get; private set; } = 1;

    /// A piece lies on the table, and no second one fits beside it.
    public bool IsBusy { get; private set; }

    /// Somebody has sent her for exactly so many.
    public bool IsCountFixed { get; private set; }

    public int Most => IsCountFixed ? Count : Chosen?.Most ?? 1;

    /// Something in it can be made now.
    public bool IsReady(Drawer drawer) => ready.Contains(drawer);

    void Sort() => ready = [.. Drawers.Where(drawer => drawer.Open().Any(recipe => recipe.IsReady))];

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

    /// By this she finds again what she has in her hand.
    public int Held => Chosen?.Id ?? 0;

    /// What she held when she left, or else the piece for which somebody has sent her.
    public void Fetch(int held, int piece, int count = 1, bool isFixed = false)
    {
        Func<Recipe, bool> wanted = held > 0 ? recipe => recipe.Id == held : recipe => recipe.TargetEquip.TemplateID == piece;
        if (Array.Find(Drawers, drawer => drawer.Open().Any(wanted)) is not { } place) return;
        Pull(place);
        Choose(Recipes.First(wanted));
        (Count, IsCountFixed) = (isFixed ? Math.Max(1, count) : Math.Clamp(count, 1, Most), isFixed);
    }

    /// Says what is missing, if anything is.
    public bool Lacks()
    {
        var missing = !Chosen!.Unlock ? Texts.UI_Compose.NotHaveBlueprint
            : !Chosen.HasMaterials(Count) ? Chosen.LacksSecond(Count) ? Texts.UI_Compose.NeedsSecond : Texts.UI_Compose.NotHaveEnoughCostItem
            : !Chosen.HasMoney(Count) ? Texts.Common.NoEnoughGold : null;
        if (missing == null) return false;
        MessageBox.ShowRoll(missing);
        AudioManager.Instance.PlaySound("sound/effects/not_possible");
        return true;
    }

    /// Sends the recipe's number and how many. When the piece is ready, there is room for another one if anything is left to make it from.
    public async Task<T> Make<T>(Func<int, int, Task<T>> send, string sound)
    {
        IsBusy = true;
        try
        {
            var reply = await send(Chosen!.Id, Count);
            AudioManager.Instance.PlaySound($"sound/effects/{sound}");
            await Loop.Seconds(WorkingTime);
            return reply;
        }
        finally
        {
            IsBusy = false;
            Sort();
            if (!IsCountFixed) SetCount(Count);
        }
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
