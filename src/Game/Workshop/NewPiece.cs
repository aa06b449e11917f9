namespace Hemline;

public partial class NewPiece
{
    int Owned => ItemManager.Instance.GetItemNum(equip.TemplateID);
}
