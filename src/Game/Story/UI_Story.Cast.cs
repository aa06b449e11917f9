namespace Hemline;

// Who stands on the stage. Steps name people by a number that holds for one story.
public partial class UI_Story
{
    /// How much light is left for those who listen.
    const float InShade = 0.85f;

    readonly Dictionary<int, StoryFigure> cast = [];

    /// Who has been here since the story before. When she is called, she comes from where she stands.
    readonly HashSet<int> staying = [];

    StoryFigure? Find(string? id, StoryStepData step)
    {
        if (cast.TryGetValue(StoryCells.Int(id), out var figure)) return figure;
        Log.Error($"can not find character, characterID={id}, stepID={step.ID}");
        return null;
    }

    /// The player's own heroine, or whoever's drawing that is. Who is there already only changes her face and her place.
    async Task LoadCharacter(StoryStepData step)
    {
        var id = StoryCells.Int(step.Param1);
        if (step.Action == StoryActionType.LoadMainCharacter && cast.GetValueOrDefault(id) is { IsSmall: true } small)
        {
            cast.Remove(id);
            controls.CharacterParent.Remove(small);
        }
        if (!cast.TryGetValue(id, out var figure))
        {
            cast[id] = figure = new(BodyOf(step.Param2)) { Opacity = 0 };
            controls.CharacterParent.Add(figure);
        }
        await Call(figure.Dressed);
        await Call(figure.ShowFace(FaceOf(step.Param2, step.Param7)));
        if (staying.Contains(id)) return;
        Put(figure, step.Param3, step.Param4, step.Param5, step.Param6);
        figure.Show = true;
        StandInDepth();
    }

    /// Who is drawn smaller is further away, behind the others.
    void StandInDepth()
    {
        Widget[] figures = [.. controls.CharacterParent.Children.OrderBy(figure => figure.Scale)];
        controls.CharacterParent.Clear();
        foreach (var figure in figures) controls.CharacterParent.Add(figure);
    }

    /// "@PlayerSelect" is the player's own heroine, with a 2 or 3 in her other clothes, "@PlayerSelectMini" the small one from the map.
    /// If she comes in an outfit of the player's, she keeps it on.
    string BodyOf(string? body)
    {
        // On the first morning, others are here before she has been chosen.
        if (body?.StartsWith('@') != true) return body ?? "";
        var heroine = Player.Me.CurrentShowCharacter.Row;
        return body switch
        {
            "@PlayerSelectMini" => heroine.StoryMiniCharacter,
            "@PlayerSelect" or "@PlayerSelect2" or "@PlayerSelect3" when outfit != null => string.Join(' ', [heroine.StoryCharacterPrefab, .. OnHer(outfit)]),
            "@PlayerSelect2" when heroine.StoryCharacterPrefab2 != "" => heroine.StoryCharacterPrefab2,
            "@PlayerSelect3" when heroine.StoryCharacterPrefab3 != "" => heroine.StoryCharacterPrefab3,
            "@PlayerSelect" or "@PlayerSelect2" or "@PlayerSelect3" => heroine.StoryCharacterPrefab,
            _ => body,
        };
    }

    /// Scenery would cover the others.
    static IEnumerable<string> OnHer(EquipItem[] outfit) => outfit.Where(equip => !equip.Position.Meets(VisitGallery.Scenery)).Select(equip => $"{equip.TemplateID}");

    /// The player's heroine brings her faces by name.
    static string FaceOf(string? body, string? face) => body?.StartsWith('@') == true ? "@" + face?.TrimStart('@') : face ?? "";

    async Task ChangeFace(StoryStepData step)
    {
        if (Find(step.Param1, step) is not { } figure || string.IsNullOrEmpty(step.Param2)) return;
        await Call(figure.ShowFace(step.Param2));
    }

    void ChangeCharacter(StoryStepData step)
    {
        if (Find(step.Param1, step) is not { } figure) return;
        Put(figure, step.Param2, step.Param3, step.Param4, step.Param5);
        if (step.Action == StoryActionType.ShowCharacter) figure.Show = true;
    }

    /// An empty cell leaves things as they are.
    static void Put(Widget figure, string? place, string? scale, string? rotation, string? opacity)
    {
        if (!string.IsNullOrEmpty(place)) (figure.OffsetX, figure.OffsetY) = (StoryCells.Place(place).X, StoryCells.Place(place).Y);
        if (!string.IsNullOrEmpty(scale)) figure.Scale = StoryCells.Scale(scale);
        if (!string.IsNullOrEmpty(rotation)) figure.Rotation = StoryCells.Turn(rotation);
        if (!string.IsNullOrEmpty(opacity)) figure.Opacity = StoryCells.Number(opacity);
    }

