/*
 * Blames table rows for clothes that don't work together: suit pieces that claim the same place,
 * suit sizes without a bonus, and pieces wholly covered though still worn. Check runs the first
 * and last of these over the collection, while CheckBonus stands apart with its own table. Nothing
 * is returned; findings go to the CsvLine of the row concerned.
 */
namespace Hemline.ContentBuilding;

/// Looks at clothes as they are worn together. Whatever is worn counts, so it must be seen, or come off.
static class Fitting
{
    public static void Check(Wardrobe wardrobe, Read<KindRuleData>[] kinds, EquipItemTemplate items, ItemPartTemplate parts)
    {
        // Rows without an item are dropped here, because CheckSuit and FindHidden look up
        // positions without testing for null.
        var rows = wardrobe.Collection.Where(read => items.Find(read.Row.id) != null).ToArray();
        foreach (var suit in rows.Where(read => read.Row.suit_id > 0).GroupBy(read => read.Row.suit_id))
            CheckSuit([.. suit.Select(read => (read.Row.id, read.Row.item, read.Line))], "type", items);
        var slipping = kinds.Where(read => read.Row.slips).Select(read => read.Row.type).ToHashSet();
        FindHidden(rows, slipping, items, parts);
    }

    public static void CheckSuit((int Id, string Name, CsvLine Line)[] suit, string column, EquipItemTemplate items)
    {
        // Each pair is compared once and the later piece gets the blame, so a third piece in the
        // same place is blamed twice.
        foreach (var (number, piece) in suit.Index())
            foreach (var other in suit.Take(number))
                if (items.Find(piece.Id)!.Position.Meets(items.Find(other.Id)!.Position))
                    piece.Line.Blame(column, $"nobody can wear all of this suit: '{piece.Name}' takes the place of '{other.Name}'");
    }

    /// So many pieces of a suit as the table doesn't know earn no bonus at all.
    public static void CheckBonus(Wardrobe wardrobe, EquipSuitAddScoreTemplate bonus)
    {
        if (bonus.Rows.Count == 0) return;
        // A single piece needs no entry: a suit of three looks up 2 and 3, and blames its second
        // or third row.
        foreach (var suit in wardrobe.Collection.Where(read => read.Row.suit_id > 0).GroupBy(read => read.Row.suit_id))
            foreach (var (before, (_, line)) in suit.Index().Skip(1))
                if (bonus.Find(before + 1) == null)
                    line.Blame("suit_id", $"whoever wears {before + 1} pieces of suit {suit.Key} loses its bonus: equip_suit_addscore.csv has no line for so many");
    }

    static void FindHidden(Read<CollectionData>[] rows, HashSet<EquipType> slipping, EquipItemTemplate items, ItemPartTemplate parts)
    {
        const int NamesToTell = 3;
        var layers = parts.Rows.ToLookup(part => part.Item, part => part.Kind);
        var byType = rows.ToLookup(read => read.Row.type, read => read.Row);
        foreach (var (row, line) in rows)
        {
            var piece = items.Find(row.id)!;
            // A piece is hidden if each of its layers shares a bit with the mask: mask 1 hides
            // layer 1 but not layers 1 and 2 together. Any() is needed since All() is true for a
            // piece without layers.
            string[] hidden =
            [
                .. piece.Magic.Where(magic => !slipping.Contains(magic.Key)).SelectMany(magic => byType[magic.Key]
                    .Where(other => other.id != row.id && !piece.Position.Meets(items.Find(other.id)!.Position))
                    .Where(other => layers[other.id].Any() && layers[other.id].All(kind => (kind & magic.Value) != 0))
                    .Select(other => other.item)),
            ];
            if (hidden.Length > 0)
                line.Blame("hides", $"this hides all of {string.Join(", ", hidden.Take(NamesToTell))}, and leaves them on: let it take their place");
        }
    }
}
