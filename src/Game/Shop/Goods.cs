namespace Hemline;

public partial class Goods
{
    /// Of clothes, one is enough to wear. Whoever has it is told what she would get.
    string Owned => Player.Me.GetMoneyValue(item) is > 0 and var held && EquipItemTemplate.GetData(item) != null ? Texts.Purchase.AnotherCopy(held) : Texts.UI_DressShop.SuoChiShu(Player.Me.GetMoneyValue(item));

    string Title => title != "" ? title : item > 0 ? Items.NameOf(item) : "";

    void Look()
    {
        if (see != null) see();
        else if (item > 0) Gifts.LookInto(item);
    }
}
