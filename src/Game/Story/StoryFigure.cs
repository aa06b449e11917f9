namespace Hemline;

/// Somebody who stands on the stage: a drawing of the cast, or a dressed heroine, with a face that changes.
sealed class StoryFigure : Box
{
    /// The head is seen well above the lines, and the feet stand below the screen.
    const float Tall = 2480, Top = 176;

    readonly FigureLayer[] layers;
    readonly string ownFace, otherFaces;

    public StoryFigure(string body)
    {
        (At, Y, Width, Height) = ("top middle", Top, Tall, Tall);
        if (CharacterTemplate.All.FirstOrDefault(heroine => heroine.StoryCharacterPrefab == body) is { } heroine)
        {
            layers = Dress(heroine);
            ownFace = otherFaces = FigureLayers.FaceIn(layers.Select(layer => layer.Picture)) ?? "";
        }
        else
        {
            (ownFace, otherFaces) = (body + "-calm", body);
            layers = [body, ownFace];
        }
        Add(Figure);
        Add(EmotionAnchor);
        ShowFace("");
    }

    public Figure Figure { get; } = new() { At = "fill" };

    /// Beside the head, on the side of the stage's middle.
    public Box EmotionAnchor { get; } = new() { At = "top middle", Y = 250, Width = 200, Height = 200 };

    /// A face by its path, or "@sad" for hers. One that nobody has drawn leaves her as she is every day.
    public void ShowFace(string path)
    {
        if (path.StartsWith('@')) path = $"{otherFaces}-{path[1..]}";
        var shown = PictureTemplate.GetData(path) == null ? ownFace : path;
        Figure.Layers = [.. layers.Select(layer => layer.Picture == ownFace ? shown : layer.Picture)];
        // Only eyes that are open as always can close.
        Figure.Face = shown == otherFaces ? shown : null;
    }

    /// Ends when she is seen as she was asked to be.
    public Task Drawn() => FigurePictures.Get(Figure.Layers, Figure.Face);

    /// In the clothes for which the town knows her.
    static FigureLayer[] Dress(CharacterItemData row)
    {
        var heroine = CharacterManager.CreateCharacter(row.Id, SuitTemplate.Row(row.ShowSuitID).EquipTemplateIDs);
        heroine.CoverBareParts(heroine.CurrentEquipSolution!);
        return [.. FigureLayers.Of(heroine, [.. heroine.CurrentEquipSolution!.EquipItems.Select(equip => equip.Template)]).Select(layer => new FigureLayer(layer.Picture))];
    }
}
