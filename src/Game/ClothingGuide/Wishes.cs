/*
 * Picks the wish window's heading, verb and column count from the current state, computed anew at
 * each access.
 */
namespace Hemline;

public partial class Wishes
{
    /// <summary>
    /// A chosen Way outranks completeness: AllThere or Missing appears only while Way is null.
    /// </summary>
    string Heading => wishes.Way != null ? Localization.GetText(wishes.Way.DescIndex) : wishes.IsAllThere ? Texts.UI_ClothingGuide.AllThere : Texts.UI_ClothingGuide.Missing;
    string Verb => wishes.Way == null ? Texts.UI_ClothingGuide.Search : Texts.UI_ClothingGuide.ShowAll;

    /// No row with a single piece in it.
    int Columns => wishes.Pieces.Length switch { 5 or 6 or 9 => 3, <= 8 => 4, _ => 5 };
}

public partial class Wishes_PartItemList_Item
{
    string Way => wish.IsReady ? Texts.UI_Compose.Ready : Localization.GetText(wish.Want.Way.DescIndex);
}
