namespace Hemline;

public partial class UI_Help
{
    public HelpLocalInfo? Unfolded { get; private set; }

    /// Unfolds that page and folds the one before, or folds it.
    public async void Turn(HelpLocalInfo page)
    {
        if (page.ImagePopPage)
        {
            UI_ScreemImage.Open(page.ImagePopPageTitleIndex, page.ImagePopPageImgIndex);
            return;
        }
        Unfolded = Unfolded == page ? null : page;
        // By then the list knows how high it is now.
        await Seconds(0);
        if (Unfolded == page) controls.Pages.ScrollTo(HelpInfoTemplate.All.Index().First(one => one.Item == page).Index, Sight.Nearest, isSmooth: true);
    }
}

public partial class UI_Help_Pages_Item
{
    bool IsOpen => window.Unfolded == page;
    string Sign => page.ImagePopPage ? "next" : IsOpen ? "minus" : "plus";
}
