namespace Hemline;

public partial class RewardStrip
{
    public static void Show(int templateID)
    {
        if (ItemManager.CreateItem(templateID) is EquipItem piece) UI_EquipInfo.Open(piece);
    }
}