    void HideCharacter(StoryStepData step)
    {
        if (Find(step.Param1, step) is { } figure) figure.Show = false;
    }

    void MoveCharacter(StoryStepData step)
    {
        if (Find(step.Param1, step) is not { } figure) return;
        var (from, to) = (StoryCells.Place(step.Param2), StoryCells.Place(step.Param3));
        if (staying.Contains(StoryCells.Int(step.Param1))) from = new(figure.OffsetX, figure.OffsetY);
        (figure.OffsetX, figure.OffsetY, figure.Light) = (from.X, from.Y, 1);
        _ = Move(figure, to.X, to.Y, seconds: StoryCells.Number(step.Param4));
    }

    /// Nobody is waited for who is there already.
    float RestAfter(StoryStepData step) => step.Action == StoryActionType.FadeCharacter && staying.Remove(StoryCells.Int(step.Param1)) ? 0 : step.Time;

    void ScaleCharacter(StoryStepData step)
    {
        if (Find(step.Param1, step) is not { } figure) return;
        figure.Scale = StoryCells.Scale(step.Param2);
        _ = Move(figure, scale: StoryCells.Scale(step.Param3), seconds: StoryCells.Number(step.Param4));
    }

    void FadeCharacter(StoryStepData step)
    {
        if (Find(step.Param1, step) is { } figure)
            _ = Move(figure, opacity: StoryCells.Number(step.Param3), seconds: StoryCells.Number(step.Param4), ease: Ease.Linear);
    }

    async Task Jump(StoryStepData step)
    {
        if (Find(step.Param1, step) is not { } figure) return;
        figure.Light = 1;
        var (ground, height, seconds) = (figure.OffsetY, StoryCells.Number(step.Param2), StoryCells.Number(step.Param3) / 2);
        var ease = StoryCells.Curve(string.IsNullOrEmpty(step.Param5) ? 16 : StoryCells.Int(step.Param5));
        for (var times = StoryCells.Int(step.Param4); times > 0; times--)
        {
            await Move(figure, y: ground - height, seconds: seconds, ease: ease);
            await Move(figure, y: ground, seconds: seconds, ease: ease);
        }
    }

    /// A feeling that pops up beside the head, and goes.
    async void ShowEmotion(StoryStepData step, string picture)
    {
        const double Fade = 0.2;
        if (Find(step.Param2, step) is not { } figure) return;
        var bubble = new Picture { At = At.Fill, Path = picture, Opacity = 0, Scale = StoryCells.Scale(step.Param4), Rotation = StoryCells.Turn(step.Param5) };
        figure.EmotionAnchor.Add(bubble);
        figure.EmotionAnchor.X = figure.OffsetX > 0 ? -250 : 250;
        await Move(bubble, opacity: 1, seconds: Fade);
        await Seconds(Math.Max(0, StoryCells.Number(step.Param6) - 2 * Fade));
        await Move(bubble, opacity: 0, seconds: Fade);
        figure.EmotionAnchor.Remove(bubble);
    }

    /// Whoever speaks stands in the light. If she can't be seen, nobody is left in the shade.
    void Light(int speaker)
    {
        var isSeen = cast.TryGetValue(speaker, out var speaking) && speaking is { Show: true, Opacity: > 0.001f };
        foreach (var figure in cast.Values)
        {
            var (from, to) = (figure.Light, isSeen && figure != speaking ? InShade : 1);
            if (from != to) _ = Change(from, to, 0.2, light => figure.Light = light);
        }
    }

    /// With the tenth contest a heroine moves in. Whoever hears the story again knows her already.
    async Task ShowNewHeroine(StoryStepData step)
    {
        const int TenthContest = 1010110;
        if (!StageManager.Instance.IsStageCompleted(TenthContest)) return;
        var known = Player.Me.GetCharacter(StoryCells.Int(step.Param1));
        if (known != null && ToldStories.Instance.Knows(StoryID)) return;
        if ((known ?? await Call(SeedShopManager.Instance.GetBuyRole())) is not { } heroine) return;
        ToldStories.Instance.Remember(StoryID);
        UI_CharacterShow.Open(heroine, storyAction: true);
        await Call(UIManager.Closed(nameof(UI_CharacterShow)));
    }
}
