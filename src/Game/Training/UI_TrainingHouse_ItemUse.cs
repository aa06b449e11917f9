namespace Hemline;

public partial class UI_TrainingHouse_ItemUse
{
    HelpCount[] helps = [];
    internal HelpCount chosen = null!;

    string Confirm => chosen.Num > 0 ? Texts.UI_TrainingHouse.UseBtn : Texts.UI_TrainingHouse.BuyItemBtn;
    string Description => Localization.GetText(ItemTemplate.Row(chosen.TemplateID).DescriptionIndex);

    protected override void OnOpening()
    {
        Count();
        chosen = helps.FirstOrDefault(help => help.Num > 0) ?? helps[0];
    }

    void Count() => helps = [.. ItemTemplate.GetDatas(ItemType.TrainingHouse_Clothes).Select(row => HelpCount.Of(row.TemplateID))];

    internal void Choose(HelpCount help) => chosen = help;

    async void Use()
    {
        if (TrainingHouseUtility.SelectItemUse(chosen.TemplateID) is { } item)
        {
            Close();
            use(item);
            return;
        }
        await Call(TrainingHouseUtility.Buy(chosen.TemplateID));
        Count();
        chosen = helps.First(help => help.TemplateID == chosen.TemplateID);
    }
}

public partial class UI_TrainingHouse_ItemUse_ItemList_Item
{
    bool IsChosen => window.chosen == help;
    string TimeLeft => TrainingHouseUtility.ItemTimeFormat((ulong)Math.Max(0, (long)help.EndTime - Clock.Now));
}
