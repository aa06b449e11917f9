namespace Hemline;

/// A card and where it lies: three, four, and three.
public sealed record DealtCard(int Place, GachaDrawItemData Piece, float X, float Y)
{
    public const float Width = 244;
    const float Gap = 16, Top = 150;

    static readonly int[] rows = [3, 4, 3];

    public static DealtCard[] Deal(GachaDrawItemData[] pieces)
    {
        var dealt = new List<DealtCard>();
        for (var row = 0; dealt.Count < pieces.Length; row++)
        {
            var number = Math.Min(rows[row], pieces.Length - dealt.Count);
            var left = (Screen.Width - number * (Width + Gap) + Gap) / 2;
            for (var i = 0; i < number; i++) dealt.Add(new(dealt.Count, pieces[dealt.Count], left + i * (Width + Gap), Top + row * (Width * 1.5f + Gap)));
        }
        return [.. dealt];
    }
}

public partial class DrawnCards
{
    DealtCard[]? table;
    DealtCard[] Table => table ??= DealtCard.Deal(draw.Items);
}
