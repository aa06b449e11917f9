/*
 * Finds a work by its number of eight digits, which is checked before the server is asked.
 */
namespace Hemline;

public partial class UI_VisitGalleryWorkSearch
{
    const int Digits = 8;

    string digits = "";

    async void Search()
    {
        var typed = digits.Trim();
        if (typed.Length != Digits) MessageBox.ShowRoll(Texts.UI_VisitGalleryWorkSearch.LengthError);
        else if (!typed.All(char.IsAsciiDigit)) MessageBox.ShowRoll(Texts.UI_VisitGalleryWorkSearch.NumberError);
        else
        {
            // If this call throws, the window stays open with what was typed.
            var found = await Call(Server.Gallery.getgalleryview(typed, recommend: 0));
            Close();
            UI_VisitGallery_OneWorkShow.Open(found);
        }
    }
}
