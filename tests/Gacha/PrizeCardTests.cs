using SkiaSharp;

namespace Hemline.Tests;

public class PrizeCardTests : PlayedGame
{
    /// As wide and high as a piece on one of ten cards.
    const int Width = 176, Height = 239;
    const double Least = 0.05;

    /// Somebody has saved for it, so there has to be something to see.
    [Fact]
    public void No_prize_of_the_Trunk_is_an_almost_empty_card()
    {
        int[] prizes = [.. GachaPoolTemplate.All.SelectMany(pool => pool.AwardInfo).Select(award => award.TemplateID).Concat(GachaChanceTemplate.All.SelectMany(chance => chance.Items)).Distinct()];
        Assert.Empty(prizes.Where(prize => Share(prize) < Least).Select(Items.IconPath));
    }

    double Share(int prize)
    {
        var garment = new Garment { Item = prize };
        using var card = new SKBitmap(Width, Height);
        using var canvas = new SKCanvas(card);
        Draw();
        Wait(0.1);
        Draw();
        return card.Pixels.Count(pixel => pixel.Alpha > 60) / (double)(Width * Height);

        void Draw()
        {
            canvas.Clear();
            garment.Draw(canvas, SKRect.Create(Width, Height));
        }
    }
}
