namespace Hemline;

/// The names that texts leave open. The builder puts these signs there.
public static class OpenNames
{
    static readonly (string Sign, Func<string> Name)[] all =
    [
        ("@PlayerName", () => Player.Me.Nickname),
        ("@TovaneName", () => Player.Me.NameOf(1)),
        ("@VunaName", () => Player.Me.NameOf(2)),
        ("@DolvessaName", () => Player.Me.NameOf(3)),
        ("@FernGlowName", () => Player.Me.NameOf(4)),
        ("@ShowCharacterName", () => Player.Me.CurrentShowCharacter.Name),
    ];

    public static void Enter() => Localization.Open(all);

    /// Null if it is none of the signs.
    public static string? Find(string? sign) => Array.Find(all, open => open.Sign == sign).Name?.Invoke();
}
