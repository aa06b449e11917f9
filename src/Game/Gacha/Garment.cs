using SkiaSharp;

namespace Hemline;

/// A piece by itself, as sharp as on whoever wears it. Jewellery is tiny there and gloves lie far apart, so they show their icon, as does all that nobody wears. What stands at the edge of a picture is seen before the scenery of its suit.
public sealed class Garment : Widget
{
    const float Tiny = 260;

    static readonly SKPaint faint = new() { Color = SKColors.White.WithAlpha(120) };

    string[] parts = [], scenery = [];

    public int Item
    {
        get;
        set
        {
            if (field == value) return;
            DrawAgain(ref field, value);
            (parts, scenery) = (PartsOf(value), SceneryBehind(value));
        }
    }

    /// All that is drawn for a piece.
    public static string[] PicturesOf(int item) => [.. SceneryBehind(item), .. PartsOf(item)];

    /// The drawings of a piece, back to front. A pose brings arms, which belong to the heroine.
    static string[] PartsOf(int item) =>
        EquipItemTemplate.GetData(item)?.EquipType == EquipType.ShouTao ? [] : [.. ItemPartTemplate.PartsOf(item).OrderByDescending(part => part.Depth).Select(part => part.Picture)
            .Where(picture => !picture.StartsWith("heroine/layers/pose", StringComparison.Ordinal))];

    static string[] SceneryBehind(int item) => EquipItemTemplate.GetData(item) is { EquipType: EquipType.QianJing, SuitID: > 0 and var suit }
        ? [.. SuitTemplate.Row(suit).EquipTemplateIDs.Where(piece => EquipItemTemplate.Row(piece).EquipType == EquipType.HouJing).SelectMany(PartsOf)]
        : [];

    public override void Draw(SKCanvas canvas, SKRect place)
    {
        var (pictures, behind) = (Get(parts), Get(scenery));
        var whole = pictures.Concat(behind).Aggregate(SKRect.Empty, (all, picture) => all.IsEmpty ? Bounds(picture) : SKRect.Union(all, Bounds(picture)));
        if (behind.Length > 0) whole.Top = whole.Bottom - whole.Width * place.Height / place.Width;
        if (pictures.Length == 0 || Math.Max(whole.Width, whole.Height) < Tiny) DrawIcon(canvas, place);
        else if (GraphicsCard.HasSmall(canvas, behind.Concat(pictures).Select(picture => picture.Image)))
        {
            canvas.Save();
            canvas.ClipRect(place);
            canvas.Translate(place.MidX, place.MidY);
            canvas.Scale(Math.Min(place.Width / whole.Width, place.Height / whole.Height));
            canvas.Translate(-whole.MidX, -whole.MidY);
            if (behind.Length > 0)
            {
                canvas.SaveLayer(faint);
                foreach (var picture in behind) Painter.DrawImage(canvas, picture);
                canvas.Restore();
            }
            foreach (var picture in pictures) Painter.DrawImage(canvas, picture);
            canvas.Restore();
        }
        base.Draw(canvas, place);
    }

    static LoadedPicture[] Get(string[] paths) => Pictures.AreHere(paths) ? Array.ConvertAll(paths, path => Pictures.Get(path)!) : [];

    void DrawIcon(SKCanvas canvas, SKRect place)
    {
        if (Pictures.Get(Items.IconPath(Item)) is { } icon) Painter.DrawImage(canvas, icon.Image, place.AspectFit(new(icon.Image.Width, icon.Image.Height)));
    }

    static SKRect Bounds(LoadedPicture picture) => SKRect.Create(picture.Corner, new(picture.Image.Width, picture.Image.Height));
}
