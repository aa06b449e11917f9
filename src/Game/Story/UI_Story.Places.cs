namespace Hemline;

// Where a story takes place, what flies through the air there, and what is heard.
public partial class UI_Story
{
    /// What a place brings along stays there; the rest goes with the next tap.
    readonly List<Effect> effectsOfPlace = [], effectsOfLine = [];

    /// The curtain rises on the first place in its own light, once its picture is there.
    void SetTheStage()
    {
        if (Story.Steps.Rows.FirstOrDefault(step => step.Action == StoryActionType.LoadBackground) is not { } place) return;
        LoadBackground(place);
        if (Story.Steps.Find(place.ID + 1) is { Action: StoryActionType.LoadBackgroundMask } veil) LoadMask(veil);
    }

    /// A place that nobody has drawn leaves the story where it is. What was said in the last one is over.
    void LoadBackground(StoryStepData step)
    {
        hasLine = false;
        Clear(effectsOfPlace);
        if (UI_Scene.HasPlace(step.Param1)) UI_Scene.Change_Scene_Background_Event.Fire(step.Param1);
        else Log.Error($"Story {StoryID}, step {step.ID}: there is no place {step.Param1}");
        if (!string.IsNullOrEmpty(step.Param2)) AddEffect(effectsOfPlace, step.Param2, step.Param3, step.Param7, step.Param4, step.Param6);
    }

    void LoadEffect(StoryStepData step) => AddEffect(effectsOfLine, step.Param1 ?? "", step.Param2, step.Param4, step.Param3, step.Param5);

    /// Effects are called by their look. Below 0 they lie behind the people.
    void AddEffect(List<Effect> group, string look, string? place, string? scale, string? rotation, string? depth)
    {
        var effect = new Effect();
        Look.Dress(effect, "effect", look);
        Put(effect, place, scale, rotation, opacity: null);
        (StoryCells.Int(depth) < 0 ? controls.FarEffectAnchor : controls.EffectAnchor).Add(effect);
        group.Add(effect);
    }

    static void Clear(List<Effect> group)
    {
        foreach (var effect in group) effect.Parent!.Remove(effect);
        group.Clear();
    }

    static void LoadMask(StoryStepData step) => UI_Scene.Change_Scene_BackgroundMask_Event.Fire(new(Drawn(step.Param1)));

    /// The path of a picture that exists. Files of stories can name anything, even an address.
    static string Drawn(string? path) =>
        path != null && PictureTemplate.GetData(path) != null ? path : throw new ArgumentException($"there is no picture {path}");

    static SceneChange ChangeOf(StoryStepData step) => new(StoryCells.Number(step.Param1), StoryCells.Number(step.Param2), StoryCells.Number(step.Param3));

    /// Many begin with the music of the place where they are told: that goes on.
    static void PlayMusic(StoryStepData step)
    {
        var (audio, path, isLoop) = (AudioManager.Instance, step.Param1 ?? "", string.IsNullOrEmpty(step.Param3) || StoryCells.Int(step.Param3) == 1);
        if (path != audio.CurrentMusicPath || audio.IsMusicPaused || !isLoop || !string.IsNullOrEmpty(step.Param2)) audio.PlayMusic(path, isLoop, Volume(step, audio.MusicVolume));
    }

    static void PlaySound(StoryStepData step) => AudioManager.Instance.PlaySound(step.Param1 ?? "", Volume(step, AudioManager.Instance.SoundVolume));
    static void PlayVoice(StoryStepData step) => _ = AudioManager.Instance.PlayVoice(step.Param1 ?? "", Volume(step, AudioManager.Instance.VoiceVolume));

    /// A step can be louder or softer than the player has set the rest.
    static float? Volume(StoryStepData step, float setting) => string.IsNullOrEmpty(step.Param2) ? null : StoryCells.Number(step.Param2) * setting;
}
