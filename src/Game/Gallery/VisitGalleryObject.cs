using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// What the catalogue offers. Backgrounds, filters and the broom aren't placed.
public enum VisitGalleryItemType { CharacterItem = 1, EquipOrBaiJian, Other, BeiJing, LuJing, TeXiao, NPCCG, Emotion }

/// Something that stands in a room. Its place is that of its middle.
public sealed class VisitGalleryObject
{
    /// As large as it comes in, and as it can become.
    public const float NormalScale = 0.88f;
    const float CharacterScaleMin = 0.2f, EquipScaleMin = 0.3f;

    /// A published room counts from the middle of a heroine who stands where figures are drawn, and she is nine of its units high.
    const float UnitsPerRecorded = 1560 / 9f;
    static readonly SKPoint origin = new(540, 1028);
    static readonly SKRect figureCanvas = SKRect.Create(1080, 1920), aroundHeroine = SKRect.Create(280, 248, 520, 1560);

    /// A heroine. What she carries of scenery stays with the room.
    public VisitGalleryObject(CharacterModel heroine) : this(VisitGalleryItemType.CharacterItem, heroine.Character.Id, aroundHeroine, figureCanvas) => Model = heroine;

    VisitGalleryObject(VisitGalleryItemType type, int templateID, SKRect outline, SKRect canvas)
    {
        (Type, TemplateID, Outline, Canvas) = (type, templateID, outline, canvas);
        Position = type is VisitGalleryItemType.CharacterItem or VisitGalleryItemType.EquipOrBaiJian
            ? new(origin.X + (outline.MidX - origin.X) * NormalScale, origin.Y + (outline.MidY - origin.Y) * NormalScale)
            : origin;
    }

    /// Null if it is nothing that can stand in a room, or nothing that this game knows.
    public static VisitGalleryObject? Create(int templateID)
    {
        if (EquipItemTemplate.GetData(templateID) is { } equip)
        {
            if (!VisitGallery.Scenery.Meets(equip.Position)) return null;
            var parts = ItemPartTemplate.PartsOf(templateID).OrderByDescending(part => part.Depth).Select(part => part.Picture).ToLookup(IsFront);
            return Create(VisitGalleryItemType.EquipOrBaiJian, templateID, [.. parts[false]], [.. parts[true]]);
        }
        return ItemTemplate.GetData(templateID) switch
        {
            { Type: ItemType.VisitGalleryTX } row => Create(VisitGalleryItemType.TeXiao, templateID, [row.ExtParam1], []),
            { Type: ItemType.VisitGalleryEmotion } row => Create(VisitGalleryItemType.Emotion, templateID, [row.ExtParam1], []),
            { Type: ItemType.NPCCG } row => Create(VisitGalleryItemType.NPCCG, templateID, [row.IconPath], []),
            _ => null,
        };
    }

    /// What somebody can stand in or behind has a part of its own for it.
    static bool IsFront(string picture) => picture.EndsWith(".front", StringComparison.Ordinal);

    static VisitGalleryObject? Create(VisitGalleryItemType type, int templateID, string[] back, string[] front)
    {
        PictureData[] parts = [.. back.Concat(front).Select(PictureTemplate.GetData).OfType<PictureData>()];
        if (parts.Length == 0) return null;
        var outline = parts.Select(part => SKRect.Create(part.Left, part.Top, part.Width, part.Height)).Aggregate(SKRect.Union);
        return new(type, templateID, outline, SKRect.Create(parts[0].CanvasWidth, parts[0].CanvasHeight)) { back = Still(back), Front = Still(front) };
    }

    static FigureLayer[] Still(string[] pictures) => [.. pictures.Select(picture => new FigureLayer(picture, IsStill: true))];

    FigureLayer[] back = [];

    public VisitGalleryItemType Type { get; }
    public bool IsHeroine => Model != null;

    /// The number of the heroine, or of the item.
    public int TemplateID { get; }
    public CharacterModel? Model { get; internal set; }
    public FigureLayer[] Layers => Model?.Layers ?? back;
    public FigureLayer[] Front { get; private init; } = [];

    /// The canvas on which it was drawn, and where on it its drawing lies.
    public SKRect Canvas { get; }
    public SKRect Outline { get; }

    public SKPoint Position { get; set => Change(ref field, value); }
    public float Scale { get; set => Change(ref field, Math.Clamp(value, IsHeroine ? CharacterScaleMin : EquipScaleMin, NormalScale)); } = NormalScale;

    /// In degrees, with the clock.
    public float Angle { get; set => Change(ref field, value); }
    public bool IsMirrored { get; set => Change(ref field, value); }

    /// Its front part lies over the heroine who stands before it.
    public bool IsLifted { get; internal set => Change(ref field, value); }

    /// When it came in: it lands softly, and the catalogue shows the latest first.
    public double LoadTime { get; internal set; }

    /// How much of the room's depth it takes.
    public float Deep => IsHeroine ? 400 : 3;

    /// From its canvas into the room.
    public SKMatrix Matrix => SKMatrix.CreateTranslation(-Outline.MidX, -Outline.MidY)
        .PostConcat(SKMatrix.CreateScale(IsMirrored ? -Scale : Scale, Scale))
        .PostConcat(SKMatrix.CreateRotationDegrees(Angle))
        .PostConcat(SKMatrix.CreateTranslation(Position.X, Position.Y));

    /// Tells the room.
    internal Action? Changed { get; set; }

    void Change<T>(ref T field, T value)
    {
        field = value;
        Changed?.Invoke();
    }

    // As it is published

    public VisitGalleryPlace ToRecord(float z) => new(
        new((Position.X - origin.X) / UnitsPerRecorded, (origin.Y - Position.Y) / UnitsPerRecorded, z),
        new(0, 0, -Angle), new(IsMirrored ? -Scale : Scale, Scale, 1));

    public void StandAt(VisitGalleryPlace place)
    {
        Position = new(origin.X + place.Position.X * UnitsPerRecorded, origin.Y - place.Position.Y * UnitsPerRecorded);
        (Angle, Scale, IsMirrored) = (-place.Rotate.Z, place.Scale.Y, place.Scale.X < 0);
    }
}
