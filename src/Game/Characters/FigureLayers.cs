namespace Hemline;

/// Chooses the drawings of a dressed figure. Tables say what each piece brings, how near that lies, and what it hides.
public static class FigureLayers
{
    const string Folder = "heroine/layers/";

    /// Back to front, each with the piece that brought it. The body belongs to none.
    public static IEnumerable<(string Picture, EquipItemTemplateData? Piece)> Of(CharacterBase character, IReadOnlyCollection<EquipItemTemplateData> worn)
    {
        var body = character.Layers;
        return BodyOf(body, worn).Concat(worn.SelectMany(piece => PartsOf(piece, worn)))
            .OrderByDescending(layer => layer.Depth).ThenBy(layer => layer.Picture, StringComparer.Ordinal)
            .Select(layer => (InToneOf(body, layer.Picture), layer.Piece));
    }

    /// The drawing whose eyes can close. Make-up brings eyes of its own.
    public static string? FaceIn(IEnumerable<string> layers) => layers.FirstOrDefault(layer => layer.StartsWith(Folder + "face/", StringComparison.Ordinal));

    /// The same, or the one that make-up has put in its place.
    public static string? FaceOrMakeupIn(IReadOnlyCollection<string> layers) =>
        FaceIn(layers) ?? layers.FirstOrDefault(layer => layer.StartsWith(Folder + "makeup/", StringComparison.Ordinal));

    static IEnumerable<(string Picture, float Depth, EquipItemTemplateData? Piece)> BodyOf(
        CharacterLayerData[] body, IReadOnlyCollection<EquipItemTemplateData> worn)
    {
        var hidden = worn.Aggregate(0, (all, piece) => all | piece.PoseMagic);
        return body.Where(layer => layer.BodyType == 0 || (hidden & 1 << layer.BodyType - 1) == 0)
            .Select(layer => (layer.ResourcePath, layer.Layer, (EquipItemTemplateData?)null));
    }

    static IEnumerable<(string Picture, float Depth, EquipItemTemplateData? Piece)> PartsOf(
        EquipItemTemplateData piece, IReadOnlyCollection<EquipItemTemplateData> worn) =>
        ItemPartTemplate.PartsOf(piece.TemplateID)
            .Where(part => !worn.Any(other => Hides(other, piece.EquipType, part.Kind)))
            .Select(part => (part.Picture, part.Depth, (EquipItemTemplateData?)piece));

    static bool Hides(EquipItemTemplateData item, EquipType type, uint kind) =>
        Array.Exists(item.Magic, hiding => hiding.Key == type && (hiding.Value & kind) != 0);

    /// Poses bring arms of their own. They are drawn once for each tone of skin, in a folder named like that of the body.
    static string InToneOf(CharacterLayerData[] body, string picture)
    {
        const string FirstBody = Folder + "body", FirstPoses = Folder + "pose/";
        if (body.Length == 0 || !picture.StartsWith(FirstPoses, StringComparison.Ordinal)) return picture;
        var tone = body[0].ResourcePath[FirstBody.Length..body[0].ResourcePath.LastIndexOf('/')];
        return $"{Folder}pose{tone}/{picture[FirstPoses.Length..]}";
    }
}
