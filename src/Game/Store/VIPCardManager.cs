namespace Hemline;

/// The cards that a player can hold for a week or a month.
public sealed class VIPCardManager : Manager<VIPCardManager>
{
    public VIPCardStatus GetVIPCardStatus => Holds(ItemID.MonthlyCard) ? VIPCardStatus.Yueka : Holds(ItemID.WeeklyCard) ? VIPCardStatus.Zhouka : VIPCardStatus.None;
    public bool HaveVIPCard => GetVIPCardStatus != VIPCardStatus.None;

    /// By how much a card enlarges the cup. Crude: the table of cards will say.
    public int GetPowerLimitAdd => GetVIPCardStatus switch { VIPCardStatus.Yueka => 30, VIPCardStatus.Zhouka => 10, _ => 0 };

    static bool Holds(int card) => ItemManager.Instance.GetItemList(card, removeInvalidTime: true).Length > 0;
}

public enum VIPCardStatus { None, Zhouka, Yueka }
