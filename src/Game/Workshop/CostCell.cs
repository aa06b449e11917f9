namespace Hemline;

public partial class CostCell
{
    /// Of clothes, one always stays with her.
    int Has => Recipe.Usable(cost.TemplateID);
    long Needed => (long)cost.Count * num;

    void Find()
    {
        if (leads) UI_DropWay.Open(cost.TemplateID, (int)Math.Clamp(Needed - Has, 0, int.MaxValue));
    }
}
