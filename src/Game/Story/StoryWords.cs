namespace Hemline;

/// What a step of a story says, and who says it.
static class StoryWords
{
    public static string Line(string? key) => Localization.GetText(key ?? "");

    /// Who speaks: one of the open names, or the key of another.
    public static string Speaker(string? name) => OpenNames.Find(name) ?? Line(name);

    public static string SpeakerOf(StoryStepData line) =>
        line.Action == StoryActionType.ShowAside ? Texts.UI_Story.AsideText : Speaker(line.Param2);
}
