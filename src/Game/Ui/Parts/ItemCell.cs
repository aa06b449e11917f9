namespace Hemline;

public partial class ItemCell
{
    /// What she would have twice says so.
    public static string MarkOf(int id) => ItemTemplate.IsOneOfAKindInEvents(id) && ItemManager.Instance.HaveItem(id) ? "owned" : "";

    int Quality => Items.RowOf(id)?.Quality ?? 0;
}
