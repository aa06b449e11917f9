/*
 * Lists the helps she has of one type, with their number and the time left; Show reads them anew
 * for each type and leaves out those she has none of.
 */
namespace Hemline;

/// How many of one help she has, and when the first of them runs out.
public sealed record HelpCount(int TemplateID, int Num, ulong EndTime)
{
    public static HelpCount Of(int templateID)
    {
        var items = ItemManager.Instance.GetItemList(templateID, removeInvalidTime: true);
        // An EndTime of 0 is no end and is skipped: 0, 500 and 300 give 300, and only zeros give
        // 0.
        return new(templateID, items.Sum(item => item.Num), items.Where(item => item.EndTime > 0).Select(item => item.EndTime).DefaultIfEmpty().Min());
    }
}

public partial class UI_TrainingHouse_Item
{
    ItemType type = ItemType.TrainingHouse_Clothes;
    HelpCount[] helps = [];

    protected override void OnOpening() => Show(type);

    void Show(ItemType wanted)
    {
        type = wanted;
        helps = [.. ItemTemplate.GetDatas(type).Select(row => HelpCount.Of(row.TemplateID)).Where(help => help.Num > 0)];
    }
}

public partial class UI_TrainingHouse_Item_adapter_Item
{
    string Description => Localization.GetText(ItemTemplate.Row(help.TemplateID).DescriptionIndex);
    /// <summary>
    /// Subtracted with a sign, so a time gone by becomes 0 and not a huge number.
    /// </summary>
    string TimeLeft => TrainingHouseUtility.ItemTimeFormat((ulong)Math.Max(0, (long)help.EndTime - Clock.Now));
}
