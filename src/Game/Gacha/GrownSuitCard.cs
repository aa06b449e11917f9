namespace Hemline;

/// A piece of a suit: still missing, there already, or just come.
public enum Stitch { Missing, Old, New }

public partial class GrownSuitCard
{
    Stitch[] Stitches =>
        [.. Enumerable.Range(0, grown.Suit.EquipCount).Select(place => place < grown.Before ? Stitch.Old : place < grown.Now ? Stitch.New : Stitch.Missing)];

    string Missing => grown.Missing > 0 ? Texts.GachaResult.SuitMissing(grown.Missing) : Texts.GachaResult.SuitWhole;
}
