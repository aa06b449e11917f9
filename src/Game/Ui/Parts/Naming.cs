namespace Hemline;

/// Tells the player what is wrong with a name that she gives to somebody or something.
public static class Naming
{
    /// Whoever has chosen no name yet is called alike, in the language of whoever reads it.
    public static string Of(string nickname) => nickname == "" ? Texts.UI_ChangePlayerName.FirstName : nickname;

    /// As she types: what is too long loses its end.
    public static string Cut(string name)
    {
        if (GivenName.Weight(name.Trim()) <= GivenName.MostWeight) return name;
        MessageBox.Show(Texts.UI_Doll.NameTooLongWarnTitle, Texts.UI_Doll.NameTooLongWarnContent);
        return GivenName.Cut(name);
    }

    /// How much of its room it takes, counted as she would: a Japanese letter is as wide as two others.
    public static string Length(string text, int mostWeight = GivenName.MostWeight)
    {
        var letter = UpdateManager.Instance.ClientVersion.Language == "ja" ? 2 : 1;
        return $"{(GivenName.Weight(text) + letter - 1) / letter}/{mostWeight / letter}";
    }

    /// Before it is sent. A name that is worn already would change nothing.
    public static bool IsAllowed(string name, string? worn)
    {
        var fault = name == "" ? Texts.UI_ChangePlayerName.NameCannotIsEmpty
            : name == worn ? Texts.UI_ChangePlayerName.NameNoChange
            : NgTemplate.IsRefused(name) ? Texts.UI_ChangePlayerName.IsNoAllowThesaurus
            : null;
        if (fault != null) MessageBox.Show(Texts.UI_Doll.NameTooLongWarnTitle, fault);
        return fault == null;
    }
}
