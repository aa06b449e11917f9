/*
 * Reads a title's words and darkness from its item row, which must exist.
 */
namespace Hemline;

public partial class TitlePlate
{
    ItemTemplateData? Row => ItemTemplate.GetData(title);
    string Words => Localization.GetText(Row!.NameIndex);
    bool IsDark => Row!.ExtParam3 == "1";
}
