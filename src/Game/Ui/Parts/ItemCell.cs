namespace Hemline;

public partial class ItemCell
{
    int Quality => Items.RowOf(id)?.Quality ?? 0;
}
