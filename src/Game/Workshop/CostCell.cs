namespace Hemline;

public partial class CostCell
{
    /// Of clothes, one always stays with her.
    int Has => Recipe.Usable(cost.TemplateID);
    long Needed => (long)cost.Count * num;

    /// Whoever has none of a dress needs one more than the table takes.
    long Stays => EquipItemTemplate.GetData(cost.TemplateID) == null ? 0 : 1;

    void Find()
    {
        if (leads) UI_DropWay.Open(cost.TemplateID, (int)Math.Clamp(Needed + Stays - ItemManager.Instance.GetItemNum(cost.TemplateID), 0, int.MaxValue));
    }
}
