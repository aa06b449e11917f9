namespace Hemline;

public partial class UI_TrainingHouse_ItemUse
{
    HelpCount[] helps = [];
    internal HelpCount chosen = null!;

    string Confirm => chosen.Num > 0 ? Texts.UI_TrainingHouse.UseBtn : Texts.UI_TrainingHouse.NoneLeft;
    string Description => Localization.GetText(ItemTemplate.Row(chosen.TemplateID).DescriptionIndex);

    protected override void OnOpening()
    {
        helps = [.. ItemTemplate.GetDatas(ItemType.TrainingHouse_Clothes).Select(row => HelpCount.Of(row.TemplateID))];
        chosen = helps.FirstOrDefault(help => help.Num > 0) ?? helps[0];
    }

    internal void Choose(HelpCount help) => chosen = help;

    async void Use()
    {
        if (TrainingHouseUtility.SelectItemUse(chosen.TemplateID, bShowTip: true) is not { } item) return;
        Close();
        use(item);
    }
}

public partial class UI_TrainingHouse_ItemUse_ItemList_Item
{
    bool IsChosen => window.chosen == help;
    string TimeLeft => TrainingHouseUtility.ItemTimeFormat((ulong)Math.Max(0, (long)help.EndTime - Clock.Now));
}
