namespace Hemline;

/// A drawer of a table in the workshop: the recipes for one kind of clothes, or for one heroine.
public sealed record Drawer(string Name, string Icon, Func<IEnumerable<Recipe>> Open, string Portrait = "")
{
    /// One for each kind of clothes.
    public static IEnumerable<Drawer> ForClothes(Func<EquipType[], IEnumerable<Recipe>> open) =>
        from category in EquipItemTypeCategoryTemplate.Categories
        orderby category.SortId
        select new Drawer(category.Name, category.Icon, () => open(category.EquipTypes));
}

/// What she holds at a table, and how many of it she wants: exactly so many, if somebody has sent her for them.
public sealed record WorkOrder(int Recipe = 0, int Piece = 0, int Count = 1, bool IsFixed = false, ItemTarget? Target = null);

/// One table of the workshop while she stands there: its drawers, the piece that she has in mind, and the heroine who wears it.
public sealed class Workbench : Scope
{
    /// How long a piece is worked on before one may look.
    public const float WorkingTime = 1.7f;

    Recipe[] all = [];
    HashSet<Drawer> ready = [];
    ItemTarget? target;

    /// The recipe to which she comes back when a search that has found nothing ends.
    int latest;

    public Workbench(IEnumerable<Drawer> drawers, WorkOrder wanted)
    {
        Model = Own(new CharacterModel(Player.Me.CurrentShowCharacter, canBeDressed: true));
        target = wanted.Target;
        Drawers = [.. drawers.Where(drawer => drawer.Open().Any())];
        Sort();
        // She begins with something that can be made, best of all with something new.
        if (Drawers.MaxBy(drawer => !IsReady(drawer) ? 0 : drawer.Open().First().Owned > 0 ? 1 : 2) is { } first) Open(first);
        Fetch(wanted);
        Dress();
    }

    public CharacterModel Model { get; }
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

    /// By this she finds everything as she left it.
    public WorkOrder Left => new(Chosen?.Id ?? 0, 0, Count, IsCountFixed, target);

    /// Something in it can be made now.
    public bool IsReady(Drawer drawer) => ready.Contains(drawer);

    void Sort() => ready = [.. Drawers.Where(drawer => drawer.Open().Any(recipe => recipe.IsReady))];

    /// How many she wants goes with her from drawer to drawer.
    void Open(Drawer drawer)
    {
        Drawer = drawer;
        all = [.. drawer.Open()];
        Find();
    }

    public void Pull(Drawer drawer)
    {
        Open(drawer);
        Dress();
    }

    public void Choose(Recipe recipe)
    {
        Chosen = recipe;
        (Count, IsCountFixed) = (1, false);
        Dress();
    }

    public void SetCount(int count) => Count = Math.Clamp(count, 1, Most);

    void Dress() => Model.TryOn(Chosen is { } recipe ? [recipe.TargetEquip] : []);

    /// What she held when she left, or else the piece for which somebody has sent her.
    void Fetch(WorkOrder wanted)
    {
        Func<Recipe, bool> isWanted = wanted.Recipe > 0 ? recipe => recipe.Id == wanted.Recipe : recipe => recipe.TargetEquip.TemplateID == wanted.Piece;
        if (Array.Find(Drawers, drawer => drawer.Open().Any(isWanted)) is not { } place) return;
        Open(place);
        Chosen = Recipes.First(isWanted);
        IsCountFixed = false;
        (Count, IsCountFixed) = (wanted.IsFixed ? Math.Max(1, wanted.Count) : Math.Clamp(wanted.Count, 1, Most), wanted.IsFixed);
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

    /// Sends the recipe's number and how many, and shows what has become of it. Then there is room for another one, if anything is left to make it from.
    public async void Make(Func<int, int, Task<TemplateIDNumber>> send, string sound, Action<TemplateIDNumber> show)
    {
        IsBusy = true;
        try
        {
            var made = await Call(send(Chosen!.Id, Count));
            AudioManager.Instance.PlaySound($"sound/effects/{sound}");
            await Seconds(WorkingTime);
            show(made);
            if (target?.TellIfReached() == true) target = null;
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
        Dress();
    }

    void Find()
    {
        var fitting = EquipItemManager.SearchEquip(all.Select(recipe => recipe.TargetEquip), Search).ToHashSet();
        Recipes = Array.FindAll(all, recipe => fitting.Contains(recipe.TargetEquip));
        latest = Chosen?.Id ?? latest;
        if (!Recipes.Contains(Chosen)) Chosen = Recipes.FirstOrDefault(recipe => recipe.Id == latest) ?? Recipes.FirstOrDefault();
        IsCountFixed = false;
        SetCount(Count);
    }
}
