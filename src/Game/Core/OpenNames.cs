namespace Hemline;

/// The names that texts leave open. The builder puts these signs there.
public static class OpenNames
{
    static readonly (string Sign, Func<string> Name)[] all =
    [
        ("@PlayerName", () => Player.Me.Nickname),
        ("@ShowCharacterName", () => Player.Me.CurrentShowCharacter.Name),
        .. CharacterItemData.NameSigns.Select((sign, index) => (sign, (Func<string>)(() => Player.Me.NameOf(index + 1)))),
    ];

    public static void Enter() => Localization.Open(all);

    /// Null if it is none of the signs.
    public static string? Find(string? sign) => Array.Find(all, open => open.Sign == sign).Name?.Invoke();
}
