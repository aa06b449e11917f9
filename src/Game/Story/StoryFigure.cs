namespace Hemline;

/// Somebody who stands on the stage: a drawing of the cast, or a dressed heroine, with a face that changes.
sealed class StoryFigure : Box
{
    /// The head is seen well above the lines, and the feet stand below the screen.
    const float Tall = 2480, Top = 176;

    /// Small ones stand on the edge of the cushion.
    const float Small = 420, Ground = 1300;

    /// Figures in one place, which breathe as one: what she carries at her back, all below the face, the face, and the hair over it.
    /// So a new face costs no more than its own drawing, and a parasol hides nobody.
    readonly Figure back = new() { At = At.Fill, IsAtBack = true }, body = new() { At = At.Fill }, face = new() { At = At.Fill }, hair = new() { At = At.Fill };
    readonly string ownFace, otherFaces;

    public StoryFigure(string path)
    {
        (At, Y, Width, Height) = (At.Top | At.Middle, Top, Tall, Tall);
        // A heroine in her working clothes, or in those whose numbers stand behind her name.
        var look = path.Split(' ');
        if (CharacterTemplate.All.FirstOrDefault(heroine => heroine.StoryCharacterPrefab == look[0]) is { } heroine)
        {
            var layers = Dress(heroine, look.Length > 1 ? Array.ConvertAll(look[1..], StoryCells.Int) : heroine.InitEquips);
            ownFace = otherFaces = FigureLayers.FaceOrMakeupIn(layers) ?? "";
            var place = Array.IndexOf(layers, ownFace);
            var carried = layers.TakeWhile(layer => layer.Contains("/held/") || layer.Contains("/wings/")).Count();
            back.Layers = [.. layers[..carried]];
            body.Layers = [.. layers[carried..Math.Max(place, carried)]];
            hair.Layers = [.. layers[Math.Max(place + 1, carried)..]];
        }
        else if (AnimationTemplate.GetData(path) != null)
        {
            (ownFace, otherFaces, IsSmall) = ("", "", true);
            Add(new Picture { At = At.Top | At.Middle, Y = Ground - Small, Width = Small, Height = Small, Path = path });
        }
        else if (PictureTemplate.GetData(path) != null)
        {
            (ownFace, otherFaces) = (path + "-calm", path);
            body.Layers = [path];
        }
        else throw new ArgumentException($"nobody has drawn {path}");
        foreach (var part in (Widget[])[back, body, face, hair, EmotionAnchor]) Add(part);
        Dressed = Task.WhenAll(back.Arrived(), body.Arrived(), hair.Arrived());
    }

    /// One of those who walk on the map. She has one face.
    public bool IsSmall { get; }

    /// Ends when all but her face can be seen.
    public Task Dressed { get; }

    /// Beside the head, on the side of the stage's middle.
    public Box EmotionAnchor { get; } = new() { At = At.Top | At.Middle, Y = 250, Width = 200, Height = 200 };

    /// Who listens stands in less than full light.
    public float Light
    {
        get => body.Light;
        set => back.Light = body.Light = face.Light = hair.Light = value;
    }

    /// A face by its path, or "@sad" for hers. One that nobody has drawn, or that can't be read, leaves her as she is every day. Ends when it can be seen.
    public async Task ShowFace(string path)
    {
        if (IsSmall) return;
        if (path.StartsWith('@')) path = $"{otherFaces}-{path[1..]}";
        var shown = path == ownFace || await CanBeSeen(path) ? path : ownFace;
        face.Layers = shown == "" ? [] : [shown];
        // Only eyes that are open as always can close, and painted ones stay open.
        face.Face = shown == ownFace ? FigureLayers.FaceIn([shown]) : null;
        await face.Arrived();
    }

    static async Task<bool> CanBeSeen(string path) =>
        PictureTemplate.GetData(path) != null && (await FigurePictures.Get([path], face: null, feelings: [])).Missing.Length == 0;

    static string[] Dress(CharacterItemData row, int[] clothes)
    {
        var heroine = CharacterManager.CreateCharacter(row.Id, clothes);
        heroine.CoverBareParts(heroine.CurrentEquipSolution!);
        return [.. FigureLayers.Of(heroine, [.. heroine.CurrentEquipSolution!.EquipItems.Select(equip => equip.Template)]).Select(layer => layer.Picture)];
    }
}
