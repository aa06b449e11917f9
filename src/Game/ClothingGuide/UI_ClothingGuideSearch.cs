/*
 * Hands the chosen way to find; null until one is chosen.
 */
namespace Hemline;

public partial class UI_ClothingGuideSearch
{
    public ItemDropSearchData? chosen;

    void Search()
    {
        Close();
        find(chosen);
    }
}
