namespace Hemline;

public partial class SuitTarget
{
    const string FirstUnlock = "UI_Maincity.ClothingGuideIsFirstUnlock";

    /// The first time that it's open when she comes home, a hand points at it.
    readonly bool isNew = IsFirstTime();

    static bool IsFirstTime()
    {
        if (!ClothingGuideManager.IsUnlock || PlayerPrefsEX.HasKey(FirstUnlock, isGlobal: false)) return false;
        PlayerPrefsEX.SetBool(FirstUnlock, true, isGlobal: false);
        return true;
    }
}
