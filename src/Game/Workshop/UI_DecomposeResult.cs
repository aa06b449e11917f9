namespace Hemline;

public partial class UI_DecomposeResult
{
    /// The small things go without a word.
    string Farewell => Localization.Find($"Unpicked.{kind:D}") ?? Texts.UI_DecomposeResult.Thanks;
}

public partial class UI_DecomposeResult_ItemList_Item
{
    /// She had none before. Of brass nobody is told.
    bool IsNew => item.templateid != ItemID.Gold && ItemManager.Instance.GetItemNum(item.templateid) == item.num;
}
