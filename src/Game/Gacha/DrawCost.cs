/*
 * Words a draw's price: free at zero, otherwise grouped digits without decimals.
 */
namespace Hemline;

public partial class DrawCost
{
    string Amount => price.IsFree ? Texts.UI_GachaItemList.Free : $"{price.Count:N0}";
}
