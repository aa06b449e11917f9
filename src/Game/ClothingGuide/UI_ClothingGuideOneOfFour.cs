/*
 * Puts a new suit in the place of one of the four wishes, once the player agrees.
 */
namespace Hemline;

public partial class UI_ClothingGuideOneOfFour
{
    /// <summary>
    /// Counts from 1 to 4, as SuitIn and Write expect.
    /// </summary>
    public int chosen = 1;

    async void Replace()
    {
        var old = ClothingGuideManager.Instance.SuitIn(chosen)?.Name ?? "";
        if (!await Call(MessageBox.Ask(Texts.UI_ClothingGuideOneOfFour.ChangeSuitTitleText, Texts.UI_ClothingGuideOneOfFour.ChangeSuitMessageBoxContent(old, suit.Name)))) return;
        ClothingGuideManager.Instance.Write(suit, chosen);
        Close();
    }
}
