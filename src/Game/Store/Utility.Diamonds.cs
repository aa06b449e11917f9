namespace Hemline;

public static partial class Utility
{
    /// A price in diamonds can't be paid: the way to the store, where it is open. True once the player has gone there;
    /// UIManager.Closed("UI_DiamondStore") tells when she comes back.
    public static async Task<bool> OpenNoDiamondTips()
    {
        if (!UpdateManager.Instance.ServerMapping!.PaySwitch)
        {
            OpenNoDiamondTipsByPayStop(isPay: false);
            return false;
        }
        if (!await MessageBox.Ask(Texts.Common.Error, Texts.UI_PowerStore_NoDiaHintText)) return false;
        UIManager.Close("UI_DiamondStore");
        UIManager.Open("UI_DiamondStore");
        return UIManager.IsOpen("UI_DiamondStore");
    }

    public static void OpenNoDiamondTipsByPayStop(bool isPay) =>
        MessageBox.Show(Texts.Common.Error, isPay ? Texts.UI_PowerStore_NoDiaHintText1pay : Texts.UI_PowerStore_NoDiaHintText1);
}
