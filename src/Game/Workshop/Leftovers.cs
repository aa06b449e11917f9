/*
 * Shows a span, such as ×1–3, or a single number when both ends agree.
 */
namespace Hemline;

public partial class Leftovers_Items_Item
{
    string Count => item.MinCount == item.MaxCount ? $"×{item.MaxCount}" : $"×{item.MinCount}–{item.MaxCount}";
}
