namespace Hemline;

/// The names that a story leaves open.
static class StoryWords
{
    static readonly (string Token, Func<string> Name)[] names =
    [
        ("@PlayerName", () => Player.Me.Nickname),
        ("@TovaneName", () => StoryManager.HeroineName(1)),
        ("@VunaName", () => StoryManager.HeroineName(2)),
        ("@DolvessaName", () => StoryManager.HeroineName(3)),
        ("@FernGlowName", () => StoryManager.HeroineName(4)),
        ("@ShowCharacterName", () => Player.Me.CurrentShowCharacter.Name),
    ];

    /// A text by its key, with every name in its place.
    public static string Line(string? key) => Fill(Localization.GetText(key ?? ""));

    /// What players call themselves and their heroines holds no markup.
    public static string Fill(string text)
    {
        foreach (var (token, name) in names)
            if (text.Contains(token, StringComparison.Ordinal)) text = text.Replace(token, Localization.Plain(name()), StringComparison.Ordinal);
        return text;
    }

    /// Who speaks: one of the open names, or the key of another.
    public static string Speaker(string? name) =>
        Array.Find(names, open => open.Token == name).Name is { } open ? open() : Localization.GetText(name ?? "");

    public static string SpeakerOf(StoryStepData line) =>
        line.Action == StoryActionType.ShowAside ? Texts.UI_Story.AsideText : Speaker(line.Param2);
}
