/*
 * Lets her choose a help and hands one copy of it to the caller's use; if she has none of that
 * kind, the same button leads to the shop and the window stays open.
 */
namespace Hemline;

public partial class UI_TrainingHouse_ItemUse
{
    readonly int[] helps = [.. ItemTemplate.GetDatas(ItemType.TrainingHouse_Clothes).Select(row => row.TemplateID)];
    internal int chosen;

    string Confirm => Has(chosen) ? Texts.UI_TrainingHouse.UseBtn : Texts.UI_TrainingHouse.BuyItemBtn;
    string Description => Localization.GetText(ItemTemplate.Row(chosen).DescriptionIndex);

    /// <summary>
    /// Begins with the first help she has, or the first of all if she has none. The list mustn't be
    /// empty.
    /// </summary>
    protected override void OnOpening() => chosen = helps.FirstOrDefault(Has, helps[0]);

    static bool Has(int help) => TrainingHouseUtility.SelectItemUse(help) != null;
    internal void Choose(int help) => chosen = help;

    async void Use()
    {
        if (TrainingHouseUtility.SelectItemUse(chosen) is { } item)
        {
            // Closed first, since using the help opens windows of its own.
            Close();
            use(item);
        }
        else await Call(TrainingHouseUtility.Buy(chosen));
    }
}

public partial class UI_TrainingHouse_ItemUse_ItemList_Item
{
    /// Counted whenever it is shown: she buys more while the window is open.
    HelpCount Count => HelpCount.Of(help);
    bool IsChosen => window.chosen == help;
    string TimeLeft => TrainingHouseUtility.ItemTimeFormat((ulong)Math.Max(0, (long)Count.EndTime - Clock.Now));
}
