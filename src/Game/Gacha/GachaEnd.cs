namespace Hemline;

public partial class GachaEnd
{
    const string GachaSkipStatusFlag = "GachaTenDrawSkipFlag";
    const int Skip = 1, Watch = 2;

    string Title => Pool!.TenDraws < 10 ? Texts.UI_Gacha.ExTenBtn : Texts.GachaResult.Again;
    GachaData? Pool => GachaManager.Instance.GetGachaData(draw.GachaID);

    bool CanDrawAgain => Pool is { IsChoice: false };

    /// Whether the next ten come without the way there. The device remembers it for each player.
    bool Skips
    {
        get => PlayerPrefsEX.GetInt(GachaSkipStatusFlag, isGlobal: false) == Skip;
        set => PlayerPrefsEX.SetInt(GachaSkipStatusFlag, value ? Skip : Watch, isGlobal: false);
    }
}
