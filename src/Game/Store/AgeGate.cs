namespace Hemline;

public enum AgeBracket { Unknown, Under16, Under20, Adult }

/// Whoever isn't twenty yet can spend only so much a month. Her age stays on this device.
public static class AgeGate
{
    static string Key => $"{Player.Me.OpenId}PlayerSetAge";

    public static AgeBracket Bracket
    {
        get => PlayerPrefsEX.GetInt(Key, isGlobal: true) is var stored && Enum.IsDefined((AgeBracket)stored) ? (AgeBracket)stored : AgeBracket.Unknown;
        set => PlayerPrefsEX.SetInt(Key, (int)value, isGlobal: true);
    }

    /// In yen. What she is about to buy doesn't count yet.
    static int MostAMonth(AgeBracket bracket) => bracket == AgeBracket.Under16 ? 5_000 : 30_000;

    /// Asked directly before each purchase. Whoever hasn't told her age yet does so, and then presses again.
    public static async Task<bool> LetsPass()
    {
        var bracket = Bracket;
        if (bracket == AgeBracket.Unknown) UI_BuyDiamondAgeSelect.Open();
        if (bracket is AgeBracket.Unknown or AgeBracket.Adult) return bracket == AgeBracket.Adult;
        if ((await Server.Payment.check()).monthpurchase < MostAMonth(bracket)) return true;
        MessageBox.Info(Texts.Common.SystemPrompt, Texts.UI_DiamondStore.ChargeLimit(MostAMonth(bracket)));
        return false;
    }
}
