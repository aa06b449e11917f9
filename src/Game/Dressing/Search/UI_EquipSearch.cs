/*
 * Fires the page's answer after closing, and stays open while there is none.
 */
namespace Hemline;

public partial class UI_EquipSearch
{
    void Search()
    {
        if (controls.Page.Answer() is not { } param) return;
        Close();
        DressingEvents.Dress_Search_Event.Fire(param);
    }
}
