namespace Hemline;

public static partial class Utility
{
    /// By which our server knows the platform's store. There is none for the desktop.
    public static string GetIAPStoreName => "Unknown";

    /// A price in diamonds can't be paid: the way to the store, where it is open. True once the player has been there and is back.
    public static async Task<bool> OpenNoDiamondTips(bool isPay = false)
    {
        if (!UpdateManager.Instance.ServerMapping!.PaySwitch)
        {
            OpenNoDiamondTipsByPayStop(isPay);
            return false;
        }
        if (!await MessageBox.Ask(Texts.Common.Error, isPay ? Texts.UI_Shop_PayDiamondNotEnough : Texts.UI_PowerStore_NoDiaHintText)) return false;
        UIManager.Close(nameof(UI_DiamondStore));
        UI_DiamondStore.Open();
        await UIManager.Closed(nameof(UI_DiamondStore));
        return true;
    }

    public static void OpenNoDiamondTipsByPayStop(bool isPay) =>
        MessageBox.Show(Texts.Common.Error, isPay ? Texts.UI_PowerStore_NoDiaHintText1pay : Texts.UI_PowerStore_NoDiaHintText1);
}
