/*
 * Lists what is still missing to make a piece, keeping only costs above zero, and logs the same
 * list. Text that is no number, or the number of no item, leaves the last piece and its costs
 * standing.
 */
using System.Globalization;

namespace Hemline;

public partial class UI_DebugCalculateCompose
{
    int piece;
    TemplateIDCount[] costs = [];

    protected override void OnOpening() => Search();

    void Search()
    {
        if (!int.TryParse(number, CultureInfo.InvariantCulture, out var wanted) || Items.RowOf(wanted) == null) return;
        piece = wanted;
        costs = [.. EquipMakingProgressCalculator_Debug.TestGetEquipMakingProgress(piece).Missing.Where(cost => cost.Value > 0).Select(cost => new TemplateIDCount(cost.Key, cost.Value))];
        Log.Info($"{number}contain:\n{string.Concat(costs.Select(cost => $"{cost.TemplateID}___{Items.NameOf(cost.TemplateID)}___{cost.Count}\n"))}");
    }
}
