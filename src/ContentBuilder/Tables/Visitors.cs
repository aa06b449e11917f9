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

    public IEnumerable<Portrait> Portraits(Wardrobe wardrobe)
    {
        var names = wardrobe.Collection.Select(read => (read.Row.id, read.Row.item)).Concat(wardrobe.Colourways.Select(read => (read.Row.id, read.Row.item)))
            .DistinctBy(item => item.id).ToDictionary(item => item.id, item => item.item);
        return
            from visitor in visitors.Select(read => read.Row)
            where visitor.visit == 1
            let figure = wardrobe.Heroines.Select(read => read.Row).FirstOrDefault(heroine => heroine.heroine == visitor.figure)
            where figure != null
            select Portrait.OfVisitor(figure, visitor.Portrait, [.. visitor.Clothes.Select(id => names.GetValueOrDefault(id, ""))], wardrobe);
    }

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
                ExtraDrop: [], new(MostCost), $"{key}.Says", $"{key}.Understood", $"{key}.Nearly", $"{key}.Missed", visitor.after,
                visitor.follows > 0 ? FirstNumber + visitor.follows : 0));

            // She gives it once she knows the shop a level better than when she came.
            if (visitor.gives > 0) rewards.Add(new(number, visitor.rare, visitor.visit + 1, new(visitor.gives, 1)));
        }
        return [customers, rewards];
    }
}
