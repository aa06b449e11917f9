namespace Hemline.ContentBuilding;

/// Whoever comes to the player's shop: one row of words becomes her row in the game, her lines, her portrait and what she leaves behind.
sealed class Visitors(ContentFolder content)
{
    const string File = "content/words/town/customers.csv";

    /// Heroines have the small numbers, and figures are called by theirs.
    const int FirstNumber = 1000;
    const int BestLevel = 10;

    /// As in contests.
    const float TagWeight = 0.5f;

    /// A little more than she had in mind is still all right.
    const float MostCost = 1.2f;

    /// Who trusts the best shop dares to wear half as much again.
    const float Courage = 1.5f;

    readonly Read<VisitorData>[] visitors = content.ReadIfThere(File, new VisitorTemplateDataSerializer());

    /// Colourways have no drawings of their own: they hang on the body as those do of which they are made.
    public IEnumerable<Portrait> Portraits(Wardrobe wardrobe)
    {
        var drawn = wardrobe.Collection.Select(read => read.Row).DistinctBy(row => row.id).ToDictionary(row => row.id, row => row.item);
        var dyed = wardrobe.Colourways.Select(read => read.Row).DistinctBy(row => row.id).ToDictionary(row => row.id);
        foreach (var visitor in visitors.Select(read => read.Row).Where(visitor => visitor.visit == 1))
        {
            if (wardrobe.Heroines.FirstOrDefault(read => read.Row.heroine == visitor.figure) is not { } figure) continue;
            ColourwayData[] colours = [.. visitor.Clothes.Where(dyed.ContainsKey).Select(id => dyed[id])];
            string[] items = [.. visitor.Clothes.Select(drawn.GetValueOrDefault).OfType<string>(), .. colours.Select(colour => colour.original)];
            var portrait = Portrait.OfVisitor(figure.Row, visitor.Portrait, items, wardrobe);
            yield return portrait with { Layers = [.. portrait.Layers.Select(layer => colours.Aggregate(layer, Dye))] };
        }
    }

    static string Dye(string layer, ColourwayData colour) =>
        Wardrobe.ItemOf(layer) == Wardrobe.PictureOf(colour.original) ? Wardrobe.PictureOf(colour.item) + layer[Wardrobe.PictureOf(colour.original).Length..] : layer;

    /// Only what is drawn and sold can be worn and given.
    public ITable[] Read(
        Texts texts, AffixTemplate affixes, CharacterTemplate heroines, EquipItemTemplate clothes, StageTemplate stages)
    {
        var (customers, rewards) = (new MyShopCustomerTemplate(), new MyshopRareCustomerRewardTemplate());
        var ids = affixes.Rows.ToDictionary(affix => affix.NameIndex.Split('.')[^1], affix => affix.Id);
        foreach (var (visitor, line) in visitors)
        {
            var key = $"Customer.{visitor.id}";
            foreach (var (part, english, japanese) in visitor.Words) texts.Add(key + part, english, japanese, line);
            foreach (var piece in visitor.Clothes.Append(visitor.gives).Where(piece => piece > 0 && !clothes.Keys.Contains($"{piece}")))
                line.Blame("wears", $"there is no piece {piece}");
            if (!stages.Keys.Contains($"{visitor.after}")) line.Blame("after", $"there is no stage {visitor.after}");
            if (visitor.again > 0 && !visitors.Any(other => other.Row.id == visitor.again && other.Row.again == 0)) line.Blame("again", $"nobody has come as {visitor.again} before");

            var number = FirstNumber + visitor.id;
            KeyValuePair<int, Fraction> Weigh(string column, string name, float weight)
            {
                if (!ids.TryGetValue(name, out var id)) line.Blame(column, Suggestion.Missing("attribute or tag", name, ids.Keys));
                return new(id, new(weight));
            }
            customers.Add(new(
                number, visitor.rare, $"{key}.Name", $"{key}.Notice", $"{key}.Notice",
                heroines.Rows.FirstOrDefault(heroine => heroine.Icon == Portrait.HeadOf(visitor.figure))?.LayerID ?? 0, visitor.Clothes,
                [new(1, visitor.budget), new(BestLevel, (int)(visitor.budget * Courage))], visitor.target,
                [.. visitor.Tags.Select(tag => Weigh("tags", tag, TagWeight))],
                [.. visitor.Attributes.Select(attribute => Weigh("attributes", attribute.Name, attribute.Weight))],
                visitor.Categories, visitor.visit > 0, Math.Max(1, visitor.rare), visitor.visit > 0 ? $"portraits/head/{visitor.Portrait}" : "",
                visitor.leaves > 0 ? [new(visitor.leaves, 1)] : [], new(MostCost), $"{key}.Says", $"{key}.Understood", $"{key}.Nearly", $"{key}.Missed", visitor.after,
                visitor.follows > 0 ? FirstNumber + visitor.follows : 0, visitor.again > 0 ? FirstNumber + visitor.again : 0));

            // She gives it once she knows the shop a level better than when she came.
            if (visitor.gives > 0) rewards.Add(new(number, visitor.rare, visitor.visit + 1, new(visitor.gives, 1)));
        }
        return [customers, rewards];
    }
}
