/*
 * Asks before the wardrobe opens, and on going notes whether to ask again.
 */
namespace Hemline;

public partial class UI_VisitGallery_EnterCharacterConfirm
{
    /// Kept only if she goes.
    bool isEnough;

    void Go()
    {
        VisitGalleryDesignManager.Instance.CouldOpenPopupEnterCharacterTips = !isEnough;
        Close();
        go();
    }
}
