/*
 * Keeps at most one help page unfolded; the items read that state from their window to pick their
 * sign.
 */
namespace Hemline;

public partial class UI_Help
{
    public HelpLocalInfo? Unfolded { get; private set; }

    /// Unfolds that page and folds the one before, or folds it.
    public void Turn(HelpLocalInfo page)
    {
        if (page.ImagePopPage)
        {
            UI_ScreemImage.Open(page.ImagePopPageTitleIndex, page.ImagePopPageImgIndex);
            return;
        }
        Unfolded = Unfolded == page ? null : page;
        // When a page was folded, no entry matches null and the index is -1.
        ShowUnfolded(controls.Pages, Array.FindIndex([.. HelpInfoTemplate.All], one => one == Unfolded));
    }
}

public partial class UI_Help_Pages_Item
{
    bool IsOpen => window.Unfolded == page;
    string Sign => page.ImagePopPage ? "next" : IsOpen ? "minus" : "plus";
}
