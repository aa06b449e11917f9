namespace Hemline;

/// A card and where it lies: three, four, and three. Three alone are larger, and lie in the middle.
public sealed record DealtCard(int Place, GachaDrawItemData Piece, float Width, float X, float Y)
{
    const float Gap = 16;

    static readonly int[] rows = [3, 4, 3];

    public static DealtCard[] Deal(GachaDrawItemData[] pieces)
    {
        var dealt = new List<DealtCard>();
        var (width, top) = pieces.Length > rows[0] ? (244f, 150f) : (328f, 520f);
        for (var row = 0; dealt.Count < pieces.Length; row++)
        {
            var number = Math.Min(rows[row], pieces.Length - dealt.Count);
            var left = (Screen.Width - number * (width + Gap) + Gap) / 2;
            for (var i = 0; i < number; i++) dealt.Add(new(dealt.Count, pieces[dealt.Count], width, left + i * (width + Gap), top + row * (width * 1.5f + Gap)));
        }
        return [.. dealt];
    }
}

public partial class DrawnCards
{
    DealtCard[]? table;
    DealtCard[] Table => table ??= DealtCard.Deal(draw.Items);
}
