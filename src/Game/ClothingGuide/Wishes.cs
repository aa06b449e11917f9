namespace Hemline;

public partial class Wishes
{
    string Heading => wishes.Way == null ? Texts.UI_ClothingGuide.Missing : Localization.GetText(wishes.Way.DescIndex);
    string Verb => wishes.Way == null ? Texts.UI_ClothingGuide.Search : Texts.UI_ClothingGuide.ShowAll;
}
