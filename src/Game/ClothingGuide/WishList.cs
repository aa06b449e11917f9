namespace Hemline;

/// A piece that she wishes for.
public sealed record Wish(int TemplateID, bool IsOwned, bool IsReady)
{
    public Want Want => field ??= new(TemplateID, 1);
}

/// Clothes that she wishes for, which of them she counts in, and all that is missing for those. What she has counted out stays out, on this device.
public sealed class WishList
{
    readonly int[] pieces;
    readonly string key;
    readonly bool isAnew;
    int[] counted;
    Want[] all = [];

    /// Anew: also those that she has are to be made once more.
    public WishList(int[] pieces, string key, bool isAnew = false, int way = 0)
    {
        (this.pieces, this.key, this.isAnew) = (pieces, key, isAnew);
        counted = PlayerPrefsEX.HasKey(key, isGlobal: false) ? [.. PlayerPrefsEX.GetIntArray(key, isGlobal: false).Intersect(pieces)] : pieces;
        Way = ItemDropSearchTemplate.GetData(way);
        Refresh();
    }

    public Wish[] Pieces { get; private set; } = [];

    /// How far she is with all of them, in per cent.
    public int Share { get; private set; }

    /// Everything that is missing, whole pieces as well.
    public Want[] Wants { get; private set; } = [];

    /// What is missing to make her pieces. These themselves are seen already.
    public Want[] Materials { get; private set; } = [];

    /// She lacks something, and has counted out all of it.
    public bool IsLeftOut => Array.Exists(Pieces, wish => !wish.IsOwned) && !Array.Exists(Pieces, IsCounted);

    /// Nothing has to be found for what she counts in: she can begin to sew.
    public bool IsAllThere => Materials.Length == 0 && Array.TrueForAll(Pieces, wish => wish.IsReady || !IsCounted(wish));

    /// Only what is found that way is listed.
    public ItemDropSearchData? Way { get; private set; }

    /// What she has gone to look for.
    public int Sought { get; private set; }

    void Refresh()
    {
        var wishes = Array.ConvertAll(pieces, piece => new Wish(piece, !isAnew && ItemManager.Instance.HaveItem(piece), Want.CanBeMade(piece, isAnew)));
        Pieces = isAnew ? wishes : [.. wishes.OrderBy(wish => wish.IsOwned).ThenByDescending(wish => wish.IsReady).ThenBy(wish => wish.TemplateID)];
        Share = ClothingGuideManager.ShareOf(pieces);
        Gather();
    }

    public bool IsCounted(Wish wish) => !wish.IsOwned && counted.Contains(wish.TemplateID);

    /// Whether she looks for it now, and that way.
    public bool IsSought(Wish wish) => wish.IsOwned || IsCounted(wish) && (Way == null || wish.Want.IsFoundBy(Way));

    public void Count(Wish wish)
    {
        if (!wish.IsOwned) Keep(IsCounted(wish) ? [.. counted.Where(piece => piece != wish.TemplateID)] : [.. counted, wish.TemplateID]);
    }

    /// All of them follow that one.
    public void CountAll(Wish wish)
    {
        if (!wish.IsOwned) Keep(IsCounted(wish) ? [] : pieces);
    }

    void Keep(int[] chosen)
    {
        counted = chosen;
        PlayerPrefsEX.SetIntArray(key, chosen, isGlobal: false);
        Gather();
    }

    void Gather()
    {
        int[] wished = [.. Pieces.Where(IsCounted).Select(wish => wish.TemplateID)];
        var missing = (isAnew ? EquipMakingProgressCalculator.GetEquipMakingProgressIgnoreAlreadyHave(wished) : EquipMakingProgressCalculator.GetEquipMakingProgress(wished)).Missing
            .Where(entry => entry.Value > 0).ToDictionary();
        // For these she has everything, so only the sewing is left.
        foreach (var wish in Pieces.Where(wish => wish.IsReady && IsCounted(wish))) missing.TryAdd(wish.TemplateID, 1);
        all = Want.InOrder(missing);
        Find(Way);
    }

    /// Where nothing is found that way, everything is shown again.
    public void Find(ItemDropSearchData? way)
    {
        Wants = way == null ? all : Array.FindAll(all, want => want.IsFoundBy(way));
        Materials = Array.FindAll(Wants, want => !pieces.Contains(want.TemplateID));
        Way = way;
        if (way == null || Wants.Length > 0) return;
        MessageBox.ShowRoll(Texts.UI_ClothingGuide.NoSearchHintText, "search");
        Find(null);
    }

    public void Forget()
    {
        Sought = 0;
        Find(null);
    }

    public void Search()
    {
        if (Way != null) Find(null);
        else UI_ClothingGuideSearch.Open(Find);
    }

    /// Shows the way. If that leads no farther than to another pop-up, she comes back with whatever she was given there.
    public async void Seek(Want want, UIWindow window)
    {
        Sought = want.TemplateID;
        UI_DropWay.Open(want.TemplateID, want.Count);
        await UIManager.Uncovered(window);
        if (!window.Ended) Refresh();
    }

    public int PlaceOf(int item) => Math.Max(0, Array.FindIndex(Materials, want => want.TemplateID == item));
}
